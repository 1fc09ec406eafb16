import AsyncStorage from '@react-native-async-storage/async-storage';
import * as Application from 'expo-application';
import { Linking } from 'react-native';
import { strings } from '@/i18n/locale';
import { showAlert } from '@/services/device/alert';
import { isIos } from '@/services/device/platform';
import { Environments } from '@/services/environment';
import type { AppUpdateInfo } from '@/services/helpCentre';
import { APP_UPDATE_INFO_SHOWN_KEY } from '@/services/storage/AppStorage';

const LOCAL_BUILD = '__versionName__';

const numbersOf = (version: string) => version.split(/[.+-]/).map(part => parseInt(part, 10) || 0);

const isLower = (version: string, other: string) => {
  const [ours, theirs] = [numbersOf(version), numbersOf(other)];
  const place = theirs.findIndex((number, index) => number !== (ours[index] ?? 0));
  return place >= 0 && (ours[place] ?? 0) < theirs[place];
};

/** Builds that are named after an environment are never asked to update. */
export const shouldUpdate = (installed: string, newest: string) =>
  installed !== LOCAL_BUILD &&
  !Object.values(Environments).some(name => installed.includes(name)) &&
  isLower(installed, newest);

let isAlertShown = false;

/** Asks the user to update, when a newer version is announced. */
export const checkAppUpdateInfo = (info: AppUpdateInfo | null | undefined) => {
  if (info?.showAppUpdate !== 'true' || isAlertShown) return;
  if (!shouldUpdate(Application.nativeApplicationVersion ?? LOCAL_BUILD, info.appVersion ?? '')) return;

  const close = (then?: () => void) => () => {
    isAlertShown = false;
    if (then) setTimeout(then, 0);
  };
  const openStore = () => {
    const address = isIos ? info.updateUrlIos : info.updateUrlAndroid;
    if (address) Linking.openURL(address).catch(() => {});
  };

  isAlertShown = true;
  AsyncStorage.setItem(APP_UPDATE_INFO_SHOWN_KEY, 'true');
  showAlert(strings('app_update'), strings('app_update_msg'), [
    ...(info.forceUpdate === 'false' ? [{ text: strings('update_later'), onPress: close() }] : []),
    { text: strings('update_now'), onPress: close(openStore) },
  ]);
};
