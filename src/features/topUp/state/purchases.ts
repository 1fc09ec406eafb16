import type { UnknownAction } from 'redux';
import { clearSubscribeData } from '@/features/addons/state/addonOrder';
import { isUnconfirmed } from '@/features/home/state/askUsage';
import { planSelectionSaveClear } from '@/features/plans/state/booster';
import { clearNextMonthPlan } from '@/features/plans/state/nextMonth';
import {
  isRefused,
  type OrderAnswer,
  planRenewalClearSubscribeData,
} from '@/features/plans/state/planPurchase';
import type { AppState } from '@/services/state/appState';
import type { TopupOrigin } from './topUpAndPay';

export type PurchaseStatus = 'running' | 'bought' | 'failed' | 'unconfirmed' | undefined;

type PurchaseResult = { statusIn: (state: AppState) => PurchaseStatus; clear: () => UnknownAction };

const statusOf = (isRunning: boolean, answer: OrderAnswer | null, error: unknown): PurchaseStatus => {
  if (isRunning) return 'running';
  if (isUnconfirmed(error)) return 'unconfirmed';
  if (error || isRefused(answer)) return 'failed';
  return answer ? 'bought' : undefined;
};

/** Where the purchase that follows a top-up leaves its result. A SIM swap shows its own. */
export const PURCHASES: Partial<Record<TopupOrigin, PurchaseResult>> = {
  subscribeToPlan: {
    statusIn: ({ planRenewalSubscribeReducer: plan }) => statusOf(plan.isLoading, plan.response, plan.error),
    clear: planRenewalClearSubscribeData,
  },
  manageNextMonth: {
    statusIn: ({ nextMonthPlanReducer: { isFromManageAddon, isFetching, response, error } }) =>
      isFromManageAddon
        ? statusOf(isFetching, Array.isArray(response) ? response[0] : response, error)
        : undefined,
    clear: clearNextMonthPlan,
  },
  buyBooster: {
    statusIn: ({ planBoosterSaveReducer: booster }) =>
      statusOf(booster.isFetching, booster.planresponse, booster.planerror),
    clear: planSelectionSaveClear,
  },
  buyAddon: {
    statusIn: ({ subscribeAddonReducer: addons }) =>
      statusOf(addons.isLoading, addons.response, addons.error),
    clear: clearSubscribeData,
  },
};
