import { useMemo } from 'react';
import {
  DAYS_PER_MONTH,
  PLAN_CATEGORY_META,
  WEEKLY_TRIAL_PLAN_COMBINATION_ID,
} from '@/services/constants/products';
import { dateLibrary, getDaysDiffFromTwoDates } from '@/services/format/dates';
import { isUserPlanValidBasedOnUsageData, type UsageData, useLastUsage } from './usage';

export const isLongTermOrdered = ({ isManageNextMonth, addlInfo1 }: UsageData) =>
  isManageNextMonth === true && addlInfo1 === PLAN_CATEGORY_META.LONGTERM;

/** Until when a booster runs that is bought now. */
export const getBoosterEnd = ({ combinationId, byobEndTime, expiryDate }: UsageData) =>
  (combinationId === WEEKLY_TRIAL_PLAN_COMBINATION_ID && byobEndTime) || expiryDate;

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
