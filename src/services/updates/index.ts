import { strings } from '@/i18n/locale';
import { showAlert } from '../device/alert';
import { isIos } from '../device/platform';
import { prepareRestart } from '../device/restartMark';
import { environment, PROD } from '../environment';
import { logError } from '../logger';
import { settings } from '../settings';

const askToUpdate = () =>
  new Promise<boolean>(resolve => {
    showAlert(strings('app_update'), strings('app_update_msg'), [
      { text: strings('update_later'), onPress: () => resolve(false) },
      { text: strings('update_now'), onPress: () => resolve(true) },
    ]);
  });

const getDeploymentKey = () => {
  const keys = settings.updates[isIos ? 'ios' : 'android'];
  return environment() === PROD ? keys.production : keys.staging;
};

let isUpdateFetched = false;

/**
 * Looks for newer scripts of the app and, when the user agrees, fetches them for its next start.
 * The platform's update kit takes only scripts whose signature fits the certificate in the app's configuration.
 */
export const checkForUpdates = async () => {
  if (__DEV__) return;
  try {
    const kit = await import('expo-updates');
    if (!kit.isEnabled) return;
    kit.setUpdateRequestHeadersOverride({ 'expo-channel-name': getDeploymentKey() });
    if (!(await kit.checkForUpdateAsync()).isAvailable || !(await askToUpdate())) return;
    isUpdateFetched = (await kit.fetchUpdateAsync()).isNew;
  } catch (failure) {
    logError(failure);
  }
};

/** Starts the app afresh with the newer scripts. False when none were fetched. */
export const restartWithUpdate = async () => {
  if (!isUpdateFetched) return false;
  const { reloadAsync } = await import('expo-updates');
  await prepareRestart();
  await reloadAsync();
  return true;
};
