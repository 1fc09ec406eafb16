import type { LocationPermissionResponse } from 'expo-location';
import { strings } from '@/i18n/locale';
import { logError } from '../logger';
import { AppStorage } from '../storage/AppStorage';
import { androidApiLevel, askAndroid, openAppSettings } from './access';
import { askWithReason } from './access/askWithReason';
import type { AndroidPermission, Explanation } from './access/types';
import { addressBook } from './addressBook';
import { showAlert } from './alert';
import { loadContacts, refreshContacts } from './contacts';
import { askForLocation } from './location';
import { isIos } from './platform';

// Kits are loaded when they are first used, so that start-up does not pay for them.
const locationKit = () => require('expo-location') as typeof import('expo-location');
const cameraKit = () => require('expo-camera') as typeof import('expo-camera');

/** Up to this version of Android files of other apps need a permission. */
const LAST_API_LEVEL_WITH_STORAGE_PERMISSION = 29;
const needsStoragePermission = () => !isIos && androidApiLevel <= LAST_API_LEVEL_WITH_STORAGE_PERMISSION;

const explain = (title: string, message: string): Explanation => ({
  title,
  message,
  buttonPositive: 'OK',
  buttonNegative: 'Cancel',
});

const isGranted = async (permission: AndroidPermission, explanation: Explanation) =>
  (await askAndroid(permission, explanation)) === 'granted';

/** A check that fails gives false. */
const orFalse = (check: () => Promise<boolean>) => async () => {
  try {
    return await check();
  } catch (failure) {
    logError(failure);
    return false;
  }
};

// Pictures

/** For taking a profile picture. */
export const requestCameraAndWritePermission = orFalse(async () => {
  if (isIos) return true;
  const camera = explain('Camera Access Required', 'tazu needs to Access your camera');
  const write = explain('Write Access Required', 'tazu needs to Access to write');
  const hasCamera = await isGranted('CAMERA', camera);
  const canWrite = !needsStoragePermission() || (await isGranted('WRITE_EXTERNAL_STORAGE', write));
  return hasCamera && canWrite;
});

/** For picking a profile picture. */
export const requestReadStoragePermission = orFalse(async () => {
  const read = explain('External storage Access Required', 'tazu needs to Access your external storage');
  return !needsStoragePermission() || isGranted('READ_EXTERNAL_STORAGE', read);
});

const requests = {
  camera: () => cameraKit().Camera.requestCameraPermissionsAsync(),
};

/** Whether the user allows everything in the list. */
export const checkMultiplePermissions = (permissions: (keyof typeof requests)[]) =>
  orFalse(async () => {
    const answers = await Promise.all(permissions.map(permission => requests[permission]()));
    return answers.length > 0 && answers.every(({ granted }) => granted);
  })();

/** For the scanner, should the screen before it not have asked. */
export const requestScannerPermission = orFalse(() =>
  isIos
    ? checkMultiplePermissions(['camera'])
    : isGranted('CAMERA', {
        title: 'Permission to use camera',
        message: 'We need your permission to use your camera for scanning.',
        buttonPositive: 'Ok',
        buttonNegative: 'Cancel',
      }),
);

// Location

const isDeniedForNow = ({ status, canAskAgain }: LocationPermissionResponse) =>
  status === 'undetermined' || (status === 'denied' && canAskAgain);

/** For the locate button of a map on Android: an approximate location is not enough. */
export const requestLocationPermission = orFalse(async () => {
  const { granted, android } = await askWithReason(
    { lookUp: locationKit().getForegroundPermissionsAsync, ask: askForLocation },
    {
      title: 'Location Access Required',
      message: 'tazu needs to Access your location',
      buttonPositive: 'OK',
    },
  );
  return granted && android?.accuracy !== 'coarse';
});

/** Whether there is nothing left to ask: an approximate or a blocked location counts too. */
export const isLocationPermissionGranted = orFalse(
  async () => !isDeniedForNow(await locationKit().getForegroundPermissionsAsync()),
);

export const requestLocationPermissionForBoth = orFalse(async () => {
  if (await isLocationPermissionGranted()) return true;
  const isAllowed = isIos ? (await askForLocation()).granted : await requestLocationPermission();
  // Not every browser remembers what it was just told.
  return isAllowed || isLocationPermissionGranted();
});

// Contacts

type Then = () => void;

const askContacts = () =>
  askAndroid('READ_CONTACTS', {
    title: strings('contacts'),
    message: strings('permission_to_read_contacts'),
    buttonPositive: strings('ok'),
  });

const loadMissingContacts = async () => {
  const stored = await AppStorage.getContacts().catch(() => null);
  if (!stored?.length) loadContacts();
};

export const askContactsPermissionAndroid = async (
  onGranted: Then,
  onNeverAskAgain: Then,
  onDenied?: Then,
) => {
  const answer = await askContacts().catch(logError);
  if (answer === 'granted') {
    loadMissingContacts();
    onGranted();
  }
  if (answer === 'denied') onDenied?.();
  if (answer === 'never_ask_again') onNeverAskAgain();
};

export const askContactsPermissionIOS = async (onAuthorized: Then, onDenied?: Then) => {
  const access = await addressBook.requestAccess().catch(logError);
  if (access === 'authorized') loadContacts(undefined, onAuthorized);
  if (access === 'denied') onDenied?.();
};

export const isContactsPermissionGranted = async (onAuthorized: Then) => {
  const access = await addressBook.checkAccess().catch(logError);
  if (access === 'authorized') onAuthorized();
};

export const takeToContactPermissionSettings = () =>
  showAlert(strings('allow_access_to_contacts'), strings('tap_settings_and_enable_contacts'), [
    { text: strings('cancel') },
    { text: strings('settings'), onPress: openAppSettings },
  ]);

/** Asks for the contacts where that is still possible, else points to the system's settings. */
export const checkContactPermissionAndAsk = orFalse(async () => {
  if (!isIos) {
    const answer = await askContacts();
    if (answer === 'granted') loadMissingContacts();
    if (answer === 'never_ask_again') takeToContactPermissionSettings();
    return answer === 'granted';
  }

  const access = await addressBook.checkAccess();
  if (access === 'denied') takeToContactPermissionSettings();
  if (access !== 'undefined') return access === 'authorized';

  const isAuthorized = (await addressBook.requestAccess()) === 'authorized';
  // The friends' names can be read by the time that the screen goes on.
  if (isAuthorized) await refreshContacts().catch(logError);
  return isAuthorized;
});
