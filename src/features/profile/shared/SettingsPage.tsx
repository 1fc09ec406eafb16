import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { useAppNavigation } from '@/services/navigation';
import { COLOR_TIME_SLOT, VIOLET_COLOR } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';

type Props = Pick<ComponentProps<typeof Header>, 'homeVisible' | 'helpVisible' | 'onBackPress'> & {
  title: TextKey;
  children: ReactNode;
};

/** The frame of a settings screen: status bar, header, and the panel with its curved corner. */
export const SettingsPage = ({ title, children, homeVisible = false, ...header }: Props) => (
  <View style={styles.page}>
    <FocusAwareStatusBar barStyle="light-content" bottomSafeAreaColor={COLOR_TIME_SLOT} />
    <Header {...header} navigation={useAppNavigation()} content={strings(title)} homeVisible={homeVisible} />
    <View style={styles.panel}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: VIOLET_COLOR },
  panel: { flex: 1, overflow: 'hidden', borderTopEndRadius: normalize(60), backgroundColor: COLOR_TIME_SLOT },
});
