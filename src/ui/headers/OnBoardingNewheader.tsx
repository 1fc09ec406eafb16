import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { COLOR_WHITE, VIOLET_COLOR_V2 } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { isPressAccepted } from '../usePressGuard';
import { goBackTo, newHeaderTargets, readHasAddOnPage } from './backTargets';
import { openHelpCentre, useMaySignOut } from './headerActions';
import { JourneyBar, type JourneyBarProps } from './JourneyBar';
import { leaveJourney } from './leaveJourney';

type Props = JourneyBarProps & {
  backTo?: string;
  /** True while the screen shows its add-on step, which "back" closes first. */
  renderAddOn?: boolean;
  setRenderAddOn?: (isShown: boolean) => void;
  setAddOnSelected?: (isSelected: boolean) => void;
};

const { back: BackArrow, onboardingLogoutWhilte: LogoutIcon, help: HelpIcon } = images.svgImages;

/** The deep violet bar of the newer journey screens, over the `stepper`. */
export function OnBoardingNewheader({
  backTo = '',
  renderAddOn,
  setRenderAddOn,
  setAddOnSelected,
  ...props
}: Props) {
  const { navigation, onBackPress } = props;
  const openHelp = useGuardedHelp();

  const moveBack = async () => {
    const hasAddOnPage = await readHasAddOnPage();
    if (renderAddOn) {
      setRenderAddOn?.(false);
      setAddOnSelected?.(false);
    } else if (onBackPress) onBackPress();
    else goBackTo(navigation, newHeaderTargets[backTo], hasAddOnPage);
  };

  return (
    <JourneyBar
      {...props}
      look={styles.bar}
      maySignOut={useMaySignOut(1)}
      back={{ picture: <BackArrow />, onPress: moveBack }}
      logout={{ picture: <LogoutIcon />, onPress: () => leaveJourney(navigation) }}
      help={{ picture: <HelpIcon color={COLOR_WHITE} style={props.helpIconStyle} />, onPress: openHelp }}
    />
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
  bar: { width: '100%', paddingVertical: normalize(10), backgroundColor: VIOLET_COLOR_V2 },
});
