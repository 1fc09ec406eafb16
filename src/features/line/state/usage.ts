import { createAction } from '@reduxjs/toolkit';
import { USAGE_DETAILS_API } from '@/services/endpoints';
import type { Amount } from '@/services/format/prices';
import { at, gateway, record, withRows, withTexts } from '@/services/gateway/gateway';
import { withoutNulls } from '@/services/gateway/withoutNulls';
import { type AppState, useAppSelector } from '@/services/state/appState';
import { slice } from '@/services/state/slice';
import { serverCall, withAnswer } from '@/services/state/tasks';

/** One allowance of something that the subscriber holds: the plan, a booster, an add-on, an offer. */
export type UsageLine = {
  /** The item of the product catalogue. */
  parentCatalogItemId?: string;
  /** The bought product: the lines of one add-on for abroad share it. Orders send it back as it came. */
  parentResourceId?: string | number;
  parentName?: string;
  className?: string;
  /** Data in MB, voice in minutes, SMS as a count. */
  total?: Amount;
  /** What is LEFT of the allowance. */
  consumed?: Amount;
  status?: string;
  /** Absent when the product renews by itself. */
  endTime?: string;
  expiryDate?: string;
  /** "Jan 05 2024" */
  transformedStartDate?: string;
  transformedExpiryDate?: string;
  /** "none": the product has no measurable allowance. */
  quantityUnit?: string;
  type?: string;
};

/** The allowances of the plan itself. */
export type PlanUsage = {
  /** `total` in GB as text, "-1" (unlimited) or "-2" (unlimited plus); `consumed`, what is left, in GB. */
  data?: UsageLine & { total: string; consumed: number };
  voice?: UsageLine & { total: number };
  sms?: UsageLine & { total: number };
};

export type UsageData = {
  /** The number whose usage it is. */
  msisdn?: string;
  /** Only "active" counts as a valid plan. */
  status?: string;
  expiryDate?: string;
  /** Absent when the plan renews by itself. */
  byobEndTime?: string;
  purchaseTime?: string;
  /** "Jan 05 2024" */
  transformedExpiryDate?: string;
  renewalDate?: string;
  combinationId?: string;
  /** The combination in force while another one waits for the next month. */
  combinationIdOld?: string;
  isManageNextMonth?: boolean;
  /** The plan's category as it was ordered. */
  addlInfo1?: string;
  availableAmount?: Amount;
  prepaidBonusAmount?: Amount;
  payGoServices?: string;
  /** IQD that may still be given away this month. */
  monthlyAvailableAmount?: Amount;
  /** MB given away in this cycle, and MB that may still be. */
  totalDataBalanceTransfered?: Amount;
  totalDataBalanceLeft?: Amount;
  plan?: { planDetails?: UsageLine[] };
};

export const actionGetUsageDetailsRequest = createAction('ACTION_USAGE_DETAIL_GET_REQUEST');
export const actionGetUsageDetailsResponse = createAction<UsageData>('ACTION_USAGE_DETAIL_GET_RESPONSE');
export const actionGetUsageDetailsError = createAction<unknown>('ACTION_USAGE_DETAIL_GET_ERROR');
export const actionGetUsageDetailsClear = createAction('ACTION_USAGE_DETAIL_GET_CLEAR');

type Usage = {
  isLoading: boolean;
  /** Empty while it is read again, and after a failure. */
  usageData: UsageData | null;
  error: unknown;
  /** The newest answer, whatever became of later requests. */
  lastUsage: UsageData | null;
};
const initial: Usage = { isLoading: false, usageData: null, error: null, lastUsage: null };

/** The subscriber's own balance and allowances. */
export const usageReducer = slice(initial, on => {
  on(actionGetUsageDetailsRequest, { isLoading: true, usageData: null, error: null });
  on(actionGetUsageDetailsResponse, usageData => ({
    isLoading: false,
    usageData,
    error: null,
    lastUsage: usageData,
  }));
  on(actionGetUsageDetailsError, error => ({ isLoading: false, usageData: null, error }));
  on(actionGetUsageDetailsClear, { isLoading: false, usageData: null, error: null });
});

const withTextIds = (usage: UsageData) => withTexts(usage, 'combinationId', 'combinationIdOld');

const withLines = (usage: UsageData): UsageData => {
  if (!usage.plan) return usage;
  const { planDetails, ...plan } = withRows(usage.plan, { planDetails: [] });
  const lines = planDetails?.map(line => withTexts(line, 'parentCatalogItemId'));
  return { ...usage, plan: { ...plan, planDetails: lines } };
};

/** The bare call, which fills no slice: the way to ask for somebody else's number. */
export const fetchUsage = (msisdn?: string) =>
  record<UsageData>(
    gateway.get(at('usagedetails', USAGE_DETAILS_API, msisdn)),
    'msisdn',
    'availableAmount',
    'plan',
    'combinationId',
    'expiryDate',
  )
    .then(withoutNulls)
    .then(withTextIds)
    .then(withLines);

/** Reads the usage of the subscriber's own number into the slice. */
export const getUsageDetails = serverCall(
  fetchUsage,
  () => actionGetUsageDetailsRequest(),
  actionGetUsageDetailsResponse,
  withAnswer(actionGetUsageDetailsError, { error: 'error' }),
);

export const useUsageDetails = () => ({ getUsageDetails });

export const isUserPlanValidBasedOnUsageData = (usageData: Pick<UsageData, 'status'> | null | undefined) =>
  usageData?.status === 'active';

/** Main and bonus balance. */
export const getBalance = (usageData: UsageData | null) => {
  const { availableAmount, prepaidBonusAmount } = usageData ?? {};
  if (availableAmount == null || availableAmount === '') return 0;
  return Number(availableAmount) + Number(prepaidBonusAmount || 0);
};

/** What purchases are paid from. The bonus counts only beside money, and below 0 it is a debt. */
export const getSpendable = (usageData: UsageData | null) => {
  const money = Number(usageData?.availableAmount) || 0;
  return money > 0 ? getBalance(usageData) : money;
};

/** Raised to hundredths: a balance that is short by a hair buys nothing. `toFixed` drops the noise of fractions. */
const raised = (amount: number) => Math.ceil(Number((amount * 100).toFixed(4))) / 100;

/** What must be topped up before something can be bought: its price, and the debt with it. 0 when nothing is missing. */
export const lackingFor = (price: number, spendable: number) =>
  price > 0 ? Math.max(0, raised(price - spendable)) : 0;

export const selectLastUsage = (state: AppState) => state.usageReducer.lastUsage;
export const selectSpendable = (state: AppState) => getSpendable(selectLastUsage(state));

/** The usage that screens show and reckon with: it stays while a refresh runs, and when that fails. */
export const useLastUsage = () => useAppSelector(selectLastUsage);
export const useSpendable = () => useAppSelector(selectSpendable);
