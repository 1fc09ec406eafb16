import AsyncStorage from '@react-native-async-storage/async-storage';
import { getProductCatalog } from '@/features/catalogue/state/subscriberCatalogue';
import { getPlanHistory } from '@/features/home/state/planHistory';
import { getTimeDifferenceInMinutes } from '@/services/format/dates';
import { getToken, setUserTokens } from '@/services/identity/tokens';
import { NAVIGATION_LOGGED_IN_STATE } from '@/services/state/shell';
import { AppStorage } from '@/services/storage/AppStorage';
import { servers, tokensFor } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { actionSignOutRequest, requestUserLogin, signIn } from './auth';
import { byOwnClock } from './authTasks';
import { askToChangePassword } from './passwordChange';
import { resetPassword } from './passwordRecovery';
import { signInWithProvider, signUpWithProvider } from './social';
import { getUserNameForLogin, isValidIdentifier } from './userName';

type Reply = ReturnType<typeof servers.gateway>;

const sara = { username: 'sara@example.com', password: 'Tazu2024' };
const tokens = tokensFor('qead-xyfjsr');

/** Lets calls and pauses pass. */
const pass = (milliseconds = 50) => jest.advanceTimersByTimeAsync(milliseconds);
const called = (part: string) => servers.calls.filter(({ address }) => address.includes(part));

beforeEach(() => {
  jest.useFakeTimers();
  [servers.calls, servers.tokenRequests].forEach(list => (list.length = 0));
  servers.gateway = () => [200, { disabled: false, numFailures: 0 }];
  servers.identity = () => [200, tokens];
  setUserTokens({ access_token: 'guest', refresh_token: 'guest' });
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
  ['the status service is down', [502, '<html>'], [200, tokens], { error: 'server_error' }, 0],
  ['a proxy refuses', counted(0), [403, '<html>'], { error: 'server_error' }, 1],
  ['the identity server is down', counted(4), [500, wrong], { error: 'server_error' }, 1],
  ['no answer', counted(4), undefined, { error: 'app_login_status_unknown_error' }, 1],
])('a sign-in is refused: %s', async (_why, status, grant, error, passwordsSent) => {
  const store = startStore();
  servers.gateway = () => status;
  servers.identity = () => grant;
  expect(await signIn(sara)).toMatchObject({ is: 'error', error });

  const { authReducer } = store.getState();
  expect(authReducer).toMatchObject({ isError: true, isLoading: false, loginData: null, error });
  expect(servers.tokenRequests).toHaveLength(passwordsSent);
  expect(await getToken()).toBe('guest');
});

test('a phone whose clock is an hour fast tells for how long an account is still locked', async () => {
  startStore();
  const now = Date.now() - 60 * 60_000;
  const status = { disabled: true, lastFailure: now - 10.5 * 60_000 };
  servers.gateway = () => [403, status, { date: new Date(now).toUTCString() }];
  expect(await signIn(sara)).toEqual({ is: 'error', error: status });
  expect(getTimeDifferenceInMinutes(byOwnClock(status.lastFailure))).toBe(20);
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

const never = () => new Promise<never>(() => {});
const startAtHome = () => {
  setUserTokens(tokens);
  return startStore({ ...signedIn, navigationReducer: { navigationState: NAVIGATION_LOGGED_IN_STATE } });
};

test.each<[how: string, revoke: () => Reply, milliseconds: number]>([
  ['revoked', () => [204], 50],
  ['refused', () => [400], 50],
  ['never answered', never, 10_050],
])('a sign-out ends on the phone, also without any guest token (%s)', async (_how, revoke, milliseconds) => {
  const store = startAtHome();
  servers.gateway = revoke;
  servers.identity = () => undefined;
  store.dispatch(actionSignOutRequest());
  await pass(milliseconds);

  expect(called('/logout')[0].body).toContain(`refresh_token=${encodeURIComponent(tokens.refresh_token)}`);
  expect(store.getState().authReducer).toMatchObject({ loginData: null, isLoading: false });
  expect(store.getState().navigationReducer.navigationState).not.toBe(NAVIGATION_LOGGED_IN_STATE);
  expect(servers.tokenRequests).toHaveLength(12);
  expect(await getToken()).toBeNull();
});

test('the next user finds no address, key or late answer of the last one', async () => {
  const store = startAtHome();
  const before = store.getState();
  AppStorage.saveUserAddressData('user-1', { street: 'Karrada' });
  AppStorage.setUserContextHash('key');
  const answerLate: (() => void)[] = [];
  servers.gateway = ({ address }) =>
    new Promise(resolve =>
      answerLate.push(() => resolve([200, address.includes('inactive') ? [{}] : { Results: [{}] }])),
    );
  const late = Promise.all([
    getProductCatalog('7701000001'),
    getPlanHistory({ msisdn: '7701000001', type: 'PLAN' }),
  ]);
  await pass();

  servers.gateway = () => [200, {}];
  store.dispatch(actionSignOutRequest());
  await pass();
  await signIn(sara);
  expect(answerLate).toHaveLength(2);
  answerLate.forEach(answer => answer());

  expect(await late).toEqual([{ is: 'void' }, { is: 'void' }]);
  expect(store.getState().productCatalogReducer).toEqual(before.productCatalogReducer);
  expect(store.getState().planHistoryReducer).toEqual(before.planHistoryReducer);
  expect(await AsyncStorage.getItem('user-1')).toBeNull();
  expect(await AppStorage.getUserContextHash()).toBeNull();
});

test('a provider’s token is exchanged, and encoded on its way', async () => {
  const { actions } = startStore();
  servers.gateway = () => [200, tokens];
  await signUpWithProvider({ provider: 'google', accessToken: 'a/b&c=+' });
  expect(called('/broker/google/token?code=a%2Fb%26c%3D%2B')).toHaveLength(1);
  expect(actions.slice(1).map(({ type }) => type)).toEqual([
    'SOCIAL_SIGNUP_RESPONSE',
    'SOCIAL_LOGIN_RESPONSE',
    'ACTION_SIGN_IN_SUCCESS',
  ]);

  servers.gateway = () => [404, { status: 'NOT_FOUND' }];
  expect(await signInWithProvider({ provider: 'google', accessToken: 'a' })).toEqual({
    is: 'error',
    error: { status: 'NOT_FOUND' },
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
  await askToChangePassword(request);
  expect(store.getState().changePasswordReducer).toMatchObject({ isFetching: false, ...result });
  if (typeof request === 'string') {
    expect(called('/user/user%2F1/password')[0]).toMatchObject({
      method: 'put',
      body: '["UPDATE_PASSWORD"]',
    });
  }
});

test('a password change with a token that has run out is sent again with a new one', async () => {
  startAtHome();
  const replies: Reply[] = [[401], [204]];
  servers.gateway = () => replies.shift();
  expect(await askToChangePassword(form)).toMatchObject({ is: 'answer' });
  expect(servers.tokenRequests).toHaveLength(1);
});

test.each<[why: string, reply: Reply, error: unknown]>([
  ['only the status 204 is one', [200], 'Error'],
  ['without an answer its code may be used up', undefined, {}],
])('a reset fails and is not sent again: %s', async (_why, reply, error) => {
  startStore();
  servers.gateway = () => reply;
  const outcome = await resetPassword({ iamUserId: 'iam', userId: 'u', otp: '1', password: 'Tazu2025' });
  expect(outcome).toEqual({ is: 'error', error });
  expect(servers.calls).toHaveLength(1);
});

test.each([
  ['07701000001', '7701000001', true],
  ['9647701000001', '7701000001', true],
  ['+9647701000001', '7701000001', true],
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
