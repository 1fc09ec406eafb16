import { createAction } from '@reduxjs/toolkit';
import { API_RESPONSE_204, PASSWORD_INCORRECT } from '@/services/constants/resultCodes';
import { CHANGE_PASSWORD, CHANGE_PASSWORD_API_NEW } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { type HttpFailure, namedFailure } from '@/services/gateway/failure';
import { httpClient } from '@/services/gateway/httpClient';
import { httpClient as identityServer } from '@/services/identity/httpClient';
import { getAppAuthToken, getToken } from '@/services/identity/tokens';
import { slice } from '@/services/state/slice';
import { latest, watcher } from '@/services/state/tasks';
import { call, put } from 'redux-saga/effects';

export type PasswordForm = { oldPwd: string; newPwd: string; confirmPwd: string };
type Answer = { status: number; data?: unknown };
export type ChangePasswordError = { message?: string; status?: number; data?: unknown };

/** Takes the form of the app, or a user id: then the user gets an e-mail with a link. */
export const changePassword = createAction<PasswordForm | string>('ACTION_CHANGE_PASSWORD_REQUEST');
export const changePasswordResponse = createAction<Answer>('ACTION_CHANGE_PASSWORD_RESPONSE');
export const changePasswordError = createAction<ChangePasswordError>('ACTION_CHANGE_PASSWORD_ERROR');
export const clearChangePasswordData = createAction('ACTION_CHANGE_PASSWORD_CLEAR_DARA');

type ChangePassword = { isFetching: boolean; response: Answer | null; error: ChangePasswordError | null };
const initial: ChangePassword = { isFetching: false, response: null, error: null };

export const changePasswordReducer = slice(initial, on => {
  on(changePassword, { isFetching: true, error: null });
  on(changePasswordResponse, response => ({ isFetching: false, response }));
  on(changePasswordError, error => ({ isFetching: false, error }));
  on(clearChangePasswordData, initial);
});

const WRONG_PASSWORD = 'invalidPasswordExistingMessage';

const meaningOf = (failure: unknown) => {
  const { response } = failure as HttpFailure;
  if (response?.status !== 400) return namedFailure(failure);
  const message = response.data?.errorMessage ?? '';
  return new Error(message === WRONG_PASSWORD ? PASSWORD_INCORRECT : message);
};

const changePasswordRequest = async ({ oldPwd, newPwd, confirmPwd }: PasswordForm) => {
  const headers = { Authorization: `Bearer ${await getToken()}`, 'Content-Type': 'application/json' };
  const passwords = { currentPassword: oldPwd, newPassword: newPwd, confirmation: confirmPwd };
  const answer = await identityServer.post(CHANGE_PASSWORD, passwords, { headers }).catch(failure => {
    throw meaningOf(failure);
  });
  // The password is changed, whatever becomes of the guest's token. The sign-out that follows asks for one again.
  // After any other answer the subscriber stays signed in, and keeps the token.
  if (answer.status === API_RESPONSE_204) await getAppAuthToken().catch(() => false);
  return answer;
};

const changePasswordCall = async (userId: string) => {
  const path = formate(CHANGE_PASSWORD_API_NEW, encodeText(userId));
  try {
    return await httpClient.put(getAbsoluteApiUrl(MICROSERVICES_ENUM.user, path), ['UPDATE_PASSWORD']);
  } catch (failure) {
    throw (failure as HttpFailure).response ?? {};
  }
};

function* change({ payload }: { payload: PasswordForm | string }): Generator<any, void, any> {
  try {
    const { status, data }: Answer =
      typeof payload === 'string'
        ? yield call(changePasswordCall, payload)
        : yield call(changePasswordRequest, payload);
    const result = status === API_RESPONSE_204 ? changePasswordResponse : changePasswordError;
    yield put(result({ status, data }));
  } catch (failure) {
    yield put(changePasswordError(failure as ChangePasswordError));
  }
}

export const changePasswordWatcherSaga = watcher(latest(changePassword, change));
