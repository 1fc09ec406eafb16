import { Image, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { setTestIdParams } from '@/services/format/testIds';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { COLOR_BLACK, COLOR_TIME_SLOT, COLOR_WHITE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { onboardingLogoutBlack, startImages } from '@/theme/startImages';
import { HomeIcon } from '../icons';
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

export type LoginHeaderProps = {
  navigation: Navigation;
  content?: string;
  headerTextStyle?: StyleProp<TextStyle>;
  backVisible?: boolean;
  onBackPress?: () => void;
  backIconStyle?: StyleProp<ViewStyle>;
  homeVisible?: boolean;
  iconSize?: number;
  /** Shows the logout icon even to a user without an order. */
  showLogoutProps?: boolean;
  /** Replaces the header's own logout. */
  logoutFromPollingScreen?: () => void;
  careVisible?: boolean;
  helpIconStyle?: StyleProp<ViewStyle>;
  rootViewStyle?: StyleProp<ViewStyle>;
};

const { blackBack: BackArrow, careIcon: CareIcon } = startImages;

/** The light bar of sign-in, order and waiting screens. A user with an order in progress can sign out from it. */
export function LoginHeader({
  navigation,
  content = '',
  headerTextStyle,
  backVisible = true,
  onBackPress = () => navigation.goBack(),
  backIconStyle,
  homeVisible = false,
  iconSize = 24,
  showLogoutProps = false,
  logoutFromPollingScreen,
  careVisible = false,
  helpIconStyle,
  rootViewStyle,
}: LoginHeaderProps) {
  const hasOrder = useHasOrderInProgress(2);

  const goHome = () => {
    resetToOnboardingHome(navigation);
    forgetAccountDraft();
  };
  const logOut = () => {
    resetToOnboardingHome(navigation);
    logEventInUXCam(UxCamEvents.LogoutHoldScreen);
    signOutAfterLeaving();
  };

  return (
    <View style={[styles.bar, rootViewStyle]}>
      {backVisible && (
        <HeaderButton kind="back" onPress={onBackPress} style={backIconStyle} testID="backButton">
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
        <HeaderButton kind="logout" onPress={logoutFromPollingScreen ?? logOut}>
          <Image source={onboardingLogoutBlack} style={styles.logout} resizeMode="contain" />
        </HeaderButton>
      )}
      {careVisible && (
        <HeaderButton kind="help" onPress={openHelpCentre} {...setTestIdParams('homeHelpIconId')}>
          <CareIcon color={COLOR_BLACK} style={helpIconStyle} />
        </HeaderButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    height: normalize(60),
    paddingHorizontal: normalize(10),
    backgroundColor: COLOR_TIME_SLOT,
  },
  logout: { width: 24, height: 24 },
});
