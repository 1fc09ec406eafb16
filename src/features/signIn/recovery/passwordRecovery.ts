import { createAction } from '@reduxjs/toolkit';
import {
  FORGOT_PASSWORD_API,
  FORGOT_PASSWORD_VERIFY_OTP_API,
  RESET_PASSWORD_API_NEW,
} from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { API_RESPONSE_204 } from '@/services/constants/resultCodes';
import { errorBody, type HttpFailure } from '@/services/gateway/failure';
import { config, httpClient } from '@/services/gateway/httpClient';
import { lastingSlice } from '@/services/state/slice';
import { latest, send, watcher } from '@/services/state/tasks';
import { call, put } from 'redux-saga/effects';

/** The account to which a one-time code has gone. */
export type ForgotPasswordData = {
  emailId?: string;
  phoneNo?: string;
  /** The account's id at the identity server. */
  iamUserId?: string;
  /** The user id. */
  user?: string;
  [field: string]: unknown;
};
type FailedAnswer = { status?: number; data?: any };

// The code is asked for

export const actionForgotPasswordRequest = createAction<{ username: string }>(
  'ACTION_FORGOT_PASSWORD_REQUEST',
);
export const actionForgotPasswordResponse = createAction<ForgotPasswordData>(
  'ACTION_FORGOT_PASSWORD_RESPONSE',
);
export const actionForgotPasswordError = createAction<unknown>('ACTION_FORGOT_PASSWORD_ERROR');
export const actionForgotPasswordClearReducer = createAction('ACTION_FORGOT_PASSWORD_CLEAR_REDUCER');

type ForgotPassword = {
  isLoading: boolean;
  isError: boolean;
  forgotPasswordResponse: ForgotPasswordData | null;
  error: unknown;
};
const forgotPassword: ForgotPassword = {
  isLoading: false,
  isError: false,
  forgotPasswordResponse: null,
  error: null,
};

export const forgotPasswordReducer = lastingSlice(forgotPassword, on => {
  on(actionForgotPasswordRequest, { ...forgotPassword, isLoading: true });
  on(actionForgotPasswordResponse, forgotPasswordResponse => ({ ...forgotPassword, forgotPasswordResponse }));
  on(actionForgotPasswordError, error => ({ ...forgotPassword, isError: true, error }));
  on(actionForgotPasswordClearReducer, forgotPassword);
});

// The code is checked

type Code = { email: string | null; mobileNumber: string | null; otp: string };

export const actionVerifyOTPRequest = createAction<Code>('ACTION_FORGOT_PASSWORD_VERIFY_OTP_REQUEST');
export const actionVerifyOTPResponse = createAction<number>('ACTION_FORGOT_PASSWORD_VERIFY_OTP_RESPONSE');
export const actionVerifyOTPError = createAction<FailedAnswer>('ACTION_FORGOT_PASSWORD_VERIFY_OTP_ERROR');
export const actionVerifyOTPClearReducer = createAction('ACTION_FORGOT_PASSWORD_VERIFY_OTP_CLEAR');

type Verification = {
  isLoading: boolean;
  isError: boolean;
  /** The status of the answer. */
  verifyOTPData: number | null;
  error: FailedAnswer | null;
};
const verification: Verification = { isLoading: false, isError: false, verifyOTPData: null, error: null };

export const forgotPasswordOTPReducer = lastingSlice(verification, on => {
  on(actionVerifyOTPRequest, { ...verification, isLoading: true });
  on(actionVerifyOTPResponse, verifyOTPData => ({ ...verification, verifyOTPData }));
  on(actionVerifyOTPError, error => ({ ...verification, isError: true, error }));
  on(actionVerifyOTPClearReducer, verification);
});

// The new password is set

type NewPassword = {
  iamUserId?: string;
  /** The e-mail address or the number, whichever got the code. */
  username?: string;
  userId?: string;
  otp: string;
  password: string;
};

export const actionResetPasswordRequest = createAction<NewPassword>('ACTION_RESET_PASSWORD_REQUEST');
export const actionResetPasswordResponse = createAction<number>('ACTION_RESET_PASSWORD_RESPONSE');
export const actionResetPasswordError = createAction<FailedAnswer | 'Error'>('ACTION_RESET_PASSWORD_ERROR');
export const actionResetPasswordClearReducer = createAction('ACTION_RESET_PASSWORD_CLEAR_REDUCER');

type Reset = {
  isLoading: boolean;
  isError: boolean;
  /** The status of the answer. */
  resetPasswordResponse: number | null;
  error: FailedAnswer | 'Error' | null;
};
const reset: Reset = { isLoading: false, isError: false, resetPasswordResponse: null, error: null };

export const resetPasswordReducer = lastingSlice(reset, on => {
  on(actionResetPasswordRequest, { ...reset, isLoading: true });
  on(actionResetPasswordResponse, resetPasswordResponse => ({ ...reset, resetPasswordResponse }));
  on(actionResetPasswordError, error => ({ ...reset, isError: true, error }));
  on(actionResetPasswordClearReducer, reset);
});

// The server calls

/** A code is sent only once, and accepted only once: without an answer nobody knows whether that has happened. */
const once = { ...config, shouldReplayUnanswered: false };

const forgotPasswordCall = async ({ username }: { username: string }) => {
  const address = getAbsoluteApiUrl(MICROSERVICES_ENUM.user, FORGOT_PASSWORD_API);
  const { data } = await httpClient.post<ForgotPasswordData>(address, { username }, once);
  return data;
};

const verifyOTPCall = async (code: Code) => {
  const address = getAbsoluteApiUrl(MICROSERVICES_ENUM.otp, FORGOT_PASSWORD_VERIFY_OTP_API);
  const { status } = await httpClient.post(address, code, config);
  return status;
};

const resetPasswordCall = async ({ iamUserId, username, userId, otp, password }: NewPassword) => {
  const path = formate(RESET_PASSWORD_API_NEW, encodeText(iamUserId));
  const { status } = await httpClient.put(
    getAbsoluteApiUrl(MICROSERVICES_ENUM.user, path),
    { type: 'password', temporary: false, value: password, username, otp },
    { ...once, headers: { ...config.headers, 'X-USER-CONTEXT': userId ?? '' } },
  );
  return status;
};

const answerOf = (failure: unknown): FailedAnswer => (failure as HttpFailure).response ?? {};

function* resetPassword({ payload }: { payload: NewPassword }): Generator<any, void, any> {
  try {
    const status = yield call(resetPasswordCall, payload);
    yield put(
      status === API_RESPONSE_204 ? actionResetPasswordResponse(status) : actionResetPasswordError('Error'),
    );
  } catch (failure) {
    yield put(actionResetPasswordError(answerOf(failure)));
  }
}

export const forgotPasswordWatcherSaga = watcher(
  latest(
    actionForgotPasswordRequest,
    send(forgotPasswordCall, actionForgotPasswordResponse, failure =>
      actionForgotPasswordError(errorBody(failure) || { error: '' }),
    ),
  ),
  latest(
    actionVerifyOTPRequest,
    send(verifyOTPCall, actionVerifyOTPResponse, failure => actionVerifyOTPError(answerOf(failure))),
  ),
  latest(actionResetPasswordRequest, resetPassword),
);
