import { createAction } from '@reduxjs/toolkit';
import { PLAN_HISTORY_API } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { httpClient } from '@/services/gateway/httpClient';
import { slice } from '@/services/state/slice';
import { serverCall, withBody } from '@/services/state/tasks';

export type EndedPlan = {
  planType?: string;
  /** "480" is the main plan. */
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

const fetchPlanHistory = async ({ msisdn, type }: Query) => {
  const path = formate(PLAN_HISTORY_API, encodeText(msisdn), type);
  const { data } = await httpClient.get<EndedPlan[]>(getAbsoluteApiUrl(MICROSERVICES_ENUM.myplan, path));
  return data;
};

const planHistoryApi = {
  getPlanHistory: serverCall(
    fetchPlanHistory,
    () => actionGetPlanHistoryRequest(),
    actionGetPlanHistoryResponse,
    withBody(actionGetPlanHistoryError),
  ),
};

/** The subscriber's ended plans, for screens. The call completes after its result action and never fails. */
export const usePlanHistoryApi = () => planHistoryApi;
