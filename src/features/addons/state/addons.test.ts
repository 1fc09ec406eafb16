import type { ProductCatalogueItem } from '@/features/catalogue/state/catalogue';
import { NEVER } from '@/features/plans/state/orderBodies';
import { ROAM_ADDON } from '@/services/constants/products';
import { servers } from '@/testing/fakeServers';
import { startStore } from '@/testing/startStore';
import { getAddOnEndTime } from './addonOrder';
import type { PricedItem } from './addonPrices';
import { countryNames } from './countryNames';
import {
  type AddonOffer,
  idOf,
  mergeCatalogItemAndPricesData,
  mergeCatalogItemAndPricesDataV2,
  mergeForSignUp,
  type PricedAddons,
} from './offers';
import { getMethodForCountryName, getOffersOfZone, getOtherNames, readZones, searchCountries } from './zones';

const entry = (id: number, OfferType: string, fields: Partial<ProductCatalogueItem> = {}) =>
  [
    String(id),
    { CatalogItemId: String(id), TemplateAttr: { OfferType }, CyclePeriod: '4', ...fields },
  ] as const;

type Line = [balanceClass: number, amount: number | null, unit: string];
const PRICE: Line = [368, 1000, 'none'];
const DATA: Line = [20015, -512, 'mbytes'];

const group = (id: number, lines: Line[], cycleEndTime?: string) => ({
  cycleEndTime,
  balanceImpactList: lines.map(([balanceClassId, impactAmount, quantityUnit]) => ({
    balanceClassId,
    impactAmount,
    quantityUnit,
    balanceImpactOfferList: [{ catalogItemId: id }],
  })),
});
const item = (id: number, ...lines: Line[]): PricedItem => ({ balanceImpactGroupList: [group(id, lines)] });

describe('the merge of catalogue and prices', () => {
  it('carries sums, unit and end time across the groups, in both spellings', () => {
    const MetadataList = [
      { Name: 'enName', Value: 'Old' },
      { Name: 'en_name', Value: 'Video' },
      { Name: 'arDescription', Value: 'فيديو' },
    ];
    const map = new Map([entry(1, 'App add-on', { MetadataList, Description: 'Plain' })]);
    const balanceImpactGroupList = [
      group(1, [PRICE, [20022, -10, 'minutes']], '2030-01-01'),
      group(1, [PRICE, [20023, -5, 'minutes'], [20006, null, 'none'], [20003, -7, 'mbytes']], ''),
    ];
    const answer = { purchaseInfoArray: [item(480, PRICE), { balanceImpactGroupList }, item(1)] };
    const withCapitals = JSON.parse(
      JSON.stringify(answer).replace(/"(?!cycleEndTime)\w(?=\w+":)/g, start => start.toUpperCase()),
    );

    const offer = {
      CatalogItemId: 1,
      impactAmount: 2000,
      addOnValue: { dataValue: 0, voiceValue: -15, textValue: 0 },
      qantityUnit: 'mbytes',
      endTime: '2030-01-01',
      addonName: 'Video',
      addonDescription: 'Plain',
    };
    const merged = { addonsArray: [{ category: 'App add-on', data: [offer] }], intlAddon: [], roamAddon: [] };
    expect(mergeCatalogItemAndPricesDataV2(answer, map, false)).toMatchObject(merged);
    expect(mergeCatalogItemAndPricesData(withCapitals, map, false)).toMatchObject(merged);
    expect(mergeForSignUp(answer, map, false).addonsArray[0].data[0]).toMatchObject({
      addonName: 'Old',
      addonName_en: 'Old',
    });
  });

  const map = new Map([
    entry(1, 'App add-on'),
    entry(2, 'Data add-on'),
    entry(3, 'App add-on'),
    entry(4, 'Daily add-on', { CyclePeriod: '2', CyclePeriodInterval: '1' }),
    entry(5, 'Roam add-on', { CyclePeriod: '2', CyclePeriodInterval: '7' }),
    entry(6, 'Intl add-on'),
    entry(7, 'Intl add-on'),
    entry(8, 'App add-on'),
  ]);
  const purchaseInfoArray = [
    ...[1, 2, 5].map(id => item(id, PRICE, DATA)),
    item(3, DATA, PRICE),
    ...[4, 6, 7, 8].map(id => item(id, PRICE)),
  ];
  const idsOf = ({ addonsArray, intlAddon, roamAddon }: PricedAddons) =>
    [addonsArray.map(({ data }) => data), intlAddon, roamAddon].map(lists =>
      lists.map(list => list.map(idOf).join('')).join(' '),
    );

  it.each([
    ['a subscriber', mergeCatalogItemAndPricesDataV2, false, '138 2 4'],
    ['a subscriber with unlimited data', mergeCatalogItemAndPricesDataV2, true, '138 4'],
    ['a newcomer', mergeForSignUp, false, '138 2'],
    ['a newcomer with unlimited data', mergeForSignUp, true, '8'],
  ])('lists what fits %s', (_who, merge, isDataUnlimited, sections) => {
    expect(idsOf(merge({ purchaseInfoArray }, map, isDataUnlimited))).toEqual([sections, '67', '5']);
  });

  it.each([
    {},
    { balanceImpactGroupList: [{}] },
    { balanceImpactGroupList: [{ balanceImpactList: [{ balanceImpactOfferList: [] }] }] },
  ])('fails as a whole on %j', broken => {
    const answer = { purchaseInfoArray: [...purchaseInfoArray, broken as PricedItem] };
    expect(() => mergeCatalogItemAndPricesDataV2(answer, map, false)).toThrow();
  });
});

