import { clearCugStore } from '@/features/lineServices/friendsAndFamily';
import { deleteUserPromoCodeStatus } from '@/features/rewards/inviteFriends';
import { LoginApiErrorCode, loginAPIErrorDescription } from '@/services/constants/resultCodes';
import { LOGIN_API, LOGIN_STATUS_API, LOGOUT_API, USER_CLIENT } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { errorBody } from '@/services/gateway/failure';
import { httpClient } from '@/services/gateway/httpClient';
import { formConfig, httpClient as identityServer } from '@/services/identity/httpClient';
import {
  getAppAuthToken,
  getRefreshToken,
  removeAuthenticationTokens,
  setRefreshToken,
  setToken,
} from '@/services/identity/tokens';
import { lasting, latest, watcher } from '@/services/state/tasks';
import { AppStorage } from '@/services/storage/AppStorage';
import { actionSignOut } from '@/services/state/signOut';
import { call, delay, put } from 'redux-saga/effects';
import {
  actionSignOutRequest,
  keycloakLoadingFinish,
  keycloakLoadingStart,
  keycloakRetryError,
  requestUserLogin,
  type SignInRequest,
  type TokenResponse,
  userLoginError,
  userLoginSuccess,
} from './auth';
import { actionSocialReducerClear } from './social';

type LoginStatus = { disabled?: boolean; numFailures?: number };

const loginStatusRequest = async ({ username }: SignInRequest) => {
  const path = formate(LOGIN_STATUS_API, encodeText(username));
  const { data } = await httpClient.get<LoginStatus>(getAbsoluteApiUrl(MICROSERVICES_ENUM.user, path));
  return data;
};

const loginCall = async ({ username, password }: SignInRequest) => {
  const grant = {
    client_id: USER_CLIENT,
    grant_type: 'password',
    username,
    password,
    scope: 'offline_access',
  };
  const { data } = await identityServer.post<TokenResponse>(LOGIN_API, grant, formConfig);
  return data;
};

const logoutCall = async () => {
  const refresh_token = await getRefreshToken();
  return identityServer.post(LOGOUT_API, { client_id: USER_CLIENT, refresh_token }, formConfig);
};

const failedWith = (code: keyof typeof LoginApiErrorCode) =>
  userLoginError({ error: LoginApiErrorCode[code], error_description: loginAPIErrorDescription[code] });

/** The server's own words, where it said any. */
const failedByServer = (failure: unknown) =>
  userLoginError(errorBody(failure) || failedWith('APP_LOGIN_STATUS_UNKNOWN_ERROR').payload);

// The identity server locks an account at the fifth failure. It counts them, not the app.
const FAILURES_BEFORE_THE_LAST = 4;

const meaningOf = (failure: unknown, numFailures?: number) => {
  const body = errorBody(failure);
  if (body && numFailures === FAILURES_BEFORE_THE_LAST) {
    return failedWith('APP_LOGIN_STATUS_MAX_NUMBER_OF_FAILURES');
  }
  const isDisabled =
    body?.error === LoginApiErrorCode.INVALID_GRANT &&
    body.error_description === loginAPIErrorDescription.APP_LOGIN_ERROR_ACCOUNT_DISABLED;
  return isDisabled ? failedWith('APP_LOGIN_STATUS_USER_DISABLED') : failedByServer(failure);
};

const ATTEMPTS = 5;
const PAUSE = 2000;

/** A new account may reach the identity server a little later than the app. */
function* signInNewcomer(request: SignInRequest): Generator<any, TokenResponse | undefined, any> {
  yield put(keycloakLoadingStart());
  for (let attempt = 1; attempt <= ATTEMPTS; attempt += 1) {
    let hasFailed = false;
    try {
      const answer = yield call(loginCall, request);
      if (answer?.access_token) return answer;
    } catch {
      hasFailed = true;
      yield put(keycloakRetryError(true));
    }
    if (attempt < ATTEMPTS || !hasFailed) yield delay(PAUSE);
    else yield put(keycloakRetryError(false));
  }
}

function* requestLogin({ payload }: { payload: SignInRequest }): Generator<any, void, any> {
  let status: LoginStatus;
  try {
    status = yield call(loginStatusRequest, payload);
  } catch (failure) {
    yield put(failedByServer(failure));
    return;
  }
  if (!status) return yield put(failedWith('APP_LOGIN_STATUS_NO_RESPONSE'));
  if (status.disabled) return yield put(failedWith('APP_LOGIN_STATUS_USER_DISABLED'));

  try {
    const answer: TokenResponse | undefined = payload.isAccountCreation
      ? yield* signInNewcomer(payload)
      : yield call(loginCall, payload);
    if (!answer?.access_token) return yield put(failedWith('APP_LOGIN_NO_RESPONSE'));
    setToken(answer.access_token);
    setRefreshToken(answer.refresh_token);
    yield put(userLoginSuccess(answer));
  } catch (failure) {
    yield put(meaningOf(failure, status.numFailures));
  } finally {
    yield put(keycloakLoadingFinish());
  }
}

const GUEST_TOKEN_ATTEMPTS = 12;

const getGuestTokens = async () => {
  for (let attempt = 0; attempt < GUEST_TOKEN_ATTEMPTS; attempt += 1) {
    if (await getAppAuthToken().catch(() => false)) return;
  }
  removeAuthenticationTokens();
};

/** Whatever the servers say, the user is signed out on this device. */
function* logoutRequest() {
  AppStorage.setIsSocialLogin(false);
  AppStorage.clearDeliveryCreatedFlag();
  AppStorage.clearStoreId().catch(() => {});
  yield put(clearCugStore());

  let isRevoked = true;
  try {
    yield call(logoutCall);
  } catch {
    isRevoked = false;
  }
  yield call(getGuestTokens);
  if (isRevoked) yield put(deleteUserPromoCodeStatus());
  yield put(actionSignOut());
  yield put(actionSocialReducerClear());
}

export const loginWatcherSaga = watcher(
  latest(requestUserLogin, requestLogin),
  lasting.latest(actionSignOutRequest, logoutRequest),
);
