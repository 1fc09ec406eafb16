import {
  AuthenticationType,
  authenticateAsync,
  cancelAuthenticate,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import { FACE_ID, TOUCH_ID } from '../../constants/resultCodes';
import { isIos } from '../platform';
import type { Biometrics } from './types';

export const getSensorType: Biometrics['getSensorType'] = async () => {
  if (!(await isEnrolledAsync())) throw new Error('No biometric sensor is set up.');
  if (!isIos) return 'Biometrics';
  const types = await supportedAuthenticationTypesAsync();
  return types.includes(AuthenticationType.FACIAL_RECOGNITION) ? FACE_ID : TOUCH_ID;
};

// The phone's own code is not enough: more people know it than may sign in.
export const authenticate: Biometrics['authenticate'] = async title =>
  (await authenticateAsync({ promptMessage: title, disableDeviceFallback: true })).success;

export const release: Biometrics['release'] = () => {
  // iPhones end the check by themselves.
  if (!isIos) cancelAuthenticate().catch(() => {});
};
