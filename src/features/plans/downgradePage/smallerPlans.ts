import type { PlanCombination, ProductCatalogueItem } from '@/features/catalogue/state/catalogue';
import { isDisplayed, isPlanUnlimitedBasedOnDataValue } from '@/features/catalogue/state/plans';
import { readSisterPlans } from '@/features/line/state/allowances';
import type { PlanInForce } from '@/features/line/state/planValidity';
import type { PlanUsage } from '@/features/line/state/usage';
import { WEEKLY_TRIAL_PLAN_COMBINATION_ID } from '@/services/constants/products';
import { toWhole } from './amounts';

/** The first one, unless a later one is smaller in both. */
const findSmallest = (combinations: PlanCombination[]) =>
  combinations
    .filter(({ data }) => !isPlanUnlimitedBasedOnDataValue(data))
    .reduce<PlanCombination | undefined>((smallest, plan) => {
      const isSmaller =
        smallest && Number(plan.data) < Number(smallest.data) && Number(plan.voice) < Number(smallest.voice);
      return !smallest || isSmaller ? plan : smallest;
    }, undefined);

const fitsUse = ({ data, voice }: PlanUsage) => {
  const isUnlimited = isPlanUnlimitedBasedOnDataValue(data?.total);
  const totalData = Number(data?.total ?? 0);
  const totalVoice = voice?.total ?? 0;
  const usedData = totalData - Math.abs(data?.consumed ?? 0);
  const usedVoice = totalVoice - Math.abs(toWhole(voice?.consumed));

  return (plan: PlanCombination) => {
    const [planData, planVoice] = [Number(plan.data), Number(plan.voice)];
    const fitsData = isUnlimited
      ? planData === -1
      : planData !== -1 && planData <= totalData && usedData <= planData;
    return fitsData && planVoice <= totalVoice && usedVoice <= planVoice;
  };
};

/** What the plan in force costs, and the plans into which the use so far would fit. The weekly trial has none. */
export const readSmallerPlans = (
  { byop, combinationId }: Pick<PlanInForce, 'byop' | 'combinationId'>,
  catalogue: readonly ProductCatalogueItem[] = [],
) => {
  const plans = readSisterPlans(byop, catalogue) ?? [];
  const current = plans.find(plan => plan.combinationId === combinationId);
  const paidPrice = Number(current?.price) || 0;
  // Without the price that is being paid nobody can tell what comes back.
  const isKnown = paidPrice > 0 && combinationId !== WEEKLY_TRIAL_PLAN_COMBINATION_ID;
  return {
    paidPrice,
    plans: isKnown ? plans.filter(isDisplayed).filter(fitsUse(byop)) : [],
    isMinimal: isKnown && current === findSmallest(plans),
  };
};
