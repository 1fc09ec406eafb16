import { useRef } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_WHITE, VIOLET_COLOR_V2 } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { HomeIcon } from '../icons';
import { isPressAccepted } from '../usePressGuard';
import { goBackTo, newHeaderTargets, readHasAddOnPage } from './backTargets';
import {
  forgetAccountDraft,
  type Navigation,
  openHelpCentre,
  resetToOnboardingHome,
  signOutAfterLeaving,
  useHasOrderInProgress,
} from './headerActions';
import { HeaderButton } from './HeaderButton';
import { HeaderTitle } from './HeaderTitle';

type Props = {
  navigation: Navigation;
  content?: string;
  headerTextStyle?: StyleProp<TextStyle>;
  backVisible?: boolean;
  onBackPress?: () => void;
  backTo?: string;
  /** True while the screen shows its add-on step, which "back" closes first. */
  renderAddOn?: boolean;
  setRenderAddOn?: (isShown: boolean) => void;
  setAddOnSelected?: (isSelected: boolean) => void;
  backIconStyle?: StyleProp<ViewStyle>;
  homeVisible?: boolean;
  iconSize?: number;
  showLogoutProps?: boolean;
  careVisible?: boolean;
  helpIconStyle?: StyleProp<ViewStyle>;
  rootViewStyle?: StyleProp<ViewStyle>;
};

const { back: BackArrow, onboardingLogoutWhilte: LogoutIcon, help: HelpIcon } = images.svgImages;

/** The deep violet bar of the newer journey screens, over the `stepper`. */
export function OnBoardingNewheader({
  navigation,
  content = '',
  headerTextStyle,
  backVisible = true,
  backIconStyle,
  homeVisible = false,
  iconSize = 24,
  showLogoutProps = false,
  careVisible = false,
  helpIconStyle,
  rootViewStyle,
  ...back
}: Props) {
  const hasOrder = useHasOrderInProgress(1);
  const openHelp = useGuardedHelp();

  const goBack = async () => {
    const hasAddOnPage = await readHasAddOnPage();
    if (back.renderAddOn) {
      back.setRenderAddOn?.(false);
      back.setAddOnSelected?.(false);
    } else if (back.onBackPress) back.onBackPress();
    else goBackTo(navigation, newHeaderTargets[back.backTo ?? ''], hasAddOnPage);
  };
  const goHome = () => {
    resetToOnboardingHome(navigation);
    forgetAccountDraft();
  };
  const logOut = () => {
    resetToOnboardingHome(navigation);
    signOutAfterLeaving();
  };

  return (
    <View style={[styles.bar, rootViewStyle]}>
      {backVisible && (
        <HeaderButton kind="back" onPress={goBack} style={backIconStyle}>
          <BackArrow />
        </HeaderButton>
      )}
      <HeaderTitle style={headerTextStyle}>{content}</HeaderTitle>
      {homeVisible && (
        <HeaderButton kind="home" onPress={goHome}>
          <HomeIcon size={iconSize} color={COLOR_WHITE} />
        </HeaderButton>
      )}
      {(showLogoutProps || hasOrder) && (
        <HeaderButton kind="logout" onPress={logOut}>
          <LogoutIcon />
        </HeaderButton>
      )}
      {careVisible && (
        <HeaderButton kind="help" onPress={openHelp} {...setTestIdParams('homeHelpIconId')}>
          <HelpIcon color={COLOR_WHITE} style={helpIconStyle} />
        </HeaderButton>
      )}
    </View>
  );
}

/** The pause begins once the help centre has opened, so a press during the opening is not held back. */
function useGuardedHelp() {
  const lastOpened = useRef(0);
  return async () => {
    const now = Date.now();
    if (!isPressAccepted(now, lastOpened.current)) return;
    await openHelpCentre();
    lastOpened.current = now;
  };
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    paddingVertical: normalize(10),
    paddingHorizontal: normalize(10),
    backgroundColor: VIOLET_COLOR_V2,
  },
});
