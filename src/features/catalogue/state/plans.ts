import {
  DAYS_PER_MONTH,
  LONG_TERM_DAYS,
  type PLAN_CATEGORY,
  UNLIMITED_DATA_VALUE,
  UNLIMITED_PLUS_DATA_VALUE,
  WEEKLY_TRIAL_PLAN_VALIDITY,
} from '@/services/constants/products';
import { getLongTermPlanDiscountedPrice } from '@/services/format/prices';
import { logError } from '@/services/logger';
import {
  type BundleOfferCatalogue,
  type PlanCatalogue,
  type PlanCombination,
  type ProductCatalogueItem,
  readPlan,
} from './catalogue';

export { UNLIMITED_DATA_VALUE, UNLIMITED_PLUS_DATA_VALUE };

export const isPlanUnlimitedBasedOnDataValue = (data: unknown) =>
  data === UNLIMITED_DATA_VALUE || data === UNLIMITED_PLUS_DATA_VALUE;

/** The charging system knows no "unlimited": such a plan has thousands of GB. */
export const getTotalDataUnlimitedWise = (gigabytes: number) => {
  const whole = Math.trunc(gigabytes);
  if (whole > 11_000) return UNLIMITED_PLUS_DATA_VALUE;
  if (whole > 9000) return UNLIMITED_DATA_VALUE;
  return String(gigabytes);
};

/** The plans that a catalogue item carries. Nothing when it has none of the kind, or they can't be read. */
export const readCombinations = (
  item: ProductCatalogueItem | undefined,
  name: 'ByobCombinations' | 'LongTermCombinations',
): PlanCombination[] | undefined => {
  const list = item?.MetadataList?.find(({ Name }) => Name === name)?.Value;
  if (!list) return undefined;
  try {
    const plans: unknown = JSON.parse(list);
    return Array.isArray(plans) ? plans.filter(Boolean).map(readPlan) : undefined;
  } catch (failure) {
    logError(name, failure);
    return undefined;
  }
};

export const findBaseItem = (catalogue: readonly ProductCatalogueItem[] | null | undefined) =>
  catalogue?.find(item => item.TemplateAttr?.OfferType === 'Base');

export const LONG_TERM_MONTHS = 3;

const categories: Record<string, keyof typeof PLAN_CATEGORY> = {
  [WEEKLY_TRIAL_PLAN_VALIDITY]: 'WEEKLY',
  [LONG_TERM_DAYS]: 'LONGTERM',
};

export const getPlanCategory = (days: string | number | undefined) => categories[String(days)] ?? 'MONTHLY';

export const isDisplayed = ({ display }: PlanCombination) => display === '1';

/** The plans of one length that a subscriber's catalogue sells. */
export const getPlansOnSale = (
  catalogue: readonly ProductCatalogueItem[] | null | undefined,
  isLongTerm: boolean,
) =>
  (
    readCombinations(findBaseItem(catalogue), isLongTerm ? 'LongTermCombinations' : 'ByobCombinations') ?? []
  ).filter(
    plan => isDisplayed(plan) && plan.price != null && (!isLongTerm || plan.duration === LONG_TERM_DAYS),
  );

export const getMonthlyPlans = (catalogue: PlanCatalogue | null | undefined) =>
  catalogue?.productInfoList?.[0]?.combinations;

// Data and minutes

/** Amounts rising, then "unlimited", then "unlimited plus". */
export const dataArraySorter = (first: string, second: string) => {
  const [a, b] = [Number(first), Number(second)];
  return a < 0 || b < 0 ? b - a : a - b;
};

export const voiceComparator = (first: string, second: string) => Number(first) - Number(second);

export const selectedVoiceArrayNew = (plans: readonly PlanCombination[]) =>
  [...new Set(plans.map(({ voice }) => voice))].sort(voiceComparator);

export const getVoiceArrayForData = (plans: readonly PlanCombination[], data: string | undefined) =>
  selectedVoiceArrayNew(plans.filter(plan => plan.data === data));

export const selectedVoiceArray = getVoiceArrayForData;

export const getSortedDataAndVoicePlansFromCombinations = (plans: readonly PlanCombination[]) => ({
  dataPlan: [...new Set(plans.map(({ data }) => data))].sort(dataArraySorter),
  voicePlan: selectedVoiceArrayNew(plans),
});

// Suggestions and offers

/** The suggested plans, with the recommended one in second place. */
export const getPlanSuggestedListWithRecommenedPlan = (
  catalogue: PlanCatalogue | null | undefined,
  recommendedId: string | undefined,
): PlanCombination[] | undefined => {
  const plans = getMonthlyPlans(catalogue);
  if (!plans?.length) return undefined;
  const recommended = plans.find(({ combinationId }) => combinationId === recommendedId);
  const list = plans.filter(plan => plan.suggested === '1' && isDisplayed(plan) && plan !== recommended);
  if (recommended) list.splice(1, 0, { ...recommended, recommended: true });
  return list;
};

/** The monthly plans, with the whole group in the place of each plain group id. */
export const mergePlansAndOffers = (
  catalogue: PlanCatalogue | null | undefined,
  offerCatalogue: BundleOfferCatalogue | null | undefined,
) => {
  const spellOut = (entry: unknown) =>
    /^\d+$/.test(String(entry))
      ? { offerId: entry, ...offerCatalogue?.bundleOffers?.[String(entry)] }
      : entry;
  return getMonthlyPlans(catalogue)?.map(plan =>
    plan.offers ? ({ ...plan, offers: plan.offers.map(spellOut) } as PlanCombination) : plan,
  );
};

// Prices, in IQD

type Priced =
  Partial<Pick<PlanCombination, 'price' | 'duration' | 'longTermPlanDiscount'>> | null | undefined;

export const getTaxAmountForPlanSelection = (_plan?: unknown) => 0;

export const getMonthsOfPlan = (plan: Priced) => Math.trunc(Number(plan?.duration) / DAYS_PER_MONTH) || 0;

export const getTotalPlanAmountForMSISDNScreen = (isLongTermPlan: boolean | undefined, plan: Priced) => {
  const total = isLongTermPlan
    ? getLongTermPlanDiscountedPrice(plan?.price, getMonthsOfPlan(plan), plan?.longTermPlanDiscount)
    : Number(plan?.price) || 0;
  return Math.abs(Number(total.toFixed(2)));
};

export const getTotalAmountForPlan = (isLongTermPlan: boolean | undefined, plan: Priced) =>
  getTaxAmountForPlanSelection(plan) + getTotalPlanAmountForMSISDNScreen(isLongTermPlan, plan);

/** What a subscriber pays up front for three months. */
export const getLongTermPrice = (plan: Priced) =>
  getLongTermPlanDiscountedPrice(plan?.price, LONG_TERM_MONTHS, plan?.longTermPlanDiscount);
