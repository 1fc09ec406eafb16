import { getLocales } from 'expo-localization';
import { isIos } from '@/services/device/platform';
import { restartApp } from '@/services/device/restart';
import { showSplashScreen } from '@/services/device/splashScreen';
import { logError } from '@/services/logger';
import { dispatchAction, getState, persistedStateIsStored } from '@/services/state/handle';
import { getDeviceLanguage } from './deviceLanguage';
import { forceRTL, isRTL } from './direction';
import { noteRestartFor } from './direction/lastRestart';
import {
  changeAppLocaleToArabic,
  changeAppLocaleToEnglish,
  changeAppLocaleToKurdish,
  type Language,
  type LanguageCode,
} from './language';
import { tableOf, whenTableIsThere } from './tables';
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

const changeActions = {
  en: changeAppLocaleToEnglish,
  ar: changeAppLocaleToArabic,
  ku: changeAppLocaleToKurdish,
};

let current: LanguageCode = ENGLISH_LANGUAGE;

/** The text of a key that comes from a server or is built at run time: empty where there is none. */
export const textOfCode = (key: string | null | undefined): string => {
  const texts = tableOf(current) ?? {};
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

/** The locale tag for date pickers. To them "ku" is the Kurdish of Turkey, and "ku-IQ" has no names of months. */
export const getCustomLocale = () => {
  if (current === ENGLISH_LANGUAGE) return `en-${getLocales()[0]?.regionCode ?? 'IQ'}`;
  return current === KURDISH_LANGUAGE ? 'ckb-IQ' : `${current}-IQ`;
};

const languageOf = (code: string | null | undefined) =>
  Object.values(languages).find(({ languageCode }) => languageCode === code) ?? languages.en;

const choose = (language: Language) => {
  dispatchAction(changeActions[language.languageCode](language));
  current = language.languageCode;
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
    await persistedStateIsStored();
    await noteRestartFor(isRightToLeft);
    if (!isIos) showSplashScreen();
    restartApp();
  } else if (isRightToLeft !== isRTL()) {
    // A first run may have the direction of the phone's second language, or of the phone whose backup it was given.
    // Where no direction outlasts a restart, as in Expo Go, a second restart would be the first of many.
    if (await noteRestartFor(isRightToLeft)) restartApp();
  }
};

/** Chooses the language of this run: the stored one, else the device's. Called before the first screen is drawn. */
export const configureLocale = () => {
  const { languageCode } = getState().appPersistReducer;
  const language = languageOf(languageCode === 'na' ? getDeviceLanguage() : languageCode);
  choose(language);
  readyToRestart(language.isRTL, false);
};

/** Switches the language: texts as soon as they are there, the layout direction after the restart that follows. */
export const changeLocale = (code: string) => {
  const language = languageOf(code);
  whenTableIsThere(language.languageCode, () => {
    choose(language);
    readyToRestart(language.isRTL, true);
  });
};
