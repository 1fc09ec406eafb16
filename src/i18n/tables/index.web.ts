import { untilFetched } from '@/services/untilFetched';
import type { LanguageCode } from '../language';
import type { Table, Tables } from './types';

// A browser fetches only the language that it shows.
const files: Record<LanguageCode, () => Promise<Table>> = {
  en: async () => (await import('../texts/en')).en,
  ar: async () => (await import('../texts/ar')).ar,
  ku: async () => (await import('../texts/ku')).ku,
};

const fetched: Partial<Record<LanguageCode, Table>> = {};

export const tableOf: Tables['tableOf'] = code => fetched[code];

export const whenTableIsThere: Tables['whenTableIsThere'] = (code, then) => {
  if (fetched[code]) return then();
  untilFetched(files[code]).then(table => {
    fetched[code] = table;
    then();
  });
};
