import { inAppTerms } from './language';

// The localisation kit would format numbers in every language of the browser first, which delays the first screen.
export const getDeviceLanguage = () => inAppTerms(globalThis.navigator?.language.split('-')[0]);
