import { strings } from '@/i18n/locale';

/** "2500 IQD" as it is read in the current language. */
export const priceText = (price = '') =>
  price
    .replace(/\d+/g, digits => digits.replace(/\B(?=(\d{3})+$)/g, ','))
    .replace('IQD', () => strings('iqd'));
