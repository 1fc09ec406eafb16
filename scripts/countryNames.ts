// Writes the names of all countries that have a flag. Run it when flags are added, then `npm run format`.
import { readFileSync, writeFileSync } from 'node:fs';

const codes = [...readFileSync('src/theme/flags.tsx', 'utf8').matchAll(/^ {2}([A-Z]{2}):/gm)].map(
  ([, code]) => code,
);

// Sorani is "ckb": "ku" gives Latin letters.
const [english, arabic, kurdish] = ['en', 'ar', 'ckb'].map(
  language => new Intl.DisplayNames(language, { type: 'region', fallback: 'none' }),
);

/** Where people look for another name than the official one. */
const usual: Record<string, string[]> = {
  PS: ['Palestine', 'فلسطين', 'فەلەستین'],
  TR: ['Turkey', 'تركيا', 'تورکیا'],
};

/** What else people call the countries that they phone and travel to. It is searched, and never shown. */
const others: Record<string, string> = {
  AE: 'UAE Dubai دبي دوبەی ئیمارات',
  BE: 'بەلجیکا',
  BH: 'بەحرێن',
  CZ: 'Czech Republic',
  DK: 'الدنمارك دانیمارک',
  FI: 'فینلەندا',
  GB: 'UK Great Britain England Scotland بريطانيا إنكلترا إنجلترا بەریتانیا ئینگلتەرا',
  JO: 'ئەردەن',
  NL: 'Holland',
  NO: 'نەرویج نەرویژ',
  SA: 'KSA',
  TR: 'Türkiye',
  US: 'USA America أمريكا أميركا ئەمریکا ئەمەریکا',
};

const table = codes.flatMap(code => {
  const [en, ar, ku] = [english.of(code), arabic.of(code), kurdish.of(code)];
  if (!en || !ar) return [];
  const names = usual[code] ?? [en, ar, ku ?? ar];
  return [[code, others[code] ? [...names, others[code]] : names]];
});

writeFileSync(
  'src/features/addons/state/countryNames.ts',
  `// Written by scripts/countryNames.ts. It imports nothing, so that it is fetched alone, with the first zone list.

type Names = [en: string, ar: string, ku: string, others?: string];

export const countryNames: Record<string, Names | undefined> = ${JSON.stringify(Object.fromEntries(table))};
`,
);
