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

const table = codes.flatMap(code => {
  const [en, ar, ku] = [english.of(code), arabic.of(code), kurdish.of(code)];
  return en && ar ? [[code, usual[code] ?? [en, ar, ku ?? ar]]] : [];
});

writeFileSync(
  'src/features/addons/state/countryNames.ts',
  `// Written by scripts/countryNames.ts. It imports nothing, so that it is fetched alone, with the first zone list.

export const countryNames: Record<string, [en: string, ar: string, ku: string] | undefined> = ${JSON.stringify(Object.fromEntries(table))};
`,
);
