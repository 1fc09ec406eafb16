import { Image, StyleSheet } from 'react-native';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { COLOR_BLACK, COLOR_TIME_SLOT } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { onboardingLogoutBlack, startImages } from '@/theme/startImages';
import { openHelpCentre, useHasOrderInProgress } from './headerActions';
import { JourneyBar, type JourneyBarProps } from './JourneyBar';
import { leaveJourney } from './leaveJourney';

export type LoginHeaderProps = JourneyBarProps & {
  /** Replaces the header's own logout. */
  logoutFromPollingScreen?: () => void;
};

const { blackBack: BackArrow, careIcon: CareIcon } = startImages;

/** The light bar of sign-in, order and waiting screens. A user with an order in progress can sign out from it. */
export function LoginHeader({ logoutFromPollingScreen, ...props }: LoginHeaderProps) {
  const { navigation, onBackPress = () => navigation.goBack() } = props;

  const logOut = () => {
    leaveJourney(navigation);
    logEventInUXCam(UxCamEvents.LogoutHoldScreen);
  };

  return (
    <JourneyBar
      {...props}
      look={styles.bar}
      maySignOut={useHasOrderInProgress(2)}
      back={{ picture: <BackArrow />, onPress: onBackPress, testID: 'backButton' }}
      logout={{
        picture: <Image source={onboardingLogoutBlack} style={styles.logout} resizeMode="contain" />,
        onPress: logoutFromPollingScreen ?? logOut,
      }}
      help={{
        picture: <CareIcon color={COLOR_BLACK} style={props.helpIconStyle} />,
        onPress: openHelpCentre,
      }}
    />
  );
}

const styles = StyleSheet.create({
  bar: { height: normalize(60), backgroundColor: COLOR_TIME_SLOT },
  logout: { width: 24, height: 24 },
});
