import { createAction } from '@reduxjs/toolkit';
import { MNP_ACTIVATION } from '@/services/endpoints';
import type { NO_ANSWER, Reply } from '@/services/gateway/failure';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, lasting, send, watcher, withAnswer } from '@/services/state/tasks';

type Proof = { mobileNumber: string; otp: string; sentSMS: true; template: 'MNPPORT' };
/** A rejection comes with status 200 too: `txt` then holds Kivo's reasons, joined by "||". */
type Verdict = Reply<{ txt?: string | number | null; customerType?: string } | null>;
type Failure = Reply | typeof NO_ANSWER;

export const mnpActivationRequest = createAction<Proof>('ACTION_MNP_ACTIVATION_REQUEST');
const mnpActivationResponse = createAction<Verdict>('ACTION_MNP_ACTIVATION_RESPONSE');
const mnpActivationError = createAction<Failure>('ACTION_MNP_ACTIVATION_ERROR');
export const mnpActivationClearRequest = createAction('ACTION_MNP_ACTIVATION_CLEAR_REQUEST');

const initial: { isFetching: boolean; isError: boolean; response: Verdict | null; error: Failure | null } = {
  isFetching: false,
  isError: false,
  response: null,
  error: null,
};

export const mnpActivationReducer = slice(initial, on => {
  on(mnpActivationRequest, { isFetching: true, error: null });
  on(mnpActivationResponse, response => ({ isFetching: false, response }));
  on(mnpActivationError, error => ({ isFetching: false, isError: true, error }));
  on(mnpActivationClearRequest, { response: null, error: null });
});

const validate = (proof: Proof) => gateway.post(at('mnp', MNP_ACTIVATION), proof) as Promise<Verdict>;

export const mnpActivationSaga = watcher(
  lasting.latest(mnpActivationRequest, send(validate, mnpActivationResponse, withAnswer(mnpActivationError))),
);

/** Sends the one-time code back, and hears whether Kivo lets the number go. */
export const activateNumber = asking(mnpActivationRequest, mnpActivationResponse, mnpActivationError);