it.each([
  ['Roam add-on', false, 'own', 'own'],
  ['Roam add-on', false, '', 'expiry'],
  ['Roam add-on', true, 'own', NEVER],
  ['Daily add-on', false, 'own', 'own'],
  ['Daily add-on', true, 'own', NEVER],
  ['Data add-on', false, 'own', 'plan'],
  ['Intl add-on', false, 'own', 'plan'],
])('a %s (renews: %s, end time: "%s") is ordered until %s', (OfferType, autoRenew, endTime, until) => {
  expect(
    getAddOnEndTime({ CatalogItemId: 1, OfferType, autoRenew, endTime, expiryDate: 'expiry' }, 'plan'),
  ).toBe(until);
});

test.each<[string, string[], string[]]>([
  ['en', ['turkey', 'Turkiye', 'تركيا'], ['TR']],
  ['en', ['Palestine'], ['PS']],
  ['en', [' GER '], ['DE', 'DZ', 'NE', 'NG']],
  ['en', ['curacao'], ['AN']],
  ['en', ["cote d'ivoire"], ['CI']],
  ['en', ['atlantis'], []],
  ['en', ['USA', 'u.s.a.'], ['US']],
  ['en', ['UK'], ['GB', 'UA']],
  ['en', ['england', 'great britain'], ['GB']],
  ['en', ['UAE', 'dubai', 'emirates'], ['AE']],
  ['en', ['Holland'], ['NL']],
  ['ar', ['الاردن'], ['JO']],
  ['ar', ['ايران'], ['IR']],
  ['ar', ['فلسطين'], ['PS']],
  ['ar', ['عمان'], ['OM']],
  ['ar', ['امريكا', 'أمريكه', 'usa'], ['US']],
  ['ar', ['انكلترا', 'انگلترا', 'انجلترا'], ['GB']],
  ['ar', ['سوريه', 'سورية'], ['SY']],
  ['ar', ['كندا', 'كنده'], ['CA']],
  ['ku', ['هولەندا'], ['NL']],
  ['ku', ['ايطاليا'], ['IT']],
  ['ku', ['سوریا', 'سووریا'], ['SY']],
  ['ku', ['روسیا', 'رووسيا'], ['RU']],
  ['ku', ['ئیمارات'], ['AE']],
  ['ku', ['سعودیە', 'سەعودی', 'السعودية'], ['SA']],
  ['ku', ['ئەڵمانیا', 'ئەلمانيا', 'المانيا'], ['DE']],
  ['ku', ['ئینگلتەرا'], ['GB']],
  // Islands bear these names, too.
  ['ku', ['ئەمریکا'], ['US']],
  ['ar', ['بريطانيا', 'بريطانيه'], ['GB', 'VG']],
  ['ku', ['بەریتانیا'], ['GB', 'VG']],
])('in %s, each of %j finds %j', async (language, typed, expected) => {
  const [nameOf, otherNamesOf] = await Promise.all([getMethodForCountryName(language), getOtherNames()]);
  const countries = Object.keys(countryNames).map(countryCode => ({
    countryCode,
    zone: 'A',
    name: nameOf(countryCode)!,
    otherNames: otherNamesOf(countryCode),
  }));
  const codesFor = (text: string) => searchCountries(countries, text).map(({ countryCode }) => countryCode);
  expect(typed.map(codesFor)).toEqual(typed.map(() => expected));
});

describe('zones', () => {
  it('are named, sifted and sorted by character codes, and outlast a failed fetch', async () => {
    const store = startStore();
    const entries = ['OM', 'IQ', 'CI', 'ST_EM', 'QQ', 'EG', 'CU', ''].map(countryCode => ({
      countryCode,
      zone: 'A',
    }));
    servers.gateway = () => [200, [...entries, { countryCode: 'JO' }, null]];
    await readZones();
    servers.gateway = ({ address }) => (address.endsWith('roaming') ? [200, []] : [500]);
    expect((await readZones()).is).toBe('error');

    const { intlCountry, roamCountry } = store.getState().countryReducer;
    for (const countries of [intlCountry, roamCountry]) {
      expect(countries?.map(({ name }) => name)).toEqual(['Cuba', 'Côte d’Ivoire', 'Egypt', 'Oman']);
    }
  });

  it.each([
    ['zone 3', 1],
    ['zone 3 ', 0],
    ['Zone 1', 0],
  ])('"%s" has %d roaming offers', (zone, count) => {
    const offers = [{ RoamingDataRegionList: ['Zone 2', 'ZONE 3'] }, { IntlVoiceRegionList: ['Zone 1'] }];
    const data = [offers.map(TemplateAttr => ({ TemplateAttr }) as AddonOffer)];
    expect(getOffersOfZone(zone, ROAM_ADDON, data)).toHaveLength(count);
  });
});
