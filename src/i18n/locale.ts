import { getLocales } from 'expo-localization';
import { isIos } from '@/services/device/platform';
import { restartApp } from '@/services/device/restart';
import { showSplashScreen } from '@/services/device/splashScreen';
import { logError } from '@/services/logger';
import { dispatchAction, getState, persistedStateIsStored, stateFulfils } from '@/services/state/handle';
import { getDeviceLanguage } from './deviceLanguage';
import { forceRTL, isRTL } from './direction';
import {
  changeAppLocaleToArabic,
  changeAppLocaleToEnglish,
  changeAppLocaleToKurdish,
  type Language,
  type LanguageCode,
} from './language';
import { analyticsNames } from './texts/analyticsNames';
import type { TextKey } from './texts/types';

export { isRTL };

export const ENGLISH_LANGUAGE = 'en';
export const ARABIC_LANGUAGE = 'ar';
export const KURDISH_LANGUAGE = 'ku';

export const ENGLISH_TEXT = 'English';
export const ARABIC_TEXT = 'عربي';
export const KURDISH_TEXT = 'کوردی';

export const languages: Record<LanguageCode, Language> = {
  en: { languageCode: ENGLISH_LANGUAGE, isRTL: false, name: 'English' },
  ar: { languageCode: ARABIC_LANGUAGE, isRTL: true, name: 'Arabic' },
  ku: { languageCode: KURDISH_LANGUAGE, isRTL: true, name: 'Kurdish' },
};

// Each table is evaluated when its language is first chosen, so that one table is in memory.
const tables: Record<LanguageCode, () => Record<string, string>> = {
  en: () => require('./texts/en').en,
  ar: () => require('./texts/ar').ar,
  ku: () => require('./texts/ku').ku,
};

const changeActions = {
  en: changeAppLocaleToEnglish,
  ar: changeAppLocaleToArabic,
  ku: changeAppLocaleToKurdish,
};

let current: LanguageCode = ENGLISH_LANGUAGE;
let texts: Record<string, string> | undefined;

/** The text of a key that comes from a server or is built at run time: empty where there is none. */
export const textOfCode = (key: string | null | undefined): string => {
  texts ??= tables[current]();
  if (key && Object.hasOwn(texts, key)) return texts[key];
  if (key && Object.hasOwn(analyticsNames, key)) return analyticsNames[key as keyof typeof analyticsNames];
  logError(`No text for "${key}" in "${current}".`);
  return '';
};

/** The text of a key in the current language, with its placeholders: `formate` fills them. */
export const strings = (key: TextKey): string => textOfCode(key);

export const getLocale = () => current;
export const getLocaleInitials = () => current;
export const isAppLangArabic = () => current === ARABIC_LANGUAGE;
export const isAppLangKurdish = () => current === KURDISH_LANGUAGE;

/** The locale tag for date pickers. */
export const getCustomLocale = () =>
  current === ENGLISH_LANGUAGE ? `${current}-${getLocales()[0]?.regionCode ?? 'IQ'}` : `${current}-IQ`;

const languageOf = (code: string | null | undefined) =>
  code === ARABIC_LANGUAGE || code === KURDISH_LANGUAGE ? languages[code] : languages.en;

const choose = (language: Language) => {
  dispatchAction(changeActions[language.languageCode](language));
  current = language.languageCode;
  texts = tables[current]();
  // Browsers choose the voice of their screen reader by it.
  if (globalThis.document) document.documentElement.lang = current;
};

const wait = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds));

/** Asks the platform for a layout direction, which holds from the next start on, and restarts where that is due. */
export const readyToRestart = async (isRightToLeft: boolean, shouldRestart: boolean) => {
  await wait(100);
  forceRTL(isRightToLeft);
  await wait(100);
  if (shouldRestart) {
    // The next start reads the language from the device.
    await stateFulfils(state => state.appPersistReducer.languageCode === current);
    await persistedStateIsStored();
    if (!isIos) showSplashScreen();
    restartApp();
  } else if (isIos && isRightToLeft && !isRTL()) {
    restartApp();
  }
};

/** Chooses the language of this run: the stored one, else the device's. Called before the first screen is drawn. */
export const configureLocale = () => {
  const { languageCode } = getState().appPersistReducer;
  const language = languageOf(languageCode === 'na' ? getDeviceLanguage() : languageCode);
  choose(language);
  readyToRestart(language.isRTL, false);
};

/** Switches the language: texts at once, the layout direction after the restart that follows. */
export const changeLocale = (code: string) => {
  const language = languageOf(code);
  choose(language);
  readyToRestart(language.isRTL, true);
};
