import { Platform } from 'react-native';
import { setAdvertisingId } from '../analytics';
import { ADJUST_SDK_TOKEN } from '../constants/app';
import { appVersion, getDeviceId } from '../device/info';
import { onNextReturn } from '../device/onNextReturn';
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
 * An iPhone puts this question only while the app is in front and nothing else is asked. Else it says at once that the
 * user has not decided, and wants to be asked again.
 */
const mayTrack = async (): Promise<boolean> => {
  const { requestTrackingPermissionsAsync } = await import('expo-tracking-transparency');
  const inFront = new Promise<void>(onNextReturn);
  const { status } = await requestTrackingPermissionsAsync();
  if (status !== 'undetermined') return status === 'granted';
  await inFront;
  return mayTrack();
};

/**
 * Asks on iOS whether the user may be tracked. Only who agrees is known to the analytics service
 * by the attribution service's id.
 */
export const askToTrack = async () => {
  // Not `isIos`: a browser that plays an iPhone has nothing to ask.
  if (Platform.OS !== 'ios') return;
  try {
    if (!(await mayTrack())) return;
    const adid = (await session)?.adid;
    if (adid) setAdvertisingId(adid);
  } catch (failure) {
    logError(failure);
  }
};
