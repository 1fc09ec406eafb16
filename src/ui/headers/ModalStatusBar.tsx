import { isIos } from '@/services/device/platform';
import { COLOR_BLACK, MODAL_STATUS_BAR_COLOR_ANDROID, VIOLET_COLOR_V2 } from '@/theme/colors';
import { FocusAwareStatusBar } from '../FocusAwareStatusBar';

/** The bars around a violet card of the new-line journey. */
export const ModalStatusBar = () => (
  <FocusAwareStatusBar
    backgroundColor={isIos ? COLOR_BLACK : MODAL_STATUS_BAR_COLOR_ANDROID}
    bottomSafeAreaColor={VIOLET_COLOR_V2}
  />
);
