import { createAction } from '@reduxjs/toolkit';
import { getProfileResponseAction } from '@/features/profile/state/profile';
import { GET_KYC_DETAILS, UPDATE_KYC_DOCUMENT } from '@/services/endpoints';
import { isLineBarred } from '@/services/format/records';
import type { Reply } from '@/services/gateway/failure';
import { at, gateway, record } from '@/services/gateway/gateway';
import { getState } from '@/services/state/handle';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withAnswer } from '@/services/state/tasks';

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
type Update = { requestPayload: object };
type Updated = { response: Reply; documentUploaded: boolean };

export const getKYCDetailRequest = createAction<{ userId: string }>('ACTION_GET_KYC_DETAILS_REQUEST');
export const getKYCDetailResponse = createAction<Details>('ACTION_GET_KYC_DETAILS_RESPONSE');
export const getKYCDetailError = createAction<unknown>('ACTION_GET_KYC_DETAILS_ERROR');
export const updateKYCDetailRequest = createAction<Update>('ACTION_UPDATE_KYC_DOCUMENT_REQUEST');
const updateKYCDetailResponse = createAction<Updated>('ACTION_UPDATE_KYC_DOCUMENT_RESPONSE');
const updateKYCDetailError = createAction<unknown>('ACTION_UPDATE_KYC_DOCUMENT_ERROR');
export const clearKYCState = createAction('ACTION_KYC_CLEAR_STATE');

type Kyc = {
  isKYCDataLoading: boolean;
  kycResponse: KycRecord | null | undefined;
  kycError: unknown;
  /** The line is barred: most controls are locked. Absent until the first record. */
  disableControls?: boolean;
  isKYCDocumentSubmitting: boolean;
  kycDocumentUploadResponse: Reply | null;
  kycDocumentUploadError: unknown;
  kycDocumentUploaded: boolean;
};

const initial: Kyc = {
  isKYCDataLoading: false,
  kycResponse: null,
  kycError: null,
  disableControls: undefined,
  isKYCDocumentSubmitting: false,
  kycDocumentUploadResponse: null,
  kycDocumentUploadError: null,
  kycDocumentUploaded: false,
};

const noRecord = { kycResponse: null, kycError: null };
const noUpdate = { isKYCDocumentSubmitting: false, isKYCDataLoading: false, kycDocumentUploaded: false };

export const kycReducer = slice(initial, on => {
  on(getKYCDetailRequest, { ...noRecord, isKYCDataLoading: true, kycDocumentUploadError: null });
  on(getKYCDetailResponse, ({ response, shouldDisable }) => ({
    isKYCDataLoading: false,
    kycResponse: response,
    disableControls: shouldDisable,
  }));
  on(getKYCDetailError, kycError => ({ isKYCDataLoading: false, kycError }));
  on(updateKYCDetailRequest, { ...noRecord, ...noUpdate, isKYCDocumentSubmitting: true });
  on(updateKYCDetailResponse, ({ response, documentUploaded }) => ({
    ...noUpdate,
    kycDocumentUploadResponse: response,
    kycDocumentUploaded: documentUploaded,
  }));
  on(updateKYCDetailError, kycDocumentUploadError => ({ ...noUpdate, kycDocumentUploadError }));
  on(getProfileResponseAction, ({ kycDTO }) => ({
    kycResponse: kycDTO,
    disableControls: isLineBarred(kycDTO),
  }));
  on(clearKYCState, initial);
});

const getKYCDetail = async ({ userId }: { userId: string }): Promise<Details> => {
  const response = await record<KycRecord>(gateway.get(at('kyc', GET_KYC_DETAILS, userId)));
  return { response, shouldDisable: isLineBarred(response) };
};

// A failed call is a record without any status. It neither bars a line nor opens a barred one.
const withoutStatus = () =>
  getKYCDetailResponse({ response: {}, shouldDisable: getState().kycReducer.disableControls ?? false });

const updateKYCDocument = async ({ requestPayload }: Update): Promise<Updated> => ({
  response: await gateway.put(at('kyc', UPDATE_KYC_DOCUMENT), requestPayload, { status: 200 }),
  documentUploaded: true,
});

export const getKYCDetailsWatcherSaga = watcher(
  latest(getKYCDetailRequest, send(getKYCDetail, getKYCDetailResponse, withoutStatus)),
  latest(
    updateKYCDetailRequest,
    send(updateKYCDocument, updateKYCDetailResponse, withAnswer(updateKYCDetailError)),
  ),
);

export const readKycDetails = asking(getKYCDetailRequest, getKYCDetailResponse, getKYCDetailError);
