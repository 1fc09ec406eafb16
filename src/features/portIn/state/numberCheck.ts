import { createAction } from '@reduxjs/toolkit';
import { MNPVALIDATOR } from '@/services/endpoints';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withBody } from '@/services/state/tasks';

/** Ten digits, and the device's unique id. */
type NumberCheck = { msisdn: string; appId: string };
/** "INVALID_SUBSCRIBER", "INVALID_MSISDN_NUMBER" or another reason. Nothing when no answer came. */
export type NumberCheckError = { status?: string } | undefined;

export const mnpValidationRequest = createAction<NumberCheck>('ACTION_MNPVALIDATION_REQUEST');
const mnpValidationResponse = createAction<unknown>('ACTION_MNPVALIDATION_RESPONSE');
const mnpValidationError = createAction<NumberCheckError>('ACTION_MNPVALIDATION_ERROR');
export const mnpValidationClearRequest = createAction('ACTION_MNPVALIDATION_CLEAR_REQUEST');

const initial: { isFetching: boolean; isError: boolean; mnpValidationResponse: unknown; error: unknown } = {
  isFetching: false,
  isError: false,
  mnpValidationResponse: null,
  error: null,
};

/** Whether a Kivo number can be moved over. */
export const mnpValidationReducer = slice(initial, on => {
  on(mnpValidationRequest, { isFetching: true, error: null });
  on(mnpValidationResponse, answer => ({ isFetching: false, mnpValidationResponse: answer }));
  on(mnpValidationError, error => ({ isFetching: false, isError: true, error }));
  on(mnpValidationClearRequest, { mnpValidationResponse: null, error: null });
});

// Sent again, it would bring a second code.
const validateSubscriber = async ({ msisdn, appId }: NumberCheck) =>
  (await gateway.get(at('mnp', MNPVALIDATOR, msisdn, appId), { shouldReplayUnanswered: false })).data;

export const mnpValidationWatcherSaga = watcher(
  latest(mnpValidationRequest, send(validateSubscriber, mnpValidationResponse, withBody(mnpValidationError))),
);

/** Checks a number with the network, which then sends a one-time code to it. */
export const checkNumber = asking(mnpValidationRequest, mnpValidationResponse, mnpValidationError);
