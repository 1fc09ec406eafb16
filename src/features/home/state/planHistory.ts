import { createAction } from '@reduxjs/toolkit';
import { PLAN_HISTORY_API } from '@/services/endpoints';
import { at, gateway, list } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { serverCall, withBody } from '@/services/state/tasks';

export type EndedPlan = {
  planType?: string;
  /** `MAIN_PLAN_ITEM` for a plan. */
  productRef?: string;
  /** The plan's combination. */
  planRef?: string;
  planDetail?: { planRefType?: string };
  endTime?: string;
};
type Query = { msisdn?: string; type: 'PLAN' };

export const actionGetPlanHistoryRequest = createAction('GET_PLAN_HISTORY_REQUEST');
export const actionGetPlanHistoryResponse = createAction<EndedPlan[]>('GET_PLAN_HISTORY_RESPONSE');
export const actionGetPlanHistoryError = createAction<unknown>('GET_PLAN_HISTORY_ERROR');
export const actionGetPlanHistoryClear = createAction('GET_PLAN_HISTORY_CLEAR');

type PlanHistory = {
  isFetchingPlanHistory: boolean;
  planHistoryResponse: EndedPlan[] | null;
  planHistoryError: unknown;
};
const initial: PlanHistory = {
  isFetchingPlanHistory: false,
  planHistoryResponse: null,
  planHistoryError: null,
};

export const planHistoryReducer = slice(initial, on => {
  on(actionGetPlanHistoryRequest, { isFetchingPlanHistory: true, planHistoryError: null });
  on(actionGetPlanHistoryResponse, planHistoryResponse => ({
    isFetchingPlanHistory: false,
    planHistoryResponse,
    planHistoryError: null,
  }));
  on(actionGetPlanHistoryError, planHistoryError => ({ isFetchingPlanHistory: false, planHistoryError }));
  on(actionGetPlanHistoryClear, initial);
});

/** The subscriber's ended plans. */
export const getPlanHistory = serverCall(
  ({ msisdn, type }: Query) =>
    list<EndedPlan>(gateway.get(at('myplan', PLAN_HISTORY_API, msisdn, type)), 'planType'),
  () => actionGetPlanHistoryRequest(),
  actionGetPlanHistoryResponse,
  withBody(actionGetPlanHistoryError),
);

export const usePlanHistoryApi = () => ({ getPlanHistory });
