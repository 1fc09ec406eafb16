import {
  AuthenticationType,
  authenticateAsync,
  cancelAuthenticate,
  getEnrolledLevelAsync,
  SecurityLevel,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import { strings } from '@/i18n/locale';
import { isIos } from '../platform';
import { type Biometrics, FACE_ID, TOUCH_ID } from './types';

export const getSensorType: Biometrics['getSensorType'] = async () => {
  if ((await getEnrolledLevelAsync()) !== SecurityLevel.BIOMETRIC_STRONG) {
    throw new Error('No biometric sensor is set up that a photo cannot deceive.');
  }
  if (!isIos) return 'Biometrics';
  const types = await supportedAuthenticationTypesAsync();
  return types.includes(AuthenticationType.FACIAL_RECOGNITION) ? FACE_ID : TOUCH_ID;
};

export const authenticate: Biometrics['authenticate'] = async title => {
  const { success } = await authenticateAsync({
    promptMessage: title,
    cancelLabel: strings('cancel'),
    biometricsSecurityLevel: 'strong',
    // The phone's own code is not enough: more people know it than may sign in.
    disableDeviceFallback: true,
  });
  return success;
};

export const release: Biometrics['release'] = () => {
  // iPhones end the check by themselves.
  if (!isIos) cancelAuthenticate().catch(() => {});
};
