import { createAction, type PayloadAction } from '@reduxjs/toolkit';
import type { UnknownAction } from 'redux';
import { call, put } from 'redux-saga/effects';
import { API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import { DASHBOARD_PAYMENTS_API, DASHBOARD_USAGES_API } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { dateLibrary } from '@/services/format/dates';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { errorBody } from '@/services/gateway/failure';
import { httpClient } from '@/services/gateway/httpClient';
import { slice } from '@/services/state/slice';
import { every, latest, watcher } from '@/services/state/tasks';
import type { Amount } from './usage';

/** Something used at one moment. */
export type UsageRecord = {
  eventTime: string;
  /** "DATA", "VOICE" or "TEXT" */
  planName: string;
  /** The zone: "LOCAL", "INTERNATIONAL" or "ROAMING". */
  planType: string;
  /** Bytes, seconds or messages. */
  usageQuantity: Amount;
  [field: string]: unknown;
};
export type UsageHistory = { planUsage?: UsageRecord[] };

export type PaymentEvent = {
  eventTime: string;
  catalogId?: Amount;
  vendorId?: string;
  offerType?: string;
  referralType?: string;
  planType?: string;
  planName?: string;
  amount?: Amount;
  serviceFee?: Amount;
  currencyGrant?: Amount;
  bonusAmountRecieved?: Amount;
  impactAmount?: Amount;
  creditTransferAmount?: Amount;
  creditRecievedAmount?: Amount;
  amountCredited?: Amount;
  paygoAmount?: Amount;
  [field: string]: unknown;
};
export type PaymentHistory = Partial<
  Record<
    | 'paymentEvents'
    | 'planEvents'
    | 'creditEvents'
    | 'planUsageList'
    | 'referalEvents'
    | 'downgradePlanList'
    | 'simSwapList'
    | 'refund',
    PaymentEvent[] | null
  >
>;

/** Both in local time, to the second and without a zone. */
export type DateRange = { startDate: string; endDate: string };
export type HistoryQuery = DateRange & { msisdn?: string };

export const actionGetDashboardDataRequest = createAction<HistoryQuery>('DASHBOARD_DATA_REQUEST');
export const actionGetDashboardDataSuccess = createAction(
  'DASHBOARD_DATA_SUCCESS',
  (answer: UsageHistory | null | undefined, range?: DateRange) => ({ payload: answer, meta: range }),
);
export const actionGetDashboardDataError = createAction<unknown>('DASHBOARD_DATA_ERROR');
export const actionGetDashboardPaymentDataRequest = createAction<HistoryQuery>(
  'DASHBOARD_PAYMENT_DATA_REQUEST',
);
export const actionGetDashboardPaymentDataSuccess = createAction<PaymentHistory>(
  'DASHBOARD_PAYMENT_DATA_SUCCESS',
);
export const actionGetDashboardPaymentDataError = createAction<unknown>('DASHBOARD_PAYMENT_DATA_ERROR');
export const actionDashboardDataClear = createAction('DASHBOARD_DATA_CLEAR');

type Dashboard = {
  /** One flag for both histories: the first answer of either ends it. */
  isFetching: boolean;
  dashboardUsageData: UsageHistory | null;
  dashboardUsageDataError: unknown;
  dashboardPaymentData: PaymentHistory | null;
  dashboardPaymentDataError: unknown;
  /** Grows when a usage request ends, also when nothing else changes by it. */
  endedUsageRequests: number;
};
const initial: Dashboard = {
  isFetching: false,
  dashboardUsageData: null,
  dashboardUsageDataError: null,
  dashboardPaymentData: null,
  dashboardPaymentDataError: null,
  endedUsageRequests: 0,
};

const isOutside = ({ startDate, endDate }: DateRange) => {
  const start = dateLibrary(startDate).valueOf();
  const end = dateLibrary(endDate).add(1, 'second').valueOf();
  return ({ eventTime }: UsageRecord) => {
    const time = dateLibrary(eventTime).valueOf();
    return time < start || time >= end;
  };
};

/** The answer takes the place of what was held of its range. */
export const setUsageData = (
  held: UsageHistory | null,
  answer: UsageHistory | null | undefined,
  range?: DateRange,
): UsageHistory | null => {
  if (!answer || !held) return answer || held;
  const kept = held.planUsage ?? [];
  return { planUsage: [...(range ? kept.filter(isOutside(range)) : kept), ...(answer.planUsage ?? [])] };
};

/** The count goes on: a screen compares it with the one at its request. */
const clear = (_: unknown, { endedUsageRequests }: Dashboard) => ({ ...initial, endedUsageRequests });

const others = slice(initial, on => {
  on(actionGetDashboardDataRequest, { isFetching: true });
  on(actionGetDashboardDataError, (dashboardUsageDataError, { endedUsageRequests }) => ({
    isFetching: false,
    dashboardUsageDataError,
    endedUsageRequests: endedUsageRequests + 1,
  }));
  on(actionGetDashboardPaymentDataRequest, { isFetching: true });
  on(actionGetDashboardPaymentDataSuccess, dashboardPaymentData => ({
    isFetching: false,
    dashboardPaymentData,
    dashboardPaymentDataError: null,
  }));
  on(actionGetDashboardPaymentDataError, dashboardPaymentDataError => ({
    isFetching: false,
    dashboardPaymentDataError,
  }));
  on(actionDashboardDataClear, clear);
});

/** The signed-in subscriber's history of usage and payments. */
export const dashboardReducer = (state: Dashboard | undefined, action: UnknownAction): Dashboard =>
  state && actionGetDashboardDataSuccess.match(action)
    ? {
        ...state,
        isFetching: false,
        dashboardUsageData: setUsageData(state.dashboardUsageData, action.payload, action.meta),
        dashboardUsageDataError: null,
        endedUsageRequests: state.endedUsageRequests + 1,
      }
    : others(state, action);

const ask =
  <Answer>(template: string) =>
  ({ msisdn, startDate, endDate }: HistoryQuery) => {
    const path = formate(template, encodeText(msisdn), encodeText(startDate), encodeText(endDate));
    return httpClient.get<Answer>(getAbsoluteApiUrl(MICROSERVICES_ENUM.myplan, path));
  };
const dashboardUsageDataCall = ask<UsageHistory>(DASHBOARD_USAGES_API);
const dashboardPaymentDataCall = ask<PaymentHistory>(DASHBOARD_PAYMENTS_API);

const fetchHistory = (
  askFor: (query: HistoryQuery) => Promise<unknown>,
  success: (answer: any, range: DateRange) => UnknownAction,
  error: (body: unknown) => UnknownAction,
) =>
  function* ({ payload }: PayloadAction<HistoryQuery>): Generator<any, void, any> {
    try {
      const { status, data } = yield call(askFor, payload);
      yield put(status === API_RESPONSE_SUCCESS ? success(data, payload) : error(data || {}));
    } catch (failure) {
      yield put(error(errorBody(failure) || {}));
    }
  };

const dashboardUsageData = fetchHistory(
  dashboardUsageDataCall,
  actionGetDashboardDataSuccess,
  actionGetDashboardDataError,
);
const dashboardPaymentData = fetchHistory(
  dashboardPaymentDataCall,
  actionGetDashboardPaymentDataSuccess,
  actionGetDashboardPaymentDataError,
);

export const dashboardWatcherSaga = watcher(
  every(actionGetDashboardDataRequest, dashboardUsageData),
  latest(actionGetDashboardPaymentDataRequest, dashboardPaymentData),
);
