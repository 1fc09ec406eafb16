import { names } from '../iraq/ground';
import { gateway, get } from '../routes';

const row = (code: string, catalogItemId: string, price: number, name: string) => {
  const { en, ar, ku } = names(name);
  return { code, catalogItemId, price, currency: 'IQD', name: { nameEn: en, nameAr: ar, nameKu: ku } };
};

const NORMAL = 'Normal SIM|شريحة عادية|سیمکارتی ئاسایی';
const EMBEDDED = 'eSIM|شريحة إلكترونية|سیمکارتی ئەلیکترۆنی';

/** An eSIM that is picked up is paid at the store. */
export const simProducts = [
  row('sim', '901', 0, NORMAL),
  row('esim', '902', 10_000, EMBEDDED),
  row('sim-in-store', '903', 0, NORMAL),
  row('esim-in-store', '904', 0, EMBEDDED),
];

export const simCatalogue = gateway('productcatalog/cache', [get('/product/sim', () => simProducts)]);
