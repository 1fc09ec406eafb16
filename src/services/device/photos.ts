import type { ImageLoadOptions, ImageManipulatorContext } from 'expo-image-manipulator';
import type { ImagePickerResult, PermissionResponse } from 'expo-image-picker';
import { isIos } from './platform';

// Kits are loaded when they are first used.
const picker = () => require('expo-image-picker') as typeof import('expo-image-picker');
const manipulator = () => require('expo-image-manipulator') as typeof import('expo-image-manipulator');

type Picked = { uri: string } | { failure: 'refused' | 'cancelled' };

/** On Android the caller has asked for what is needed. */
const pick = async (
  ask: () => Promise<PermissionResponse>,
  open: () => Promise<ImagePickerResult>,
): Promise<Picked> => {
  if (isIos && !(await ask()).granted) return { failure: 'refused' };
  const uri = (await open()).assets?.[0]?.uri;
  return uri ? { uri } : { failure: 'cancelled' };
};

export const pickFromLibrary = () =>
  pick(picker().requestMediaLibraryPermissionsAsync, () =>
    picker().launchImageLibraryAsync({ mediaTypes: 'images' }),
  );

export const takePhoto = () =>
  pick(picker().requestCameraPermissionsAsync, () =>
    picker().launchCameraAsync({ mediaTypes: 'images', cameraType: picker().CameraType.front }),
  );

/** Whether the phone will ask for it once more, so that nobody need be sent to its settings. */
const willAsk = ({ granted, canAskAgain }: PermissionResponse) => !granted && canAskAgain;
export const willAskForLibrary = async () => willAsk(await picker().getMediaLibraryPermissionsAsync());
export const willAskForCamera = async () => willAsk(await picker().getCameraPermissionsAsync());

/**
 * A new JPEG file in which the picture fits into a square. A smaller one keeps its size. It shrinks while it is read: in
 * full, the photos of some phones take more memory than the phone has.
 */
export const resizeImage = async (uri: string, side: number, quality: number) => {
  const { SaveFormat } = manipulator();
  // The kit's types for browsers name the class, where there is its one object.
  const kit = manipulator().ImageManipulator as unknown as {
    manipulate: (uri: string, size: ImageLoadOptions) => ImageManipulatorContext;
  };
  const picture = await kit.manipulate(uri, { maxWidth: side, maxHeight: side }).renderAsync();
  return (await picture.saveAsync({ format: SaveFormat.JPEG, compress: quality })).uri;
};
