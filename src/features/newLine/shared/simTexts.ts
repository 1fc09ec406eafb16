import { ENGLISH_LANGUAGE, strings } from '@/i18n/locale';
import { getLocaleNameTranslation } from '@/i18n/localizedNames';
import { CURRENCY_AR } from '@/services/constants/products';
import { getPrice } from '@/services/format/prices';
import { getState } from '@/services/state/handle';
import type { SimCatalogItem } from '../state/simCatalogue';

export const getTranslatedCurrency = (currency?: string | null) =>
  getState().appPersistReducer.languageCode === ENGLISH_LANGUAGE ? (currency ?? '') : CURRENCY_AR;

/** "eSIM (10,000 IQD)" */
export const getSimRadioButtonOptionText = ({ code, name, price, currency }: SimCatalogItem) => {
  const cost = Number(price)
    ? `${getPrice(price)} ${getTranslatedCurrency(currency)}`
    : strings('sim_option_radio_button_free_text');
  return `${getLocaleNameTranslation(name) ?? code} (${cost})`;
};
