import Constants from 'expo-constants';
import { NativeModules, Platform } from 'react-native';

const PORT = process.env.EXPO_PUBLIC_LOCAL_BACKEND_PORT || '4180';

/** A release has its scripts in a file, which names no host. */
const hostOfScripts = () => {
  const address: string | undefined = NativeModules.SourceCode?.getConstants().scriptURL;
  return address?.match(/^https?:\/\/(\[.*?\]|[^:/]+)/)?.[1];
};

const host = () => {
  if (Platform.OS === 'web') return globalThis.location?.hostname;
  // A phone reaches the backend where it reached the app's scripts. Only Expo Go says so in the configuration.
  return Constants.expoConfig?.hostUri?.split(':')[0] || hostOfScripts();
};

/**
 * Where the local backend of development and tests answers, with a "/" at the end.
 * "same-origin" is for a build that the backend itself serves, also under the name "app.localhost".
 */
export const localBackend =
  PORT === 'same-origin'
    ? `${globalThis.location?.origin.replace('//app.', '//')}/`
    : `http://${host() || 'localhost'}:${PORT}/`;
