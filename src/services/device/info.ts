import AsyncStorage from '@react-native-async-storage/async-storage';
import * as Application from 'expo-application';
import Constants from 'expo-constants';
import { Platform } from 'react-native';
import { uuidv4 } from './uuid';

export const appVersion = Application.nativeApplicationVersion ?? Constants.expoConfig?.version ?? '';
export const buildNumber = Application.nativeBuildVersion ?? '1';

const DEVICE_ID = 'DEVICE_ID';

const readPlatformId = async () => {
  if (Platform.OS === 'android') return Application.getAndroidId();
  if (Platform.OS === 'ios') return Application.getIosIdForVendorAsync();
  return null;
};

/** An id of our own making: for a browser, and for a phone that tells none. */
const readOwnId = async () => {
  const stored = await AsyncStorage.getItem(DEVICE_ID);
  if (stored) return stored;
  const created = uuidv4();
  await AsyncStorage.setItem(DEVICE_ID, created);
  return created;
};

let id: Promise<string> | undefined;

/** The device's unique id: the same at every start. */
export const getDeviceId = () => {
  id ??= readPlatformId()
    .catch(() => null)
    .then(platformId => platformId || readOwnId())
    // Without a working storage it lasts for this run.
    .catch(uuidv4);
  return id;
};
