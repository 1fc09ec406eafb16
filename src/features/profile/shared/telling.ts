import { strings } from '@/i18n/locale';
import { registerAttributes } from '@/services/analytics';
import { showAlert } from '@/services/device/alert';
import { logError } from '@/services/logger';
import { AppStorage } from '@/services/storage/AppStorage';

export const alertFailure = () => showAlert('', strings('error_generic_message'), [{ text: strings('ok') }]);

/** Tells the analytics service of a setting. Its failure stops nothing. */
export const registerSetting = (traits: Parameters<typeof registerAttributes>[1]) =>
  AppStorage.getUserId()
    .then(userId => registerAttributes(userId, traits))
    .catch(logError);
