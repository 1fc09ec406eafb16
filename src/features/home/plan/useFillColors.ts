import {
  DISABLE_HOME_CONTROL_COLOR,
  HOME_SCREEN_GRADIENT_END_COLOR,
  HOME_SCREEN_GRADIENT_START_COLOR,
} from '@/theme/colors';
import { useLocks } from '../state/locks';

/** The first and the last colour of what is left in a ring or bar: grey while the controls are locked. */
export const useFillColors = () =>
  useLocks().isLocked
    ? [DISABLE_HOME_CONTROL_COLOR, DISABLE_HOME_CONTROL_COLOR]
    : [HOME_SCREEN_GRADIENT_START_COLOR, HOME_SCREEN_GRADIENT_END_COLOR];
