import type { PurchaseInfo } from '@/features/addons/state/adviceOfCharge';
import type { BoosterType } from '../state/booster';
import { getBoosterDays, getOfferedBoosters, mergeCatalogItemAndPricesData } from './boosterOptions';

const item = (CatalogItemId: string, OfferType: string, Value = 'Yes', IsThresholdMet = 'true') => ({
  CatalogItemId,
  IsThresholdMet,
  TemplateAttr: { OfferType },
  MetadataList: [{ Name: 'OfferDisplay', Value }],
});
const offered = getOfferedBoosters([
  item('1', 'Data booster'),
  item('2', 'Data booster'),
  item('3', 'DataBooster'),
  item('4', 'VoiceBooster'),
  item('5', 'Data booster', 'No'),
  item('6', 'Data booster', 'Yes', 'false'),
  item('7', 'Data add-on'),
]);

const [PRICE, DATA, MINUTES] = [368, 20003, 20007];

/** Each impact in a group of its own. */
const info = (CatalogItemId: number | string, ...impacts: number[][]): PurchaseInfo => ({
  BalanceImpactGroupList: impacts.map(([BalanceClassId, ImpactAmount]) => ({
    BalanceImpactList: [{ BalanceClassId, ImpactAmount, BalanceImpactOfferList: [{ CatalogItemId }] }],
  })),
});

test('only boosters that may be shown are priced', () => {
  expect(offered.map(({ CatalogItemId }) => CatalogItemId)).toEqual(['1', '2', '3', '4']);
});

test.each<
  [string, BoosterType, PurchaseInfo[] | undefined, [id: number | string, amount: number, price: number][]]
>([
  [
    'the smallest comes first, under the id as it was answered',
    'Data booster',
    [info(1, [PRICE, 2000], [DATA, -1024]), info('2', [PRICE, 1250], [DATA, -512])],
    [
      ['2', 512, 1250],
      [1, 1024, 2000],
    ],
  ],
  [
    'impacts add up by class',
    'VoiceBooster',
    [
      info(4, [PRICE, 1000], [MINUTES, -30], [PRICE, 500], [MINUTES, -20], [DATA, -9], [PRICE]),
      info(1, [DATA, -1]),
    ],
    [[4, 50, 1500]],
  ],
  [
    'of the two data types the later is sold',
    'Data booster',
    [info(1, [DATA, -1]), info(3, [DATA, -2]), info(2, [DATA, -3])],
    [[3, 2, 0]],
  ],
  [
    'numbers may come as texts',
    'Data booster',
    JSON.parse(
      JSON.stringify([info(2, [PRICE, 1250], [DATA, -512])]).replace(/(Id|Amount)":(-?\d+)/g, '$1":"$2"'),
    ),
    [['2', 512, 1250]],
  ],
  ['what is not offered is dropped', 'Data booster', [info(5, [DATA, -1]), info(99, [DATA, -1])], []],
  [
    'missing lists are empty',
    'Data booster',
    [{}, { BalanceImpactGroupList: [{}, { BalanceImpactList: [{}] }] }],
    [],
  ],
  ['an answer without prices', 'SMSBooster', undefined, []],
])('%s', (_, kind, PurchaseInfoArray, wanted) => {
  const options = mergeCatalogItemAndPricesData(offered, { PurchaseInfoArray }, kind);
  expect(
    options.map(({ CatalogItemId, amount, impactAmount }) => [CatalogItemId, amount, impactAmount]),
  ).toEqual(wanted);
});

test.each([
  ['a month', '2030-01-31T12:00:00Z', 25],
  ['a week of trial', '2030-01-08T12:00:00Z', 3],
])('a booster is said to run as long as the plan: %s', (_, boosterEnd, days) => {
  jest.useFakeTimers({ now: new Date('2030-01-05T09:00:00Z') });
  const month = { expiryDate: '2030-01-31T12:00:00Z', transformedExpiryDate: 'Jan 31 2030' };
  expect(getBoosterDays({ ...month, boosterEnd })).toBe(days);
  jest.useRealTimers();
});
