import { createAction } from '@reduxjs/toolkit';
import {
  EMAIL_SETTINGS_EMAIL_OTP,
  EMAIL_SETTINGS_MOBILE_OTP,
  EMAIL_SETTINGS_UPDATE_EMAIL,
} from '@/services/endpoints';
import { type HttpFailure, isRefusal } from '@/services/gateway/failure';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher } from '@/services/state/tasks';

type Text = string | undefined;

/** The user id is the profile's `user`. */
export type EmailChangeRecord = {
  emailOtp: string;
  msisdn: Text;
  newEmail: string;
  oldEmail: Text;
  userId: Text;
};
type EmailOtpRequestList = [
  msisdn: Text,
  email: string,
  smsOtp: string,
  template: 'ChangeEmail',
  userId: Text,
];

export const actionChangeEmailMobileOtpRequest = createAction<string>(
  'ACTION_CHANGE_EMAIL_MOBILE_OTP_REQUEST',
);
const smsCodeResponse = createAction<true>('ACTION_CHANGE_EMAIL_MOBILE_OTP_RESPONSE');
const smsCodeError = createAction<object>('ACTION_CHANGE_EMAIL_MOBILE_OTP_ERROR');
export const actionChangeEmailMobileOtpRequestClear = createAction('ACTION_CHANGE_EMAIL_MOBILE_OTP_CLEAR');

export const actionChangeEmailEmailOtpRequest = createAction<EmailOtpRequestList>(
  'ACTION_CHANGE_EMAIL_EMAIL_OTP_REQUEST',
);
const emailCodeResponse = createAction<true>('ACTION_CHANGE_EMAIL_EMAIL_OTP_RESPONSE');
const emailCodeError = createAction<object>('ACTION_CHANGE_EMAIL_EMAIL_OTP_ERROR');
export const actionChangeEmailEmailOtpRequestClear = createAction('ACTION_CHANGE_EMAIL_EMAIL_OTP_CLEAR');

export const actionChangeEmailRequest = createAction<EmailChangeRecord>('ACTION_CHANGE_EMAIL_REQUEST');
const changeResponse = createAction<'success'>('ACTION_CHANGE_EMAIL_RESPONSE');
const changeError = createAction<object>('ACTION_CHANGE_EMAIL_ERROR');
/** Empties the whole slice. */
export const actionChangeEmailRequestClear = createAction('ACTION_CHANGE_EMAIL_CLEAR');

const noSmsCode = {
  isFetchingChangeEmailMobileOtpRequest: false,
  isChangeEmailMobileOtpRequestResponse: null as true | null,
  isChangeEmailMobileOtpRequestError: null as object | null,
};
const noEmailCode = {
  isFetchingChangeEmailEmailOtpRequest: false,
  isChangeEmailEmailOtpRequestResponse: null as true | null,
  isChangeEmailEmailOtpRequestError: null as object | null,
};
const noChange = {
  isFetchingChangeEmailRequest: false,
  isChangeEmailRequestResponse: null as 'success' | null,
  isChangeEmailRequestError: null as object | null,
};
const initial = { ...noSmsCode, ...noEmailCode, ...noChange };

/** A code by SMS, against it a code to the new address, and against that one the change. */
export const changeEmailReducer = slice(initial, on => {
  on(actionChangeEmailMobileOtpRequest, { ...noSmsCode, isFetchingChangeEmailMobileOtpRequest: true });
  on(smsCodeResponse, { ...noSmsCode, isChangeEmailMobileOtpRequestResponse: true });
  on(smsCodeError, error => ({ ...noSmsCode, isChangeEmailMobileOtpRequestError: error }));
  on(actionChangeEmailMobileOtpRequestClear, noSmsCode);

  on(actionChangeEmailEmailOtpRequest, { ...noEmailCode, isFetchingChangeEmailEmailOtpRequest: true });
  on(emailCodeResponse, { ...noEmailCode, isChangeEmailEmailOtpRequestResponse: true });
  on(emailCodeError, error => ({ ...noEmailCode, isChangeEmailEmailOtpRequestError: error }));
  on(actionChangeEmailEmailOtpRequestClear, noEmailCode);

  on(actionChangeEmailRequest, { ...noChange, isFetchingChangeEmailRequest: true });
  on(changeResponse, { ...noChange, isChangeEmailRequestResponse: 'success' });
  on(changeError, error => ({ ...noChange, isChangeEmailRequestError: error }));
  on(actionChangeEmailRequestClear, initial);
});

const only200 = { status: 200 };

const sendSmsCode = (msisdn: string) =>
  gateway.post(at('user', EMAIL_SETTINGS_MOBILE_OTP, msisdn), undefined, only200);
const sendEmailCode = (values: EmailOtpRequestList) =>
  gateway.post(at('user', EMAIL_SETTINGS_EMAIL_OTP, ...values), undefined, only200);
const sendChange = (change: EmailChangeRecord) =>
  gateway.put(at('user', EMAIL_SETTINGS_UPDATE_EMAIL), change, only200);

/** Only a refusal counts, with or without a body. The page of a server that is away says nothing of the code. */
const withBodyOrEmpty = (error: typeof changeError) => (failure: unknown) => {
  const { response } = failure as HttpFailure;
  return error((isRefusal(response) && (response?.data || response)) || {});
};

export const isCodeRefused = (error: unknown) => Object.keys(error ?? {}).length > 0;

export const changeEmailWatcherSaga = watcher(
  latest(
    actionChangeEmailMobileOtpRequest,
    send(sendSmsCode, () => smsCodeResponse(true), withBodyOrEmpty(smsCodeError)),
  ),
  latest(
    actionChangeEmailEmailOtpRequest,
    send(sendEmailCode, () => emailCodeResponse(true), withBodyOrEmpty(emailCodeError)),
  ),
  latest(
    actionChangeEmailRequest,
    send(sendChange, () => changeResponse('success'), withBodyOrEmpty(changeError)),
  ),
);

export const askForSmsCode = asking(actionChangeEmailMobileOtpRequest, smsCodeResponse, smsCodeError);
export const askForEmailCode = asking(actionChangeEmailEmailOtpRequest, emailCodeResponse, emailCodeError);
export const askToChangeEmail = asking(actionChangeEmailRequest, changeResponse, changeError);
