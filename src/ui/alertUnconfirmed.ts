import { strings } from '@/i18n/locale';
import { showAlert } from '@/services/device/alert';

/** Takes the place of "try again" where money or data may have moved. It stays until it has been acknowledged. */
export const alertUnconfirmed = (what: 'payment' | 'transfer', onPress?: () => void) =>
  showAlert('', strings(`${what}_unconfirmed_message`), [{ text: strings('ok'), onPress }]);
