import { getLocales } from 'expo-localization';

export const getDeviceLanguage = (): string | null | undefined => getLocales()[0]?.languageCode;
