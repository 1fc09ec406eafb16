import { createAction } from '@reduxjs/toolkit';
import { getProfileResponseAction } from '@/features/profile/profile';
import { GET_KYC_DETAILS } from '@/services/endpoints';
import { isLineBarred } from '@/services/format/records';
import { at, gateway, record } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher } from '@/services/state/tasks';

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

const fetchKyc = async ({ userId }: { userId: string }): Promise<Details> => {
  const response = await record<KycRecord>(gateway.get(at('kyc', GET_KYC_DETAILS, userId)));
  return { response, shouldDisable: isLineBarred(response) };
};

// A record without any status: its readers offer nothing and lock nothing.
const noRecord = () => getKYCDetailResponse({ response: {}, shouldDisable: false });

export const getKYCDetailsWatcherSaga = watcher(
  latest(getKYCDetailRequest, send(fetchKyc, getKYCDetailResponse, noRecord)),
);

export const readKycDetails = asking(getKYCDetailRequest, getKYCDetailResponse, getKYCDetailError);
