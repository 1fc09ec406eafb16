import { createAction } from '@reduxjs/toolkit';
import { API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import { ICCID_VALIDATION, UPDATE_CCID } from '@/services/endpoints';
import { type HttpFailure, unwanted } from '@/services/gateway/failure';
import { at, gateway, record } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';

/** The server's reason, or `isUnchecked` when it has not judged the SIM at all. */
export type SimRefusal = { status?: string; isUnchecked?: boolean };

/** What the inventory knows of a SIM from a store. */
type StoreSimRecord = {
  error?: boolean;
  errorResponse?: SimRefusal | null;
  /** The journey that it allows. */
  requestType?: string;
  /** "ESIM" for an eSIM. */
  vendorRef?: string | null;
};

export const getICCIDValidationRequest = createAction<{ iccid: string }>('ACTION_ICCID_VALIDATION_REQUEST');
export const getICCIDValidationResponse = createAction<StoreSimRecord>('ACTION_ICCID_VALIDATION_RESPONSE');
export const getICCIDValidationError = createAction<SimRefusal>('ACTION_ICCID_VALIDATION_ERROR');
export const clearICCIDState = createAction('ACTION_ICCID_VALIDATION_CLEAR_STATE');

type Validation = {
  isValidating: boolean | null;
  isResponse: StoreSimRecord | null;
  isError: boolean | null;
  error: SimRefusal | null;
};

const validation: Validation = { isValidating: null, isResponse: null, isError: null, error: null };

export const iccidValidationReducer = slice(validation, on => {
  on(getICCIDValidationRequest, { isValidating: true, isError: false });
  on(getICCIDValidationResponse, isResponse => ({ isValidating: false, isResponse, isError: false }));
  on(getICCIDValidationError, error => ({ isValidating: false, isError: true, error }));
  on(clearICCIDState, validation);
});

// A SIM that cannot be used comes back with status 200 too.
const validateICCID = async ({ iccid }: { iccid: string }) => {
  const status = API_RESPONSE_SUCCESS;
  const sim = await record<StoreSimRecord>(gateway.get(at('inventory', ICCID_VALIDATION, iccid), { status }));
  if (sim.error) throw unwanted('A refused SIM', { status, data: sim });
  return sim;
};

const refusalOf = (failure: unknown) => {
  const { status = 0, data } = (failure as HttpFailure).response ?? {};
  const isRefused = data?.error === true || status === 400 || status === 404;
  return getICCIDValidationError(isRefused ? (data?.errorResponse ?? {}) : { isUnchecked: true });
};

export const validateICCIDWatcherSaga = watcher(
  latest(getICCIDValidationRequest, send(validateICCID, getICCIDValidationResponse, refusalOf)),
);

export const checkStoreSim = asking(
  getICCIDValidationRequest,
  getICCIDValidationResponse,
  getICCIDValidationError,
);

type Allotment = { iccid: string; msisdn: string; externalId: string };

export const actionUpdateCCIDRequest = createAction<Allotment>('ACTION_UPDATE_SIM_CCID_REQUEST');
export const actionUpdateCCIDResponse = createAction<unknown>('ACTION_UPDATE_SIM_CCID_RESPONSE');
export const actionUpdateCCIDError = createAction<unknown>('ACTION_UPDATE_SIM_CCID_ERROR');
export const actionUpdateCCIDClear = createAction('ACTION_UPDATE_SIM_CCID_CLEAR');

const allotment = { isFetching: false, response: null as unknown, error: null as unknown };

/** Marks a SIM as given to a number. No screen asks for it. */
export const updateCCIDReducer = slice(allotment, on => {
  on(actionUpdateCCIDRequest, { ...allotment, isFetching: true });
  on(actionUpdateCCIDResponse, response => ({ isFetching: false, response }));
  on(actionUpdateCCIDError, error => ({ isFetching: false, error }));
  on(actionUpdateCCIDClear, allotment);
});

const updateCCID = async ({ iccid, externalId, msisdn }: Allotment) =>
  (await gateway.put(at('inventory', UPDATE_CCID, iccid), { externalId, msisdn, state: 'ALLOTTED' })).data;

export const updateCCIDWatcherSaga = watcher(
  latest(
    actionUpdateCCIDRequest,
    send(updateCCID, actionUpdateCCIDResponse, withFailure(actionUpdateCCIDError)),
  ),
);
