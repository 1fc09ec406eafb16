import { StyleSheet, View } from 'react-native';
import Svg, { Path, type SvgProps } from 'react-native-svg';
import { areControlsDisabled } from '@/features/home/state/locks';
import { type AppState, useAppSelector } from '@/services/state/appState';
import {
  COLOR_TIME_SLOT,
  COLOR_WHITE,
  DISABLE_HOME_CONTROL_COLOR,
  DISABLED_SHADOW_COLOR,
  LIGHT_VIOLET_COLOR,
  VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { APP_WINDOW, normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { shadow } from '@/ui/shadow';

const screenWidth = APP_WINDOW.width;

// As high as the drawing is at this width, so that its upper edge meets that of the bar.
const notch = { width: 0.226 * screenWidth, height: 0.226 * screenWidth * (45 / 75) };
const standsOut = normalize(32.5) + (normalize(70) - notch.height) / 2;

/** The tab bar's segment with the notch in which the round button stands. */
export const TopUpTabNotch = ({ color = COLOR_WHITE, ...props }: SvgProps) => (
  <Svg {...notch} viewBox="0 2 75 45" aria-hidden style={styles.notch} {...props}>
    <Path
      fill={color}
      d="M75.2 0v65H0V-5c3.6 0 5.4 50.1 2.9 10.1C8 21.7 22.5 33  37.7 33c15.2 0 27.7-11.3 34-25.9.5-4 3.9-7.1 0.9-20.1h-.1z"
    />
  </Svg>
);

/** What locks every tab. */
export const isBarLocked = (state: AppState) =>
  Boolean(areControlsDisabled(state)) || !state.isHomeDataCompletelyLoadedReducer.homeDataLoaded;

/** Without a profile there is no number to top up. */
export const isTopUpLocked = (state: AppState) => isBarLocked(state) || !state.profileReducer.profile;

type TopUpTabButtonProps = { title?: string; backColor?: string };

/** The raised top-up button. A touch on it is a press of its tab. */
export const TopUpTabButton = ({ title = '', backColor = '' }: TopUpTabButtonProps) => {
  const isLocked = useAppSelector(isTopUpLocked);
  const TopUpIcon = images.svgImages.topup;

  return (
    <View style={styles.container}>
      <TopUpTabNotch color={backColor} />
      <View style={[styles.button, isLocked ? styles.locked : styles.open]}>
        <TopUpIcon />
        <AppText style={styles.title} testID="NavigationTopUpID">
          {title}
        </AppText>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  container: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    width: 0.22 * screenWidth,
    height: notch.height,
    alignItems: 'center',
    backgroundColor: COLOR_TIME_SLOT,
    // Most of the button stands above its tab, so it takes the touches itself and they rise to the tab.
    pointerEvents: 'box-none',
  },
  notch: { position: 'absolute', pointerEvents: 'none' },
  button: {
    top: -standsOut,
    width: normalize(70),
    height: normalize(70),
    alignItems: 'center',
    justifyContent: 'center',
  },
  open: {
    borderRadius: normalize(36),
    backgroundColor: VIOLET_COLOR,
    ...shadow(LIGHT_VIOLET_COLOR, { opacity: 0.5, blur: 5, down: -2 }),
  },
  locked: {
    borderRadius: normalize(35),
    backgroundColor: DISABLE_HOME_CONTROL_COLOR,
    boxShadow: `0 -2px 5px ${DISABLED_SHADOW_COLOR}`,
  },
  title: { marginTop: normalize(2), color: COLOR_WHITE, fontFamily: Gilroy.Bold, fontSize: normalize(12) },
});
