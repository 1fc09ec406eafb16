import type { ReactNode } from 'react';
import { isRTL, strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { images } from '@/theme/images';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header as InAppHeader } from '@/ui/headers/InAppHeader';
import { Header as StepHeader } from '@/ui/headers/StepHeader';

type Props = { isFromInApp?: boolean; children: ReactNode };

/** The frame of every add-on screen: a subscriber's header, or that of the sign-up's second step. */
export function AddonPage({ isFromInApp = false, children }: Props) {
  const navigation = useAppNavigation();
  const { chooseUrAddons, chooseUrAddonsAr } = images.svgImages;
  return (
    <>
      <FocusAwareStatusBar />
      {isFromInApp ? (
        <InAppHeader
          navigation={navigation}
          content={strings('addon_title')}
          homeVisible={false}
          helpVisible
        />
      ) : (
        <StepHeader
          navigation={navigation}
          step={2}
          StepTextSVG={isRTL() ? chooseUrAddonsAr : chooseUrAddons}
          spokenTitle="addon_title"
          homeVisible={false}
        />
      )}
      <Panel>{children}</Panel>
    </>
  );
}
