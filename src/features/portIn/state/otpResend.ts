import { createAction } from '@reduxjs/toolkit';
import { MNP_RESEND_OTP } from '@/services/endpoints';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { latest, send, watcher, withBody } from '@/services/state/tasks';

// A new code by way of the code service. The screens ask for one by checking the number again.

export const actionMNPOTPRequest = createAction<object>('ACTION_MNP_OTP_REQUEST');
export const actionMNPOTPResponse = createAction<unknown>('ACTION_MNP_OTP_RESPONSE');
export const actionMNPOTPError = createAction<unknown>('ACTION_MNP_OTP_ERROR');
export const actionMNPOTPClearRequest = createAction('ACTION_MNP_OTP_CLEAR_REQUEST');

const initial: { isLoading: boolean; isError: boolean; mnpOTPResendResponse: unknown; error: unknown } = {
  isLoading: false,
  isError: false,
  mnpOTPResendResponse: null,
  error: null,
};

export const mnpOTPResendReducer = slice(initial, on => {
  on(actionMNPOTPRequest, { ...initial, isLoading: true });
  on(actionMNPOTPResponse, mnpOTPResendResponse => ({ ...initial, mnpOTPResendResponse }));
  on(actionMNPOTPError, error => ({ ...initial, isError: true, error }));
  on(actionMNPOTPClearRequest, initial);
});

const generate = async (body: object) => (await gateway.post(at('otp', MNP_RESEND_OTP), body)).data;

export const mnpOTPResendWatcherSaga = watcher(
  latest(
    actionMNPOTPRequest,
    send(generate, actionMNPOTPResponse, withBody(actionMNPOTPError, { error: '' })),
  ),
);
