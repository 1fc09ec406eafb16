import { gateway, get } from '../routes';

const named = (zone: string, codes: string) => codes.split(' ').map(code => [code, zone] as const);

// Everything else is Zone 4, which no offer covers. Zone 3 has roaming offers only.
const zones = new Map([
  ...named('Zone 1', 'IQ JO KW SA SY TR'),
  ...named(
    'Zone 2',
    'AT BE BG CH CY CZ DE DK EE ES FI FR GB GR HR HU IE IT LT LU LV MT NL NO PL PT RO SE SI SK',
  ),
  ...named('Zone 3', 'AE BH EG LB MA OM QA TN'),
]);

const operators: Record<string, string[]> = {
  TR: ['Anadol Mobil', 'Bosfor', 'Anadol Mobil'],
  JO: ['Petra Cell'],
};
const excluded: Record<string, string[]> = { TR: ['+90850', '+90900'], JO: ['+96287'], DE: ['+49900'] };

const regions = new Intl.DisplayNames('en', { type: 'region', fallback: 'none' });
const letters = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'];
const isCurrent = (code: string) => regions.of(code) && new Intl.Locale(`und-${code}`).region === code;

// Like the real lists, these hold Iraq and codes that are no country.
const countries = [
  ...letters.flatMap(first => letters.map(second => first + second)).filter(isCurrent),
  'ST_EM',
].map(countryCode => ({
  countryCode,
  zone: zones.get(countryCode) ?? 'Zone 4',
  operators: operators[countryCode] ?? [`Telecom ${countryCode}`],
  excludedPrefix: excluded[countryCode] ?? [],
}));

export const zoneLists = gateway('productcatalog/cache', [
  get('/product/catalog/zone/international', () => countries),
  get('/product/catalog/zone/roaming', () => countries),
]);
