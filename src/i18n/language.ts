import { createAction } from '@reduxjs/toolkit';
import { slice } from '@/services/state/slice';

export type LanguageCode = 'en' | 'ar' | 'ku';
export type Language = { languageCode: LanguageCode; isRTL: boolean; name: string };

type LanguageState = {
  languageCode: LanguageCode | 'na';
  defaultRTL: boolean;
  name: string;
  isRTL?: boolean;
};

const change = (type: string) => createAction(type, (data: Language) => ({ payload: { data } }));

export const changeAppLocaleToEnglish = change('ACTION_APP_CHANGE_APP_LOCALE_EN');
export const changeAppLocaleToArabic = change('ACTION_APP_CHANGE_APP_LOCALE_AR');
export const changeAppLocaleToKurdish = change('ACTION_APP_CHANGE_APP_LOCALE_KU');

const initial: LanguageState = { languageCode: 'na', defaultRTL: false, name: 'na' };

/** The chosen language. It is stored on the device and survives a sign-out. */
export const AppReducer = slice(initial, on => {
  for (const action of [changeAppLocaleToEnglish, changeAppLocaleToArabic, changeAppLocaleToKurdish]) {
    on(action, ({ data }) => ({ defaultRTL: false, ...data }));
  }
});
