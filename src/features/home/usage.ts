import { createAction } from '@reduxjs/toolkit';
import { USAGE_DETAILS_API } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import type { HttpFailure } from '@/services/gateway/failure';
import { httpClient } from '@/services/gateway/httpClient';
import { dispatchAction } from '@/services/state/handle';
import { slice } from '@/services/state/slice';
import { rememberUser } from '@/services/state/signOut';

/** Amounts come as numbers or as numeric texts. */
export type Amount = number | string;

/** One allowance of something that the subscriber holds: the plan, a booster, an add-on, an offer. */
export type UsageLine = {
  /** The item of the product catalogue. */
  parentCatalogItemId?: string;
  /** The bought product: the lines of one add-on for abroad share it. */
  parentResourceId?: string;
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
  [field: string]: unknown;
};

export type UsageData = {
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
  plan?: { planDetails?: UsageLine[] };
  [field: string]: unknown;
};

export const actionGetUsageDetailsRequest = createAction('ACTION_USAGE_DETAIL_GET_REQUEST');
export const actionGetUsageDetailsResponse = createAction<UsageData>('ACTION_USAGE_DETAIL_GET_RESPONSE');
export const actionGetUsageDetailsError = createAction<unknown>('ACTION_USAGE_DETAIL_GET_ERROR');
export const actionGetUsageDetailsClear = createAction('ACTION_USAGE_DETAIL_GET_CLEAR');

type Usage = { isLoading: boolean; usageData: UsageData | null; error: unknown };
const initial: Usage = { isLoading: false, usageData: null, error: null };

export const usageReducer = slice(initial, on => {
  on(actionGetUsageDetailsRequest, { isLoading: true, usageData: null, error: null });
  on(actionGetUsageDetailsResponse, usageData => ({ isLoading: false, usageData, error: null }));
  on(actionGetUsageDetailsError, error => ({ isLoading: false, usageData: null, error }));
  on(actionGetUsageDetailsClear, initial);
});

const fetchUsageDetails = async (msisdn?: string) => {
  const path = formate(USAGE_DETAILS_API, encodeText(msisdn));
  const { data } = await httpClient.get<UsageData>(getAbsoluteApiUrl(MICROSERVICES_ENUM.usagedetails, path));
  return data;
};

const getUsageDetails = async (msisdn?: string) => {
  const isSameUser = rememberUser();
  dispatchAction(actionGetUsageDetailsRequest());
  const result = await fetchUsageDetails(msisdn).then(actionGetUsageDetailsResponse, (failure: HttpFailure) =>
    actionGetUsageDetailsError(failure.response ?? { error: 'error' }),
  );
  if (isSameUser()) dispatchAction(result);
};

const usageApi = { getUsageDetails };

/** The line's balance and allowances, for screens. The call completes after its result action and never fails. */
export const useUsageDetails = () => usageApi;
