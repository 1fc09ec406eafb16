import type { ComponentProps } from 'react';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { InAppPage } from '@/ui/screens/InAppPage';

type Props = Omit<ComponentProps<typeof InAppPage>, 'title'> & { title: TextKey };

/** The frame of a settings screen. Most of them have no help button. */
export const SettingsPage = ({ title, ...page }: Props) => (
  <InAppPage title={strings(title)} helpVisible={false} {...page} />
);
