import { createAction } from '@reduxjs/toolkit';
import { withProfile } from '@/features/profile/state/profileApi';
import { DASHBOARD_PAYMENTS_API, DASHBOARD_USAGES_API } from '@/services/endpoints';
import { dateLibrary } from '@/services/format/dates';
import type { Amount } from '@/services/format/prices';
import { at, gateway, type Lists, record, withRows } from '@/services/gateway/gateway';
import { withoutNulls } from '@/services/gateway/withoutNulls';
import { failed, type Outcome } from '@/services/state/outcome';
import { slice } from '@/services/state/slice';
import { asking, every, latest, send, watcher, withBody } from '@/services/state/tasks';

/** Something used at one moment. */
export type UsageRecord = {
  eventTime: string;
  /** "DATA", "VOICE" or "TEXT" */
  planName: string;
  /** The zone: "LOCAL", "INTERNATIONAL" or "ROAMING". */
  planType: string;
  /** Bytes, seconds or messages. */
  usageQuantity: Amount;
};
type UsageHistory = { planUsage?: UsageRecord[] };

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
type HistoryQuery = DateRange & { msisdn: string };
type UsageAnswer = UsageHistory & { range?: DateRange };

export const actionGetDashboardDataRequest = createAction<HistoryQuery>('DASHBOARD_DATA_REQUEST');
export const actionGetDashboardDataSuccess = createAction<UsageAnswer>('DASHBOARD_DATA_SUCCESS');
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
};
const initial: Dashboard = {
  isFetching: false,
  dashboardUsageData: null,
  dashboardUsageDataError: null,
  dashboardPaymentData: null,
  dashboardPaymentDataError: null,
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
export const setUsageData = (held: UsageHistory | null, { planUsage = [], range }: UsageAnswer) => {
  const kept = held?.planUsage ?? [];
  return { planUsage: [...(range ? kept.filter(isOutside(range)) : kept), ...planUsage] };
};

/** The signed-in subscriber's history of usage and payments. */
export const dashboardReducer = slice(initial, on => {
  on(actionGetDashboardDataRequest, { isFetching: true });
  on(actionGetDashboardDataSuccess, (answer, { dashboardUsageData }) => ({
    isFetching: false,
    dashboardUsageData: setUsageData(dashboardUsageData, answer),
    dashboardUsageDataError: null,
  }));
  on(actionGetDashboardDataError, dashboardUsageDataError => ({
    isFetching: false,
    dashboardUsageDataError,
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
  on(actionDashboardDataClear, initial);
});

const fetchHistory = async <History extends object>(
  path: typeof DASHBOARD_USAGES_API | typeof DASHBOARD_PAYMENTS_API,
  { msisdn, startDate, endDate }: HistoryQuery,
  lists: Lists<History>,
) => {
  const call = gateway.get(at('myplan', path, msisdn, startDate, endDate), { status: 200 });
  return withRows(withoutNulls(await record<History>(call)), lists);
};

const dated: 'eventTime'[] = ['eventTime'];

const dashboardUsageDataCall = async (query: HistoryQuery) => ({
  ...(await fetchHistory<UsageHistory>(DASHBOARD_USAGES_API, query, { planUsage: dated })),
  range: query,
});
const dashboardPaymentDataCall = (query: HistoryQuery) =>
  fetchHistory<PaymentHistory>(DASHBOARD_PAYMENTS_API, query, {
    paymentEvents: dated,
    planEvents: dated,
    creditEvents: dated,
    planUsageList: dated,
    referalEvents: dated,
    downgradePlanList: dated,
    simSwapList: dated,
    refund: dated,
  });

const dashboardUsageData = send(
  dashboardUsageDataCall,
  actionGetDashboardDataSuccess,
  withBody(actionGetDashboardDataError, {}),
);
const dashboardPaymentData = send(
  dashboardPaymentDataCall,
  actionGetDashboardPaymentDataSuccess,
  withBody(actionGetDashboardPaymentDataError, {}),
);

export const dashboardWatcherSaga = watcher(
  every(actionGetDashboardDataRequest, dashboardUsageData),
  latest(actionGetDashboardPaymentDataRequest, dashboardPaymentData),
);

const ofOwnNumber =
  <Answer>(ask: (query: HistoryQuery) => Promise<Outcome<Answer>>) =>
  ({ startDate, endDate }: DateRange) =>
    withProfile<Answer, unknown>(async ({ phoneNo: msisdn }) =>
      msisdn ? ask({ msisdn, startDate, endDate }) : failed(),
    );

/** Reads a part of the history. Of several at once each is stored, but the first to end gives the outcome of all. */
export const readUsageHistory = ofOwnNumber(
  asking(actionGetDashboardDataRequest, actionGetDashboardDataSuccess, actionGetDashboardDataError),
);
export const readPaymentHistory = ofOwnNumber(
  asking(
    actionGetDashboardPaymentDataRequest,
    actionGetDashboardPaymentDataSuccess,
    actionGetDashboardPaymentDataError,
  ),
);
