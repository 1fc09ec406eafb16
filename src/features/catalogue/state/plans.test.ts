import type { PlanCombination } from './catalogue';
import {
  getPlanSuggestedListWithRecommenedPlan,
  getPlansOnSale,
  getSortedDataAndVoicePlansFromCombinations,
  getTotalAmountForPlan,
  getVoiceArrayForData,
  mergePlansAndOffers,
} from './plans';

const plan = (fields: Partial<PlanCombination>) =>
  ({ display: '1', price: '5000', ...fields }) as PlanCombination;
const catalogueOf = (combinations: PlanCombination[]) => ({
  productInfoList: [{ catalogItemId: '480', cycleOffsetType: '2', cyclePeriodInterval: '30', combinations }],
});

test('amounts rise, and the unlimited ones come last', () => {
  const pairs = [
    ['10', '300'],
    ['-2', '3000'],
    ['5', '100'],
    ['-1', '1000'],
    ['5', '50'],
    ['5', '100'],
  ];
  const plans = pairs.map(([data, voice]) => plan({ data, voice }));
  expect(getSortedDataAndVoicePlansFromCombinations(plans).dataPlan).toEqual(['5', '10', '-1', '-2']);
  expect(getVoiceArrayForData(plans, '5')).toEqual(['50', '100']);
});

test.each([
  ['ABC', 'A7BC'],
  ['A7C', 'A7C'],
  ['7B', 'B7'],
  ['7', '7'],
])('the suggestions %s with the recommended 7 are %s', (suggested, wanted) => {
  const plans = [...'A7BC'].map(id =>
    plan({ combinationId: id, suggested: suggested.includes(id) ? '1' : '0' }),
  );
  const list = getPlanSuggestedListWithRecommenedPlan(catalogueOf(plans), '7')!;
  expect(list.map(({ combinationId }) => combinationId).join('')).toBe(wanted);
  expect(list.filter(({ recommended }) => recommended)).toMatchObject([{ combinationId: '7' }]);
});

test.each([
  [true, { price: '10000', duration: '90', longTermPlanDiscount: 5000 }, 25_000],
  [true, { price: 1000.004, duration: '90' }, 3000.01],
  [false, { price: '10000', duration: '90', longTermPlanDiscount: 5000 }, 10_000],
  [true, { price: '0', duration: '90', longTermPlanDiscount: 5000 }, 0],
  [false, undefined, 0],
])('long term %s: %j costs %d', (isLongTerm, priced, total) => {
  expect(getTotalAmountForPlan(isLongTerm, priced)).toBe(total);
});

test('plain group ids are spelt out, in a new list', () => {
  const granted = { groupId: 9, catalogItemIds: ['580'], maxOfferAllowed: 1 };
  const plans = [Object.freeze(plan({ offers: [8, '4', granted] as never }))];
  const [merged] = mergePlansAndOffers(catalogueOf(plans), { bundleOffers: { 8: { offers: [] } } })!;
  expect(merged.offers).toEqual([{ offerId: 8, offers: [] }, { offerId: '4' }, granted]);
});

test.each([
  [
    JSON.stringify([
      plan({ duration: '90', combinationId: 4 as never }),
      plan({ duration: '30' }),
      plan({ duration: '90', display: '0' }),
    ]),
    ['4'],
  ],
  ['{"no": "list"}', []],
  ['', []],
])('of the long-term entry %s, %j are on sale', (Value, ids) => {
  const base = { CatalogItemId: '480', TemplateAttr: { OfferType: 'Base' } };
  const onSale = getPlansOnSale([{ ...base, MetadataList: [{ Name: 'LongTermCombinations', Value }] }], true);
  expect(onSale.map(({ combinationId }) => combinationId)).toEqual(ids);
});
