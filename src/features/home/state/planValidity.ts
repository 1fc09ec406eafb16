import { useMemo } from 'react';
import type { PlanUsage } from '@/features/addons/state/activeAddons';
import {
  DAYS_PER_MONTH,
  PLAN_CATEGORY_META,
  WEEKLY_TRIAL_PLAN_COMBINATION_ID,
} from '@/services/constants/products';
import { dateLibrary, getDaysDiffFromTwoDates } from '@/services/format/dates';
import { useAppSelector } from '@/services/state/appState';
import { getCurrentCombinationId } from './content';
import { isUserPlanValidBasedOnUsageData, type UsageData, useLastUsage } from './usage';

export const isLongTermOrdered = ({ isManageNextMonth, addlInfo1 }: UsageData) =>
  isManageNextMonth === true && addlInfo1 === PLAN_CATEGORY_META.LONGTERM;

/** The plan in force, as the pages that sell with it are given it. */
export const describePlan = (usageData: UsageData) => {
  const { combinationId, byobEndTime, expiryDate } = usageData;
  return {
    combinationId: getCurrentCombinationId(usageData),
    isManageNextMonth: Boolean(usageData.isManageNextMonth),
    mainPlanValidity: usageData.transformedExpiryDate,
    expiryDate,
    /** Until when a booster runs that is bought now. */
    planExpiryDate: (combinationId === WEEKLY_TRIAL_PLAN_COMBINATION_ID && byobEndTime) || expiryDate,
  };
};

/** What a page was given when it was opened, with the plan as it is now: that may have been renewed since. */
export const usePresentPlan = <Given extends { byop?: PlanUsage | null }>(given: Given): Given => {
  const usage = useLastUsage();
  const byop = useAppSelector(state => state.setAddonsReducer.byop);
  return useMemo(
    () => (usage ? { ...given, ...describePlan(usage), byop: byop.data ? byop : given.byop } : given),
    [given, usage, byop],
  );
};

/** Whether the plan holds, and until when. */
export const getPlanValidity = (usageData: UsageData | null) => {
  const isUserPlanValid = isUserPlanValidBasedOnUsageData(usageData);

  const isLongTermPlan = (start?: string, end?: string) =>
    isUserPlanValid && getDaysDiffFromTwoDates(start, end) > DAYS_PER_MONTH;

  const getPlanExpiryDate = () => {
    const { expiryDate, byobEndTime, purchaseTime } = usageData ?? {};
    // Without an end time the plan renews by itself.
    if (!usageData || !byobEndTime || isLongTermOrdered(usageData)) return expiryDate;
    if (isLongTermPlan(purchaseTime, byobEndTime)) return byobEndTime;
    return dateLibrary(byobEndTime).isAfter(expiryDate) ? expiryDate : byobEndTime;
  };

  return { isUserPlanValid, isLongTermPlan, planExpiryDate: getPlanExpiryDate() };
};

/** Whether the plan holds, and until when, by the last known usage. */
export const useHomeUtils = () => {
  const usageData = useLastUsage();
  return useMemo(() => getPlanValidity(usageData), [usageData]);
};
