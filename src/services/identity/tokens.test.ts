import { servers, tokensFor } from '@/testing/fakeServers';
import { setOnline, signedIn, startStore } from '@/testing/startStore';
import { appEventBus } from '../appEventBus';
import { setIsKeyCloakErrorModalVisible, setIsKeyCloakErrorRetryButtonClicked } from '../state/internet';
import { protectedStorage } from '../storage/protected';
import {
  generateNewToken,
  getAppAuthToken,
  getAuthenticationToken,
  getRefreshToken,
  getToken,
  removeAuthenticationTokens,
  setRefreshToken,
  setUserTokens,
} from './tokens';

const seconds = (count: number) => jest.advanceTimersByTimeAsync(count * 1000);

let store: ReturnType<typeof startStore>;
let start: number;
let attempts: number[];
let back: number;
const dialog = () => store.getState().internetReducer.isKeyCloakError;
const pressTryAgain = () => {
  store.dispatch(setIsKeyCloakErrorModalVisible(false));
  store.dispatch(setIsKeyCloakErrorRetryButtonClicked(true));
};

beforeEach(async () => {
  jest.useFakeTimers();
  store = startStore(signedIn);
  removeAuthenticationTokens();
  setRefreshToken(tokensFor('qead-xyfjsr').refresh_token);
  [start, attempts] = [Date.now(), []];
  // The identity server is away until then.
  servers.identity = () => {
    const now = (Date.now() - start) / 1000;
    attempts.push(now);
    return now < back ? undefined : [200, tokensFor('qead-xyfjsr')];
  };
});
afterEach(() => jest.useRealTimers());

/** The refresh, and at which second it ended. */
const refresh = () => {
  const ended = { at: -1, status: 0 };
  generateNewToken().then(({ status }) => Object.assign(ended, { at: (Date.now() - start) / 1000, status }));
  return ended;
};

test('away for 10 seconds: nobody notices', async () => {
  back = 10;
  const ended = refresh();
  await seconds(20);
  expect(attempts).toEqual([0, 1, 3, 7, 17]);
  expect(ended).toEqual({ at: 17, status: 200 });
  expect(dialog()).toBe(false);
  expect(getAuthenticationToken()).toBe(await getToken());
});

test('away for 40 seconds: the refresh goes on behind the dialog and ends with "Try again"', async () => {
  back = 40;
  const ended = refresh();
  await seconds(60);
  expect(attempts).toEqual([0, 1, 3, 7, 17, 37, 37, 38, 40]);
  expect(dialog()).toBe(true);
  expect(ended.at).toBe(-1);
  pressTryAgain();
  await seconds(1);
  expect(ended.at).toBe(60);
});

test('away for 90 seconds: "Try again" pressed too early brings the dialog back, and then all calls go on', async () => {
  back = 90;
  const ended = [refresh(), refresh()];
  await seconds(50);
  pressTryAgain();
  await seconds(20);
  expect(dialog()).toBe(false);
  await seconds(30);
  expect(dialog()).toBe(true);
  pressTryAgain();
  await seconds(40);
  expect(ended.map(({ status }) => status)).toEqual([200, 200]);
  expect(dialog()).toBe(false);
});

test('refused behind the dialog: the refresh fails after "Try again"', async () => {
  servers.identity = () => (Date.now() - start < 38_000 ? undefined : [400]);
  const events: string[] = [];
  appEventBus.on('app-logout', payload => events.push(payload));
  const failed = jest.fn();
  generateNewToken().catch(failed);
  await seconds(39);
  expect(events).toEqual(['logout']);
  expect(failed).not.toHaveBeenCalled();
  pressTryAgain();
  await seconds(1);
  expect(failed.mock.calls[0][0].response.status).toBe(400);
});

test.each([
  ['got lost', [undefined, 1], 14],
  ['takes 55 seconds', [55, 55], 68],
])('a refresh whose answer %s is repeated while the server still takes the token', async (_, delays, at) => {
  let firstUse: number | undefined;
  servers.identity = () => {
    firstUse ??= Date.now();
    const reply = Date.now() < firstUse + 60_000 ? [200, tokensFor('qead-xyfjsr')] : [400];
    const delay = delays.shift();
    return new Promise<any>(resolve => delay && setTimeout(resolve, delay * 1000, reply));
  };
  const ended = refresh();
  await seconds(140);
  expect(ended).toEqual({ at, status: 200 });
});

test('without a network nothing is tried, and no dialog comes', async () => {
  back = 0;
  setOnline(false);
  const ended = refresh();
  await seconds(100);
  setOnline(true);
  await seconds(1);
  expect([attempts, ended.status, dialog()]).toEqual([[100], 200, false]);
});

test('a refresh ends only when its refresh token is on the device, before the access token', async () => {
  back = 0;
  const written: string[] = [];
  const writing = jest.spyOn(protectedStorage, 'setItem').mockImplementation(key => {
    written.push(key);
    return new Promise(resolve => setTimeout(resolve, 3000));
  });
  const ended = refresh();
  await seconds(5);
  writing.mockRestore();
  expect(written.filter(key => key.startsWith('qelo'))).toEqual(['qelo_refresh_token', 'qelo_access_token']);
  expect(ended.at).toBe(3);
});

test.each([
  ['refresh', generateNewToken, 200],
  ['refusal', generateNewToken, 400],
  ['guest token', getAppAuthToken, 200],
])('a late %s leaves alone whoever has signed in meanwhile', async (_what, ask, status) => {
  servers.identity = () =>
    new Promise(resolve => setTimeout(resolve, 16_000, [status, tokensFor('app-client')]));
  const logout = jest.fn();
  appEventBus.on('app-logout', logout);
  ask().catch(() => {});
  await seconds(6);
  setUserTokens({ access_token: 'user', refresh_token: 'user refresh' });
  await seconds(30);
  expect([getAuthenticationToken(), await getRefreshToken()]).toEqual(['user', 'user refresh']);
  expect(logout).not.toHaveBeenCalled();
});

test('a guest who asks again after a failure gets no token once somebody has signed in', async () => {
  servers.identity = () => undefined;
  await getAppAuthToken().catch(() => {});
  setUserTokens({ access_token: 'user', refresh_token: 'user refresh' });
  servers.identity = () => [200, tokensFor('app-client')];
  expect(await getAppAuthToken()).toBe(true);
  expect([getAuthenticationToken(), await getRefreshToken()]).toEqual(['user', 'user refresh']);
});

test('removed tokens are gone at once', async () => {
  removeAuthenticationTokens();
  expect([getAuthenticationToken(), await getToken()]).toEqual([null, null]);
});
