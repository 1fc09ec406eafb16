import { createAction } from '@reduxjs/toolkit';
import { getProfileResponseAction } from '@/features/profile/profile';
import { GET_KYC_DETAILS } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { isLineBarred } from '@/services/format/records';
import { httpClient } from '@/services/gateway/httpClient';
import { slice } from '@/services/state/slice';
import { latest, watcher } from '@/services/state/tasks';
import { call, put } from 'redux-saga/effects';

/** The state of the identity checks. Every field may be missing. */
export type KycRecord = {
  kyc1Status?: string;
  kyc2Status?: string;
  kyc2RejectionReason?: { docStatus?: string; rejectionReason?: string };
  docStatus?: string;
  /** The last day for the subscriber to act. */
  finalKyc1ExpectedDuration?: string;
  requestType?: string;
  requestId?: string;
  personalDetailsVerificationStatus?: string;
  mnpVerificationCount?: number;
};

type Details = { response?: KycRecord | null; shouldDisable: boolean };

export const getKYCDetailRequest = createAction<{ userId: string }>('ACTION_GET_KYC_DETAILS_REQUEST');
export const getKYCDetailResponse = createAction<Details>('ACTION_GET_KYC_DETAILS_RESPONSE');
export const getKYCDetailError = createAction<unknown>('ACTION_GET_KYC_DETAILS_ERROR');
export const clearKYCState = createAction('ACTION_KYC_CLEAR_STATE');

type Kyc = {
  isKYCDataLoading: boolean;
  kycResponse: KycRecord | null | undefined;
  kycError: unknown;
  /** The line is barred: most controls are locked. Absent until the first record. */
  disableControls?: boolean;
};

const initial: Kyc = {
  isKYCDataLoading: false,
  kycResponse: null,
  kycError: null,
  disableControls: undefined,
};

export const kycReducer = slice(initial, on => {
  on(getKYCDetailRequest, { isKYCDataLoading: true, kycResponse: null, kycError: null });
  on(getKYCDetailResponse, ({ response, shouldDisable }) => ({
    isKYCDataLoading: false,
    kycResponse: response,
    disableControls: shouldDisable,
  }));
  on(getKYCDetailError, kycError => ({ isKYCDataLoading: false, kycError }));
  on(getProfileResponseAction, ({ kycDTO }) => ({
    kycResponse: kycDTO,
    disableControls: isLineBarred(kycDTO),
  }));
  on(clearKYCState, initial);
});

const fetchKyc = async (userId: string) => {
  const path = formate(GET_KYC_DETAILS, encodeText(userId));
  const { data } = await httpClient.get<KycRecord>(getAbsoluteApiUrl(MICROSERVICES_ENUM.kyc, path));
  return data;
};

function* getKYCDetailsRequest({ payload }: ReturnType<typeof getKYCDetailRequest>) {
  try {
    const response: KycRecord = yield call(fetchKyc, payload.userId);
    yield put(getKYCDetailResponse({ response, shouldDisable: isLineBarred(response) }));
  } catch {
    // A record without any status: its readers offer nothing and lock nothing.
    yield put(getKYCDetailResponse({ response: {}, shouldDisable: false }));
  }
}

export const getKYCDetailsWatcherSaga = watcher(latest(getKYCDetailRequest, getKYCDetailsRequest));
