import { Platform } from 'react-native';
import { setAdvertisingId } from '../analytics';
import { ADJUST_SDK_TOKEN } from '../constants/app';
import { appVersion, getDeviceId } from '../device/info';
import { isIos } from '../device/platform';
import { environment, PROD } from '../environment';
import { logError } from '../logger';
import { tell } from '../outside';
import { settings } from '../settings';

/** What the app store's advertising network is told of every installation. */
const CONVERSION_VALUE = 6;

const send = async (path: string, message: object) =>
  tell(settings.attribution.address, path, {
    app_token: ADJUST_SDK_TOKEN,
    environment: environment() === PROD ? 'production' : 'sandbox',
    os_name: isIos ? 'ios' : 'android',
    app_version: appVersion,
    device_id: await getDeviceId(),
    created_at: new Date().toISOString(),
    ...message,
  });

let session: Promise<{ adid?: string } | undefined> = Promise.resolve(undefined);

/** Tells the attribution service that the app was started. */
export const startAttribution = () => {
  session = send('/session', { conversion_value: CONVERSION_VALUE });
};

export const setTokenToAdjustSDK = (token: string) => {
  send('/sdk_info', { push_token: token });
};

/**
 * Asks on iOS whether the user may be tracked. Only who agrees is known to the analytics service
 * by the attribution service's id.
 */
export const askToTrack = async () => {
  // Not `isIos`: a browser that plays an iPhone has nothing to ask.
  if (Platform.OS !== 'ios') return;
  try {
    const { requestTrackingPermissionsAsync } = await import('expo-tracking-transparency');
    if (!(await requestTrackingPermissionsAsync()).granted) return;
    const adid = (await session)?.adid;
    if (adid) setAdvertisingId(adid);
  } catch (failure) {
    logError(failure);
  }
};
