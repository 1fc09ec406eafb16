import AsyncStorage from '@react-native-async-storage/async-storage';
import { strings } from '@/i18n/locale';
import { openAppSettings } from '@/services/device/access';
import { showAlert } from '@/services/device/alert';
import { requestCameraAndWritePermission, requestReadStoragePermission } from '@/services/device/permissions';
import {
  pickFromLibrary,
  resizeImage,
  takePhoto,
  willAskForCamera,
  willAskForLibrary,
} from '@/services/device/photos';
import { logError } from '@/services/logger';
import { alertFailure } from '@/ui/alertFailure';

const SOURCES = {
  library: {
    mayOpen: requestReadStoragePermission,
    open: pickFromLibrary,
    willAsk: willAskForLibrary,
    failedBefore: 'isPhotoPermissionClicked',
    title: 'allow_access_to_photos',
    advice: 'tap_settings_and_enable_photos',
  },
  camera: {
    mayOpen: requestCameraAndWritePermission,
    open: takePhoto,
    willAsk: willAskForCamera,
    failedBefore: 'isCameraPermissionClicked',
    title: 'allow_access_to_camera',
    advice: 'tap_settings_and_enable_camera',
  },
} as const;

export type PhotoSource = keyof typeof SOURCES;

const LONGEST_SIDE = 300;
const QUALITY = 0.5;

/** The file of a photo that is small enough to send, or nothing. */
export const choosePhoto = async (source: PhotoSource) => {
  const { mayOpen, open, willAsk, failedBefore, title, advice } = SOURCES[source];
  try {
    const picked = (await mayOpen()) ? await open() : ({ failure: 'refused' } as const);
    if ('uri' in picked) return await resizeImage(picked.uri, LONGEST_SIDE, QUALITY);

    // The first time the phone has just asked by itself.
    if (picked.failure === 'refused' && (await AsyncStorage.getItem(failedBefore)) && !(await willAsk())) {
      showAlert(strings(title), strings(advice), [
        { text: strings('cancel') },
        { text: strings('settings'), onPress: openAppSettings },
      ]);
    }
    await AsyncStorage.setItem(failedBefore, 'true');
  } catch (failure) {
    logError(failure);
    alertFailure();
  }
  return undefined;
};
