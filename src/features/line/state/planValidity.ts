import { createSelector } from '@reduxjs/toolkit';
import { useMemo } from 'react';
import {
  DAYS_PER_MONTH,
  PLAN_CATEGORY_META,
  WEEKLY_TRIAL_PLAN_COMBINATION_ID,
} from '@/services/constants/products';
import { dateLibrary, getDaysDiffFromTwoDates } from '@/services/format/dates';
import { type AppState, useAppSelector } from '@/services/state/appState';
import { getCurrentCombinationId, readAllowances } from './allowances';
import { isUserPlanValidBasedOnUsageData, selectLastUsage, type UsageData, useLastUsage } from './usage';

export const isLongTermOrdered = ({ isManageNextMonth, addlInfo1 }: UsageData) =>
  isManageNextMonth === true && addlInfo1 === PLAN_CATEGORY_META.LONGTERM;

/** The plan in force and its number, by the newest usage. Whoever sells to the line reads it here, and only here. */
export const selectPlanInForce = createSelector(
  [selectLastUsage, ({ profileReducer }: AppState) => profileReducer.profile?.phoneNo],
  (usage, msisdn) => {
    const { combinationId, byobEndTime, expiryDate, transformedExpiryDate } = usage ?? {};
    const { byop } = readAllowances(usage ?? {}, []);
    return {
      msisdn,
      byop,
      resourceId: byop.data?.parentResourceId,
      combinationId: getCurrentCombinationId(usage),
      isValid: isUserPlanValidBasedOnUsageData(usage),
      isManageNextMonth: Boolean(usage?.isManageNextMonth),
      expiryDate,
      transformedExpiryDate,
      /** Until when a booster runs that is bought now. */
      boosterEnd: (combinationId === WEEKLY_TRIAL_PLAN_COMBINATION_ID && byobEndTime) || expiryDate,
    };
  },
);
export type PlanInForce = ReturnType<typeof selectPlanInForce>;

export const usePlanInForce = () => useAppSelector(selectPlanInForce);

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
