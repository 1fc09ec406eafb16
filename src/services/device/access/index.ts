import { Linking, PermissionsAndroid, Platform } from 'react-native';
import type { AndroidPermission, Answer, Explanation } from './types';

export const androidApiLevel = Number(Platform.Version);

export const askAndroid = (permission: AndroidPermission, explanation: Explanation): Promise<Answer> =>
  PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS[permission], explanation);

export const openAppSettings = () => {
  Linking.openSettings().catch(() => {});
};
