import { isIos } from '@/services/device/platform';
import { COLOR_BLACK, MODAL_STATUS_BAR_COLOR_ANDROID, VIOLET_COLOR_V2 } from '@/theme/colors';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';

/** The bars around a screen that opens as a card. */
export const ModalStatusBar = () => (
  <FocusAwareStatusBar
    barStyle="dark-content"
    backgroundColor={isIos ? COLOR_BLACK : MODAL_STATUS_BAR_COLOR_ANDROID}
    bottomSafeAreaColor={VIOLET_COLOR_V2}
  />
);
