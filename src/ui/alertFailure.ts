import { strings } from '@/i18n/locale';
import { showAlert } from '@/services/device/alert';

/** For a failure of which a screen has nothing more to say than "try again". */
export const alertFailure = () => showAlert('', strings('error_generic_message'), [{ text: strings('ok') }]);
