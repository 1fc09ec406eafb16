import { isRunningInExpoGo, reloadAppAsync } from 'expo';
import { DevSettings } from 'react-native';
import { isIos } from './platform';
import { prepareRestart } from './restartMark';

/** Runs the app's scripts afresh from the entry, as if a link had opened it. */
export const restartApp = async (link?: string) => {
  await prepareRestart(link);
  // Expo Go for Android does not hear the kit's call, and its user would wait behind the splash screen for ever.
  if (isRunningInExpoGo() && !isIos) DevSettings.reload();
  else await reloadAppAsync();
};
