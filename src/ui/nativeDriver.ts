import { Platform } from 'react-native';

/** For `useNativeDriver`: a browser has none, and warns whoever asks for it. */
export const hasNativeDriver = Platform.OS !== 'web';
