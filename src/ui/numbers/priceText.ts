import { strings } from '@/i18n/locale';
import { getPrice } from '@/services/format/prices';

/** "2500 IQD" as it is read in the current language. */
export const priceText = (price: string | number = '') =>
  getPrice(price).replace('IQD', () => strings('iqd'));
