import type { BundleOfferCatalogue, PlanCombination } from '@/features/catalogue/state/catalogue';
import { emptyContent, type HomeContent } from '../state/content';
import { getLowBalances, getOffers, isEligibleForCinema } from './offers';

const offers = (...ids: string[]) => ids.map(catalogItemId => ({ catalogItemId, active: true }));
const bundles: BundleOfferCatalogue = {
  bundleOffers: {
    8: { offers: offers('574', '575') },
    9: { offers: offers('001') },
    10: { offers: offers('600') },
  },
};
const allowances = [
  { groupId: 8, catalogItemIds: ['574', '575'], maxOfferAllowed: 1 },
  { groupId: 9, catalogItemIds: ['001'], maxOfferAllowed: 1 },
];

const withPlan = (active: string[] = [], price = '15000'): HomeContent => ({
  ...emptyContent,
  usageData: { status: 'active', combinationId: '4' },
  planCombinations: [{ combinationId: '4', price, offers: allowances } as unknown as PlanCombination],
  activeOfferList: active.map(parentCatalogItemId => ({ parentCatalogItemId })),
});

const idsOf = (sections: { offers?: { catalogItemId: string }[] }[]) =>
  sections.map(section => section.offers?.map(({ catalogItemId }) => catalogItemId));

test.each([
  ['nothing chosen', [], false, [['574', '575']], [['574', '575']], 1],
  ['the voucher allowed', [], true, [['574', '575'], ['001']], [['574', '575'], ['001']], 2],
  ['the allowance used up', ['574'], false, [], [['574', '575']], 0],
  ['an app of an earlier plan', ['600'], false, [['574', '575']], [['574', '575'], ['600']], 1],
])('offers with %s', (_, active, isRewardEligible, choosable, available, allowed) => {
  const found = getOffers(withPlan(active), bundles, isRewardEligible);
  expect(idsOf(found.offersSectionList)).toEqual(choosable);
  expect(idsOf(found.allAvailableOffers)).toEqual(available);
  expect(found.totalOffersAllowed).toBe(allowed);
});

test.each([
  ['15000', 'Yes', true],
  ['14999', 'Yes', false],
  ['15000', 'No', false],
])('a plan of %s IQD with cinema on display "%s"', (price, Value, isEligible) => {
  const plans = JSON.stringify([{ combinationId: '4', price }]);
  const productCatalogList = [
    {
      CatalogItemId: '480',
      TemplateAttr: { OfferType: 'Base' },
      MetadataList: [{ Name: 'ByobCombinations', Value: plans }],
    },
    {
      CatalogItemId: '620',
      TemplateAttr: { OfferType: 'DIGITAL_IRAQCINEMA' },
      MetadataList: [{ Name: 'OfferDisplay', Value }],
    },
  ];
  expect(isEligibleForCinema({ ...withPlan(), productCatalogList }, 15_000)).toBe(isEligible);
});

test('only a limited plan runs low', () => {
  const parameters = {
    featureEnabled: true,
    eligibleDaysBeforeExpiry: 5,
    lowDataThreshold: 0.5,
    lowVoiceThreshold: 10,
  };
  const voice = { total: 100, consumed: '10.9' };
  expect(getLowBalances({ data: { total: '5', consumed: 0.5 }, voice }, parameters)).toEqual({
    isDataLow: true,
    isVoiceLow: true,
  });
  expect(getLowBalances({ data: { total: '-1', consumed: 0 }, voice }, parameters)).toEqual({
    isDataLow: false,
    isVoiceLow: false,
  });
});
