import { createAction } from '@reduxjs/toolkit';
import { lastingSlice } from '@/services/state/slice';

export type LanguageCode = 'en' | 'ar' | 'ku';
export type Language = { languageCode: LanguageCode; isRTL: boolean; name: string };

/** Devices call the Kurdish of Iraq "ckb". */
export const inAppTerms = (deviceCode: string | null | undefined) =>
  deviceCode === 'ckb' ? 'ku' : deviceCode;

type LanguageState = {
  languageCode: LanguageCode | 'na';
  defaultRTL: boolean;
  name: string;
  isRTL?: boolean;
};

type Change = { data: Language };
const changes = {
  en: createAction<Change>('ACTION_APP_CHANGE_APP_LOCALE_EN'),
  ar: createAction<Change>('ACTION_APP_CHANGE_APP_LOCALE_AR'),
  ku: createAction<Change>('ACTION_APP_CHANGE_APP_LOCALE_KU'),
};

export const changeAppLocaleToEnglish = (data: Language) => changes.en({ data });
export const changeAppLocaleToArabic = (data: Language) => changes.ar({ data });
export const changeAppLocaleToKurdish = (data: Language) => changes.ku({ data });

const initial: LanguageState = { languageCode: 'na', defaultRTL: false, name: 'na' };

/** The chosen language. It is stored on the device and survives a sign-out. */
export const AppReducer = lastingSlice(initial, on => {
  for (const action of Object.values(changes)) {
    on(action, ({ data }) => ({ defaultRTL: false, ...data }));
  }
});
