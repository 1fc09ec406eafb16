import { createAction } from '@reduxjs/toolkit';
import { API_RESPONSE_204 } from '@/services/constants/resultCodes';
import {
  FORGOT_PASSWORD_API,
  FORGOT_PASSWORD_VERIFY_OTP_API,
  RESET_PASSWORD_API_NEW,
} from '@/services/endpoints';
import { type HttpFailure, isRefusal } from '@/services/gateway/failure';
import { at, gateway, record } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher } from '@/services/state/tasks';
import { SERVER_FAILURE } from './auth';

/** The account to which a one-time code has gone. */
export type ForgotPasswordData = {
  emailId?: string;
  phoneNo?: string;
  /** The account's id at the identity server. */
  iamUserId?: string;
  /** The user id. */
  user?: string;
};
export type FailedAnswer = { status?: number; data?: any };

// The code is asked for

export const actionForgotPasswordRequest = createAction<{ username: string }>(
  'ACTION_FORGOT_PASSWORD_REQUEST',
);
export const actionForgotPasswordResponse = createAction<ForgotPasswordData>(
  'ACTION_FORGOT_PASSWORD_RESPONSE',
);
export const actionForgotPasswordError = createAction<{ error?: string }>('ACTION_FORGOT_PASSWORD_ERROR');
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

export const forgotPasswordReducer = slice(forgotPassword, on => {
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

export const forgotPasswordOTPReducer = slice(verification, on => {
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

export const resetPasswordReducer = slice(reset, on => {
  on(actionResetPasswordRequest, { ...reset, isLoading: true });
  on(actionResetPasswordResponse, resetPasswordResponse => ({ ...reset, resetPasswordResponse }));
  on(actionResetPasswordError, error => ({ ...reset, isError: true, error }));
  on(actionResetPasswordClearReducer, reset);
});

// The server calls

const forgotPasswordCall = (account: { username: string }) =>
  record<ForgotPasswordData>(gateway.post(at('user', FORGOT_PASSWORD_API), account), 'iamUserId');

const verifyOTPCall = async (code: Code) =>
  (await gateway.post(at('otp', FORGOT_PASSWORD_VERIFY_OTP_API), code)).status;

const resetPasswordCall = async ({ iamUserId, username, userId, otp, password }: NewPassword) => {
  const { status } = await gateway.put(
    at('user', RESET_PASSWORD_API_NEW, iamUserId),
    { type: 'password', temporary: false, value: password, username, otp },
    { status: API_RESPONSE_204, headers: { 'X-USER-CONTEXT': userId ?? '' } },
  );
  return status;
};

const answerOf = (failure: unknown): FailedAnswer => (failure as HttpFailure).response ?? {};

/** Only a refusal says anything about the account. */
const codeNotSent = (failure: unknown) => {
  const answer = answerOf(failure);
  return actionForgotPasswordError(
    isRefusal(answer) ? answer.data || { error: '' } : { error: SERVER_FAILURE },
  );
};

const codeNotAccepted = (failure: unknown) => actionVerifyOTPError(answerOf(failure));

const notReset = (failure: unknown) => {
  const answer = answerOf(failure);
  return actionResetPasswordError(answer.status && answer.status < 300 ? 'Error' : answer);
};

export const forgotPasswordWatcherSaga = watcher(
  latest(actionForgotPasswordRequest, send(forgotPasswordCall, actionForgotPasswordResponse, codeNotSent)),
  latest(actionVerifyOTPRequest, send(verifyOTPCall, actionVerifyOTPResponse, codeNotAccepted)),
  latest(actionResetPasswordRequest, send(resetPasswordCall, actionResetPasswordResponse, notReset)),
);

export const askForRecoveryCode = asking(
  actionForgotPasswordRequest,
  actionForgotPasswordResponse,
  actionForgotPasswordError,
);
export const verifyCode = asking(actionVerifyOTPRequest, actionVerifyOTPResponse, actionVerifyOTPError);
export const resetPassword = asking(
  actionResetPasswordRequest,
  actionResetPasswordResponse,
  actionResetPasswordError,
);
