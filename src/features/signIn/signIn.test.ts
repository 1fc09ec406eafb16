import { combineReducers, configureStore, type UnknownAction } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { servers, tokensFor } from '@/testing/fakeServers';
import { getToken, removeAuthenticationTokens, setRefreshToken, setToken } from '@/services/identity/tokens';
import { connectStore } from '@/services/state/handle';
import { actionSignOutRequest, loginReducer, requestUserLogin } from './auth';
import { loginWatcherSaga } from './authTasks';
import { changePassword, changePasswordReducer, changePasswordWatcherSaga } from './change/passwordChange';
import {
  actionResetPasswordRequest,
  forgotPasswordWatcherSaga,
  resetPasswordReducer,
} from './recovery/passwordRecovery';
import {
  actionSocialLoginRequest,
  actionSocialSignupRequest,
  socialLoginReducer,
  socialLoginWatcherSaga,
} from './social';
import { getUserNameForLogin, isValidIdentifier } from './userName';

type Reply = ReturnType<typeof servers.gateway>;

const sara = { username: 'sara@example.com', password: 'Tazu2024' };
const tokens = tokensFor('qead-xyfjsr');

let dispatched: UnknownAction[];

const startStore = () => {
  dispatched = [];
  const tasks = createSagaMiddleware();
  const record = () => (next: (action: unknown) => unknown) => (action: unknown) => {
    dispatched.push(action as UnknownAction);
    return next(action);
  };
  const store = configureStore({
    reducer: combineReducers({
      authReducer: loginReducer,
      socialLoginReducer,
      changePasswordReducer,
      resetPasswordReducer,
    }),
    middleware: () => [record, tasks] as any,
  });
  connectStore({ store: store as any, flush: async () => {} });
  [loginWatcherSaga, socialLoginWatcherSaga, changePasswordWatcherSaga, forgotPasswordWatcherSaga].forEach(
    task => tasks.run(task),
  );
  return store;
};

/** Lets calls and pauses pass. */
const pass = (milliseconds = 50) => jest.advanceTimersByTimeAsync(milliseconds);
const types = () => dispatched.map(({ type }) => type);
const called = (part: string) => servers.calls.filter(({ address }) => address.includes(part));

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation();
  [servers.calls, servers.tokenRequests].forEach(list => (list.length = 0));
  servers.gateway = () => [200, { disabled: false, numFailures: 0 }];
  servers.identity = () => [200, tokens];
  setToken('guest');
  setRefreshToken('guest');
});

const wrong = { error: 'invalid_grant', error_description: 'Invalid user credentials' };
const disabled = { error: 'invalid_grant', error_description: 'Account disabled' };
const locked = { disabled: true, lastFailure: 1 };
const counted = (numFailures: number): Reply => [200, { disabled: false, numFailures }];

test.each<[why: string, status: Reply, grant: Reply, error: object, passwordsSent: number]>([
  ['the status call fails', [403, locked], [200, tokens], locked, 0],
  ['the status is empty', [200, ''], [200, tokens], { error: 'app_login_status_no_response' }, 0],
  ['disabled', [200, { disabled: true }], [200, tokens], { error: 'app_login_status_user_disabled' }, 0],
  ['the grant is empty', counted(0), [200, ''], { error: 'app_login_no_response' }, 1],
  ['wrong', counted(3), [401, wrong], wrong, 1],
  ['the last attempt', counted(4), [400, disabled], { error: 'app_login_status_max_number_of_failures' }, 1],
  ['disabled since', counted(0), [400, disabled], { error: 'app_login_status_user_disabled' }, 1],
  ['no answer', counted(4), undefined, { error: 'app_login_status_unknown_error' }, 1],
])('a sign-in is refused: %s', async (_why, status, grant, error, passwordsSent) => {
  const store = startStore();
  servers.gateway = () => status;
  servers.identity = () => grant;
  store.dispatch(requestUserLogin(sara));
  await pass();

  const { authReducer } = store.getState();
  expect(authReducer).toMatchObject({ isError: true, isLoading: false, loginData: null, error });
  expect(servers.tokenRequests).toHaveLength(passwordsSent);
  expect(await getToken()).toBe('guest');
});

test('a newcomer’s first sign-in is tried five times', async () => {
  const store = startStore();
  servers.identity = () => [401, wrong];
  store.dispatch(requestUserLogin({ ...sara, isAccountCreation: true }));
  await pass(7900);
  expect(store.getState().authReducer).toMatchObject({
    isKeycloakLogInLoading: true,
    keycloakRetryError: true,
  });
  await pass(200);
  expect(servers.tokenRequests).toHaveLength(5);
  expect(store.getState().authReducer).toMatchObject({
    isKeycloakLogInLoading: false,
    keycloakRetryError: false,
    loginFailedAfterFiveAttempts: true,
    error: { error: 'app_login_no_response' },
  });

  let failures = 2;
  servers.identity = () => (failures-- > 0 ? undefined : [200, tokens]);
  store.dispatch(requestUserLogin({ ...sara, isAccountCreation: true }));
  await pass(4100);
  expect(store.getState().authReducer).toMatchObject({ isLoggedIn: true, loginData: tokens });
  expect(await getToken()).toBe(tokens.access_token);
});

