import type { Tables } from './types';

// Each table is evaluated when its language is first chosen, so that one table is in memory.
const files = {
  en: () => require('../texts/en').en,
  ar: () => require('../texts/ar').ar,
  ku: () => require('../texts/ku').ku,
};

export const tableOf: Tables['tableOf'] = code => files[code]();

export const whenTableIsThere: Tables['whenTableIsThere'] = (_code, then) => then();
