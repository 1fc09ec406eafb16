import { getLocales } from 'expo-localization';
import { inAppTerms } from './language';

export const getDeviceLanguage = () => inAppTerms(getLocales()[0]?.languageCode);
