import { Linking, Platform } from 'react-native';
import { askWithReason, type Question } from './askWithReason';
import type { AndroidPermission, Answer, Explanation } from './types';

export const androidApiLevel = Number(Platform.Version);

// Kits are loaded when they are first used.
const camera = () => (require('expo-camera') as typeof import('expo-camera')).Camera;
const contacts = () => require('expo-contacts') as typeof import('expo-contacts');
const pictures = () => require('expo-image-picker') as typeof import('expo-image-picker');

const files = (isForWriting: boolean): Question => ({
  lookUp: () => pictures().getMediaLibraryPermissionsAsync(isForWriting),
  ask: () => pictures().requestMediaLibraryPermissionsAsync(isForWriting),
});

// Not by the toolkit's `PermissionsAndroid`: Expo Go never gives it an answer.
const questions: Record<AndroidPermission, Question> = {
  CAMERA: {
    lookUp: () => camera().getCameraPermissionsAsync(),
    ask: () => camera().requestCameraPermissionsAsync(),
  },
  READ_CONTACTS: {
    lookUp: () => contacts().getPermissionsAsync(),
    ask: () => contacts().requestPermissionsAsync(),
  },
  READ_EXTERNAL_STORAGE: files(false),
  WRITE_EXTERNAL_STORAGE: files(true),
};

export const askAndroid = async (
  permission: AndroidPermission,
  explanation: Explanation,
): Promise<Answer> => {
  const { granted, canAskAgain } = await askWithReason(questions[permission], explanation);
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'never_ask_again';
};

export const openAppSettings = () => {
  Linking.openSettings().catch(() => {});
};
