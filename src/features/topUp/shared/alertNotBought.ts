import { strings } from '@/i18n/locale';
import { showAlert } from '@/services/device/alert';

/** Tells that a purchase failed after its top-up, whose money is not lost. For an asker that is in front by then. */
export const alertNotBought = (onPress?: () => void) =>
  showAlert('', strings('top_up_not_spent_message'), [{ text: strings('ok'), onPress }]);
