import { configureStore } from '@reduxjs/toolkit';
import { forceRTL, isRTL } from '@/i18n/direction';
import { AppReducer, changeAppLocaleToEnglish, type LanguageCode } from '@/i18n/language';
import { configureLocale, languages } from '@/i18n/locale';
import { connectStore } from '@/services/state/handle';
import { changeStatusbarReducer, navigationReducer } from '@/services/state/shell';

const query = new URLSearchParams(globalThis.location?.search);

/** The page asked for: ?gallery=sheets&lang=ar */
export const askedPage = query.get('gallery');
export const language = languages[(query.get('lang') ?? 'en') as LanguageCode] ?? languages.en;

/** What the widgets read of the features, in states worth seeing. */
const features = {
  authReducer: () => ({ loginData: { access_token: 'gallery' } }),
  userSessionReducer: () => ({
    response: { orderListSize: Number(query.get('orders')) },
    sessionResponse: null,
  }),
  deliveryDetailsReducer: () => ({ response: null }),
  kycReducer: () => ({ disableControls: query.has('disabled') }),
};

export const store = configureStore({
  reducer: { ...features, changeStatusbarReducer, navigationReducer, appPersistReducer: AppReducer },
  devTools: false,
});

connectStore({ store: store as any, flush: async () => {} });

/** The direction holds for a whole run: a page in the other one starts anew. */
export const startInLanguage = () => {
  if (isRTL() !== language.isRTL) {
    forceRTL(language.isRTL);
    globalThis.location.reload();
  }
  store.dispatch(changeAppLocaleToEnglish(language));
  configureLocale();
};