test.each([
  ['revoked', 204, ['DELETE_USER_PROMO_CODE_STATUS']],
  ['refused', 400, []],
])('a sign-out ends on the phone, also without any guest token (%s)', async (_answer, status, more) => {
  const store = startStore();
  store.dispatch(requestUserLogin(sara));
  await pass();
  dispatched = [];
  servers.gateway = () => [status];
  servers.identity = () => undefined;
  store.dispatch(actionSignOutRequest());
  await pass();

  expect(called('/logout')[0].body).toContain(`refresh_token=${encodeURIComponent(tokens.refresh_token)}`);
  expect(types()).toEqual([
    'ACTION_SIGN_OUT_REQUEST',
    'ACTION_CUG_CLEAR_STORE',
    ...more,
    'ACTION_SIGN_OUT_RESPONSE',
    'SOCIAL_REDUCER_CLEAR',
  ]);
  expect(servers.tokenRequests).toHaveLength(13);
  expect(store.getState().authReducer.loginData).toBeNull();
  expect(await getToken()).toBeNull();
});

test('a provider’s token is exchanged, and encoded on its way', async () => {
  const store = startStore();
  servers.gateway = () => [200, tokens];
  store.dispatch(actionSocialSignupRequest({ provider: 'google', accessToken: 'a/b&c=+' }));
  await pass();
  expect(called('/broker/google/token?code=a%2Fb%26c%3D%2B')).toHaveLength(1);
  expect(types().slice(1)).toEqual([
    'SOCIAL_SIGNUP_RESPONSE',
    'SOCIAL_LOGIN_RESPONSE',
    'ACTION_SIGN_IN_SUCCESS',
  ]);

  servers.gateway = () => [404, { status: 'NOT_FOUND' }];
  store.dispatch(actionSocialLoginRequest({ provider: 'google', accessToken: 'a' }));
  await pass();
  expect(store.getState().socialLoginReducer).toMatchObject({
    isSocialLoginInProgress: false,
    socialLoginError: { status: 'NOT_FOUND' },
  });
});

const form = { oldPwd: 'Tazu2024', newPwd: 'Tazu2025', confirmPwd: 'Tazu2025' };

test.each<[why: string, request: typeof form | string, reply: Reply, result: object]>([
  ['changed', form, [204], { response: { status: 204 }, error: null }],
  ['not changed', form, [200], { response: null, error: { status: 200 } }],
  [
    'the wrong one',
    form,
    [400, { errorMessage: 'invalidPasswordExistingMessage' }],
    { error: { message: 'PASSWORD_INCORRECT' } },
  ],
  ['refused', form, [400, { errorMessage: 'invalidPasswordHistoryMessage' }], { response: null }],
  ['link sent', 'user/1', [204], { response: { status: 204 } }],
])('a password change: %s', async (_why, request, reply, result) => {
  const store = startStore();
  servers.gateway = () => reply;
  // The guest's token, which is fetched after a change.
  servers.identity = () => undefined;
  store.dispatch(changePassword(request));
  await pass();
  expect(store.getState().changePasswordReducer).toMatchObject({ isFetching: false, ...result });
  if (typeof request === 'string') {
    expect(called('/user/user%2F1/password')[0]).toMatchObject({
      method: 'put',
      body: '["UPDATE_PASSWORD"]',
    });
  }
});

test('only the status 204 is a reset', async () => {
  const store = startStore();
  servers.gateway = () => [200];
  store.dispatch(
    actionResetPasswordRequest({ iamUserId: 'iam', userId: 'u', otp: '1', password: 'Tazu2025' }),
  );
  await pass();
  expect(store.getState().resetPasswordReducer).toMatchObject({
    resetPasswordResponse: null,
    error: 'Error',
  });
});

test('a reset without an answer is not sent again: its code may be used up', async () => {
  const store = startStore();
  servers.gateway = () => undefined;
  store.dispatch(
    actionResetPasswordRequest({ iamUserId: 'iam', userId: 'u', otp: '1', password: 'Tazu2025' }),
  );
  await pass();
  expect(store.getState().resetPasswordReducer).toMatchObject({ isLoading: false, isError: true, error: {} });
  expect(servers.calls).toHaveLength(1);
});

test.each([
  ['07701000001', '7701000001', true],
  ['9647701000001', '7701000001', true],
  ['+9647701000001', '+9647701000001', true],
  ['7701000001', '7701000001', true],
  [' 7701000001', ' 7701000001', true],
  ['97701000001', '97701000001', true],
  ['sara@example.com', 'sara@example.com', true],
  ['٠٧٧٠١٠٠٠٠٠١', '٠٧٧٠١٠٠٠٠٠١', false],
  ['0770 1000001', '0770 1000001', false],
])('"%s" is sent as "%s"', (typed, sent, isValid) => {
  expect(getUserNameForLogin(typed)).toBe(sent);
  expect(isValidIdentifier(typed)).toBe(isValid);
});

afterAll(removeAuthenticationTokens);
