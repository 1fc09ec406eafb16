import { strings } from '@/i18n/locale';
import { showAlert } from '@/services/device/alert';

/** For an asker that is in front itself when its purchase fails after the top-up: the money is not lost. */
export const alertNotBought = (onPress?: () => void) =>
  showAlert('', strings('top_up_not_spent_message'), [{ text: strings('ok'), onPress }]);
