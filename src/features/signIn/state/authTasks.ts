import { call, delay, put, race } from 'redux-saga/effects';
import { deleteUserPromoCodeStatus } from '@/features/rewards/state/inviteFriends';
import { forgetUser } from '@/features/session/state/forgetUser';
import { LoginApiErrorCode, loginAPIErrorDescription } from '@/services/constants/resultCodes';
import { LOGIN_API, LOGIN_STATUS_API, LOGOUT_API, USER_CLIENT } from '@/services/endpoints';
import { type HttpFailure, unwanted } from '@/services/gateway/failure';
import { at, gateway, record, withNumbers } from '@/services/gateway/gateway';
import { formConfig, httpClient as identityServer } from '@/services/identity/httpClient';
import { getAppAuthToken, getRefreshToken, rememberHolder, setUserTokens } from '@/services/identity/tokens';
import { getState } from '@/services/state/handle';
import { NAVIGATION_LOGGED_IN_STATE } from '@/services/state/shell';
import { lasting, latest, watcher } from '@/services/state/tasks';
import {
  actionSignOutRequest,
  keycloakLoadingFinish,
  keycloakLoadingStart,
  keycloakRetryError,
  requestUserLogin,
  SERVER_FAILURE,
  type SignInError,
  type SignInRequest,
  type TokenResponse,
  userLoginError,
  userLoginSuccess,
} from './auth';

type LoginStatus = { disabled?: boolean; numFailures?: number };

const loginStatusRequest = async ({ username }: SignInRequest) =>
  withNumbers(await record<LoginStatus>(gateway.get(at('user', LOGIN_STATUS_API, username))), 'numFailures');

/** The password grant. It stores nothing, so it also serves to check a password. No token is a failure. */
export const loginCall = async ({ username, password }: SignInRequest) => {
  const grant = {
    client_id: USER_CLIENT,
    grant_type: 'password',
    username,
    password,
    scope: 'offline_access',
  };
  const { status, data } = await identityServer.post<TokenResponse>(LOGIN_API, grant, formConfig);
  if (!data?.access_token) throw unwanted('No token', { status, data: undefined });
  return data;
};

export const logoutCall = async () => {
  const refresh_token = await getRefreshToken();
  return identityServer.post(LOGOUT_API, { client_id: USER_CLIENT, refresh_token }, formConfig);
};

type Code = keyof typeof LoginApiErrorCode;

const errorOf = (code: Code): SignInError => ({
  error: LoginApiErrorCode[code],
  error_description: loginAPIErrorDescription[code],
});

// The identity server locks an account at the fifth failure. It counts them, not the app.
const FAILURES_BEFORE_THE_LAST = 4;

/** By how much this phone's clock was ahead of the server's at the last refusal. */
let clockLead = 0;

/** The server tells of the last failure by its own clock. The screen counts by this phone's, which may be wrong. */
export const byOwnClock = (serverTime: number) => Number(serverTime) + clockLead;

/** A refusal is passed on in the server's own words, unless the app has better ones. */
const meaningOf = (failure: unknown, whenEmpty: Code, numFailures?: number): SignInError => {
  const { status = 0, data: body } = (failure as HttpFailure).response ?? {};
  if (status >= 500) return { error: SERVER_FAILURE };
  if (status >= 200 && status < 300) return errorOf(whenEmpty);
  if (!body) return errorOf('APP_LOGIN_STATUS_UNKNOWN_ERROR');
  // The page of some proxy in between says nothing about the password.
  if (typeof body !== 'object') return { error: SERVER_FAILURE };
  if (numFailures === FAILURES_BEFORE_THE_LAST) return errorOf('APP_LOGIN_STATUS_MAX_NUMBER_OF_FAILURES');
  const isDisabled =
    body.error === LoginApiErrorCode.INVALID_GRANT &&
    body.error_description === loginAPIErrorDescription.APP_LOGIN_ERROR_ACCOUNT_DISABLED;
  return isDisabled ? errorOf('APP_LOGIN_STATUS_USER_DISABLED') : body;
};

const handleLoginError = (code: Code) => put(userLoginError(errorOf(code)));

const handleLoginStatusError = (...failure: Parameters<typeof meaningOf>) =>
  put(userLoginError(meaningOf(...failure)));

const ATTEMPTS = 5;
const PAUSE = 2000;

/** A new account may reach the identity server a little later than the app. */
function* signInNewcomer(request: SignInRequest): Generator<any, TokenResponse | undefined, any> {
  yield put(keycloakLoadingStart());
  for (let attempt = 1; attempt <= ATTEMPTS; attempt += 1) {
    try {
      return yield call(loginCall, request);
    } catch {
      yield put(keycloakRetryError(true));
    }
    if (attempt < ATTEMPTS) yield delay(PAUSE);
  }
  yield put(keycloakRetryError(false));
}

function* requestLogin({ payload }: { payload: SignInRequest }): Generator<any, void, any> {
  let status: LoginStatus;
  try {
    status = yield call(loginStatusRequest, payload);
  } catch (failure) {
    const { date } = (failure as HttpFailure).response?.headers ?? {};
    clockLead = Date.now() - Date.parse(String(date)) || 0;
    return yield handleLoginStatusError(failure, 'APP_LOGIN_STATUS_NO_RESPONSE');
  }
  if (status.disabled) return yield handleLoginError('APP_LOGIN_STATUS_USER_DISABLED');

  try {
    const tokens = yield call(payload.isAccountCreation ? signInNewcomer : loginCall, payload);
    if (!tokens) return yield handleLoginError('APP_LOGIN_NO_RESPONSE');
    setUserTokens(tokens);
    yield put(userLoginSuccess(tokens));
  } catch (failure) {
    yield handleLoginStatusError(failure, 'APP_LOGIN_NO_RESPONSE', status.numFailures);
  } finally {
    yield put(keycloakLoadingFinish());
  }
}

const GUEST_TOKEN_ATTEMPTS = 12;

const getGuestTokens = async () => {
  const isWanted = rememberHolder();
  for (let attempt = 0; attempt < GUEST_TOKEN_ATTEMPTS && isWanted(); attempt += 1) {
    if (await getAppAuthToken().catch(() => false)) return;
  }
};

const PATIENCE = 10_000;

/** Whatever the servers say, and also when they say nothing, the user is signed out on this device. */
function* logoutRequest(): Generator<any, void, any> {
  const revoking = logoutCall().catch(() => undefined);
  // A subscriber waits behind a loader. A newcomer is at the first screen already, and may begin anew at once.
  if (getState().navigationReducer.navigationState === NAVIGATION_LOGGED_IN_STATE) {
    const [isRevoked] = yield race([call(() => revoking), delay(PATIENCE)]);
    if (isRevoked) yield put(deleteUserPromoCodeStatus());
  }
  yield call(forgetUser);
  yield call(getGuestTokens);
}

export const loginWatcherSaga = watcher(
  latest(requestUserLogin, requestLogin),
  lasting.latest(actionSignOutRequest, logoutRequest),
);
