import { isRunningInExpoGo } from 'expo';
import { setTokenToAdjustSDK } from '../attribution';
import { isIos } from '../device/platform';
import { logError } from '../logger';

/** Hands the device's push token to the attribution service. Without permission on iOS there is none. */
export const getPushNotificationTokenAndSetToAdjust = async () => {
  // Expo Go has no push token of this app.
  if (isRunningInExpoGo()) return;
  try {
    const kit = await import('expo-notifications');
    if (isIos && !(await kit.requestPermissionsAsync()).granted) return;
    const { data } = await kit.getDevicePushTokenAsync();
    setTokenToAdjustSDK(data ?? '');
  } catch (failure) {
    logError(failure);
  }
};

/** Asks whether the app may show alerts and play sounds, unless that is settled. */
export const askToNotify = async () => {
  try {
    const kit = await import('expo-notifications');
    return (await kit.requestPermissionsAsync({ ios: { allowAlert: true, allowSound: true } })).granted;
  } catch (failure) {
    logError(failure);
    return false;
  }
};
