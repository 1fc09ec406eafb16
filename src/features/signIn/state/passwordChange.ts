import { createAction } from '@reduxjs/toolkit';
import { API_RESPONSE_204, PASSWORD_INCORRECT } from '@/services/constants/resultCodes';
import { CHANGE_PASSWORD, CHANGE_PASSWORD_API_NEW } from '@/services/endpoints';
import { type HttpFailure, type Reply, unwanted } from '@/services/gateway/failure';
import { at, gateway } from '@/services/gateway/gateway';
import { formConfig, httpClient as identityServer } from '@/services/identity/httpClient';
import { generateNewToken, getToken } from '@/services/identity/tokens';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';

export type PasswordForm = { oldPwd: string; newPwd: string; confirmPwd: string };
type Answer = { status: number; data?: unknown };
type ChangePasswordError = { message?: string; status?: number; data?: unknown; response?: Reply };

/** Takes the form of the app, or a user id: then the user gets an e-mail with a link. */
export const changePassword = createAction<PasswordForm | string>('ACTION_CHANGE_PASSWORD_REQUEST');
const changePasswordResponse = createAction<Answer>('ACTION_CHANGE_PASSWORD_RESPONSE');
const changePasswordError = createAction<ChangePasswordError>('ACTION_CHANGE_PASSWORD_ERROR');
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
  if (response?.status !== 400) return failure;
  const message = response.data?.errorMessage ?? '';
  return unwanted(message === WRONG_PASSWORD ? PASSWORD_INCORRECT : message, response);
};

const postPasswords = async ({ oldPwd, newPwd, confirmPwd }: PasswordForm) => {
  const headers = { Authorization: `Bearer ${await getToken()}`, 'Content-Type': 'application/json' };
  const passwords = { currentPassword: oldPwd, newPassword: newPwd, confirmation: confirmPwd };
  return identityServer.post(CHANGE_PASSWORD, passwords, { headers });
};

const changePasswordRequest = (form: PasswordForm) =>
  postPasswords(form)
    // Unlike the gateway's client, this one does not renew a token that has run out.
    .catch(async (failure: HttpFailure) => {
      if (failure.response?.status !== 401) throw failure;
      await generateNewToken();
      return postPasswords(form);
    })
    .catch(failure => {
      throw meaningOf(failure);
    });

// The service takes this list only under the header of a form.
const changePasswordCall = (userId: string) =>
  gateway.put(at('user', CHANGE_PASSWORD_API_NEW, userId), ['UPDATE_PASSWORD'], formConfig).catch(failure => {
    throw (failure as HttpFailure).response ?? {};
  });

const change = async (wish: PasswordForm | string): Promise<Answer> => {
  const { status, data } = await (typeof wish === 'string'
    ? changePasswordCall(wish)
    : changePasswordRequest(wish));
  if (status !== API_RESPONSE_204) throw { status, data };
  return { status, data };
};

export const changePasswordWatcherSaga = watcher(
  latest(changePassword, send(change, changePasswordResponse, withFailure(changePasswordError))),
);

export const askToChangePassword = asking(changePassword, changePasswordResponse, changePasswordError);
