import { servers, tokensFor } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { appEventBus } from '../appEventBus';
import {
  getRefreshToken,
  getToken,
  removeAuthenticationTokens,
  setRefreshToken,
  setToken,
  setUserTokens,
} from '../identity/tokens';
import { AppStorage } from '../storage/AppStorage';
import { protectedStorage } from '../storage/protected';
import { config, httpClient } from './httpClient';

const USER = 'qead-xyfjsr';
const GUEST = 'app-client';
const ADDRESS = 'myplan/1.0/my-plan/voucher';

const signIn = () => {
  startStore(signedIn);
  const { access_token, refresh_token } = tokensFor(USER);
  setToken(access_token);
  setRefreshToken(refresh_token);
};
/** Every token but the newest has run out. */
const wantNewestToken = () => {
  let newest = '';
  servers.identity = ({ client_id }) => {
    const tokens = tokensFor(client_id);
    newest = tokens.access_token;
    return [200, tokens];
  };
  servers.gateway = ({ headers }) => (headers.Authorization === `Bearer ${newest}` ? [200, 'done'] : [401]);
};

const written: unknown[][] = [];
const events: unknown[] = [];
appEventBus.on('app-logout', payload => events.push(payload));
appEventBus.on('app-force-logout', () => events.push('forced'));

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation((...line) => void written.push(line));
  startStore();
  removeAuthenticationTokens();
  AppStorage.setIsSocialLogin(false);
  AppStorage.setUserId('');
  AppStorage.removeUserContextHash();
  [servers.calls, servers.tokenRequests, written, events].forEach(list => (list.length = 0));
  servers.gateway = () => [200];
  servers.identity = ({ client_id }) => [200, tokensFor(client_id)];
});

test('the first call of a guest fetches a token before it is sent', async () => {
  let refusals = 2;
  servers.identity = () => (refusals-- ? [202] : [200, tokensFor(GUEST)]);
  await httpClient.get('master/1.0/x');

  expect(servers.tokenRequests).toHaveLength(3);
  expect(servers.tokenRequests[0]).toEqual({
    grant_type: 'client_credentials',
    client_id: GUEST,
    client_secret: 'local-development',
    scope: 'offline_access',
  });
  expect(servers.calls).toHaveLength(1);
  expect(servers.calls[0].address).toMatch(/[^/]\/gateway\/master\/1.0\/x$/);
  expect(servers.calls[0].headers.Authorization).toBe(`Bearer ${await getToken()}`);
  expect(await protectedStorage.getItem('qelo_refresh_token_expiry')).toBe('1800');
});

test('a guest whose first token gets lost waits for another one, not for an error', async () => {
  jest.useFakeTimers();
  const replies = [new Promise<never>(() => {})];
  servers.identity = () => replies.shift() ?? [200, tokensFor(GUEST)];
  httpClient.get(ADDRESS);
  await jest.advanceTimersByTimeAsync(13_000);
  expect(servers.calls).toHaveLength(1);
  jest.useRealTimers();
});

test('after twelve calls without a token the request goes without one', async () => {
  servers.identity = () => [204];
  await httpClient.get(ADDRESS);
  expect(servers.tokenRequests).toHaveLength(12);
});

test('signed in but without a token, the call is refused and the token refreshed', async () => {
  signIn();
  removeAuthenticationTokens();
  setRefreshToken(tokensFor(USER).refresh_token);
  wantNewestToken();
  await httpClient.get(ADDRESS);
  expect(servers.calls[0].headers.Authorization).toBe('Bearer null');
  expect(servers.tokenRequests).toHaveLength(1);
});

test.each([
  ['a newcomer with an id', null, 'hash', 'u1', {}, 'hash|u1|1.3'],
  ['a blank id', null, 'hash', ' ', {}, 'hash||1.3'],
  ['no context hash', null, '', 'u1', {}, '||'],
  ['a user who is signed in', {}, 'hash', 'u1', {}, '||'],
  ['a call with its own context', null, 'hash', 'u1', { 'X-USER-CONTEXT': 'u2' }, '|u2|'],
])('journey headers: %s', async (_, loginData, hash, userId, headers, expected) => {
  startStore(loginData ? signedIn : {});
  setToken('t');
  AppStorage.setUserContextHash(hash);
  AppStorage.setUserId(userId);
  await httpClient.get(ADDRESS, { headers });
  const sent = servers.calls[0].headers;
  expect([sent['X-CSRF-TOKEN'], sent['X-USER-CONTEXT'], sent['X-APP-VERSION']].join('|')).toBe(expected);
});

test.each([
  ['JSON', { a: 'ä&b' }, config, '{"a":"ä&b"}'],
  ['a form', { userId: 'a b', languageCode: 'ku&' }, undefined, 'userId=a+b&languageCode=ku%26'],
  ['text', 'userId=1', undefined, 'userId=1'],
  ['text beside the JSON header', 'no JSON', config, 'no JSON'],
  ['a list', ['UPDATE_PASSWORD'], undefined, '["UPDATE_PASSWORD"]'],
])('a body goes as %s', async (_, body, options, sent) => {
  setToken('t');
  await httpClient.put(ADDRESS, body, options);
  expect(servers.calls[0].body).toBe(sent);
});

test('an expired token costs one refresh and one replay of what was sent', async () => {
  signIn();
  wantNewestToken();
  const former = await getRefreshToken();
  const body = { pin: '1' };
  const options = { ...config, timeout: 20_000 };
  const pending = httpClient.put<string>(ADDRESS, body, options);
  body.pin = '2';

  expect((await pending).data).toBe('done');
  expect(servers.tokenRequests).toEqual([
    { grant_type: 'refresh_token', client_id: USER, refresh_token: former },
  ]);
  const [first, second] = servers.calls;
  expect(second).toEqual({
    ...first,
    headers: { ...first.headers, Authorization: `Bearer ${await getToken()}` },
  });
  expect(second.body).toBe('{"pin":"1"}');
  expect(options).toEqual({ headers: { 'Content-Type': 'application/json' }, timeout: 20_000 });
});

test('several calls at once survive a refresh token that serves only once', async () => {
  signIn();
  wantNewestToken();
  const issue = servers.identity;
  const used = new Set<string>();
  servers.identity = fields =>
    used.has(fields.refresh_token) ? [400] : used.add(fields.refresh_token) && issue(fields);
  const answers = await Promise.all([1, 2, 3].map(() => httpClient.get(ADDRESS)));
  expect(answers.map(answer => answer.data)).toEqual(['done', 'done', 'done']);
  expect(events).toEqual([]);
});

test.each([
  // gateway answers, options, calls, refreshes, failure
  ['another refusal', [[409, 'taken']], {}, 1, 0, { response: { status: 409, data: 'taken' } }],
  [
    'a second 401',
    [
      [401, 1],
      [401, 2],
    ],
    {},
    2,
    1,
    { response: { status: 401, data: 2 } },
  ],
  ['a 401 for the caller', [[401]], { shouldThrowTokenError: true }, 1, 0, { response: { status: 401 } }],
  ['no answer twice', [undefined, undefined], {}, 2, 1, { code: 'ERR_NETWORK' }],
  ['no answer to a purchase', [undefined], { shouldReplayUnanswered: false }, 1, 0, { code: 'ECONNABORTED' }],
  [
    'a purchase with an old token',
    [[401], undefined],
    { shouldReplayUnanswered: false },
    2,
    1,
    { code: 'ECONNABORTED' },
  ],
] as const)('%s', async (_, answers, options, calls, refreshes, failure) => {
  signIn();
  const replies = [...answers] as any[];
  servers.gateway = () => replies.shift();
  await expect(httpClient.post(ADDRESS, {}, options)).rejects.toMatchObject(failure);
  expect(servers.calls).toHaveLength(calls);
  expect(servers.tokenRequests).toHaveLength(refreshes);
});

const never = () => new Promise<never>(() => {});
const slowly = (status = 200) => new Promise<any>(resolve => setTimeout(resolve, 15_000, [status]));
const refusedSlowly = () => slowly(404);

test.each([
  ['lost once', [never], ['answer after 12 s', 'answer after 0 s']],
  ['never given', [never, never], ['error after 62 s', 'answer after 0 s']],
  // The first one shows that none gets lost.
  [
    'slow, until one gets lost',
    [refusedSlowly, refusedSlowly, slowly, never],
    ['error after 27 s', 'answer after 15 s', 'answer after 30 s', 'answer after 0 s'],
  ],
])('how long somebody waits for answers that are %s', async (_, replies, ends) => {
  jest.useFakeTimers();
  signIn();
  servers.gateway = () => replies.shift()?.() ?? [200];
  for (const end of ends) {
    const start = Date.now();
    const told = (what: string) => () => `${what} after ${Math.round((Date.now() - start) / 1000)} s`;
    const outcome = httpClient.get(ADDRESS).then(told('answer'), told('error'));
    await jest.advanceTimersByTimeAsync(70_000);
    expect(await outcome).toBe(end);
  }
  expect(servers.tokenRequests).toEqual([]);
  jest.useRealTimers();
});

test.each([
  ['is refused', USER, [400, 'expired'], { response: { status: 401 } }, ['logout'], 1],
  ['brings no token', USER, [204], { response: { status: 401 } }, [], 1],
  ['has a token of another client', GUEST, [200], { response: { status: 401 } }, ['forced'], 0],
  ['has no token', null, [200], { message: 'No refresh token' }, [], 0],
  ['has a text that is no token', 'x', [200], expect.any(Error), [], 0],
] as const)('a refresh that %s', async (_, token, reply, failure, expectedEvents, requests) => {
  signIn();
  servers.gateway = () => [401];
  servers.identity = () => reply as any;
  if (token) setRefreshToken(token === 'x' ? 'x' : tokensFor(token).refresh_token);
  else await protectedStorage.removeItem('qelo_refresh_token');
  await expect(httpClient.get(ADDRESS)).rejects.toMatchObject(failure);
  expect(events).toEqual(expectedEvents);
  expect(servers.tokenRequests).toHaveLength(requests);
});

test('calls whose token has run out share one refresh', async () => {
  signIn();
  wantNewestToken();
  await Promise.all(Array.from({ length: 10 }, () => httpClient.get(ADDRESS)));
  expect(servers.tokenRequests).toHaveLength(1);
});

test('a call is not repeated with the token of the next user', async () => {
  signIn();
  servers.gateway = () => {
    setUserTokens(tokensFor(USER));
    return [401];
  };
  await expect(httpClient.get(ADDRESS)).rejects.toMatchObject({ response: { status: 401 } });
  expect(servers.calls).toHaveLength(1);
});

test('a guest whose refresh is refused gets a new token', async () => {
  setUserTokens(tokensFor(GUEST));
  wantNewestToken();
  const issue = servers.identity;
  servers.identity = fields => (fields.grant_type === 'refresh_token' ? [400] : issue(fields));
  expect((await httpClient.get(ADDRESS)).data).toBe('done');
  expect(events).toEqual([]);
});

test('no password, token, code or key is in the log', async () => {
  signIn();
  AppStorage.setUserContextHash('S3CRET-hash');
  const secrets = {
    password: 'S3CRET',
    newPwd: 'S3CRET',
    otp: 'S3CRET',
    voucherPin: 'S3CRET',
    nested: [{ keyName: 'UXCAM', keyValue: 'S3CRET' }],
  };
  servers.identity = () => [400, { refresh_token: 'S3CRET' }];
  for (const status of [200, 401, 500]) {
    servers.gateway = () => [status, { userContextHash: 'S3CRET', access_token: 'S3CRET', text: 'seen' }];
    for (const body of [
      secrets,
      JSON.stringify(secrets),
      'password=S3CRET&user=seen',
      { type: 'password', value: 'S3CRET' },
    ]) {
      await httpClient.post(`user/1.0/x?code=S3CRET&email=seen&smsOtp=S3CRET`, body, config).catch(() => {});
    }
  }
  const log = JSON.stringify(written);
  expect(log).toContain('email=seen&smsOtp=***');
  expect(log).toContain('"text":"seen"');
  expect(log).toContain('user=seen');
  expect(log).not.toMatch(/S3CRET|Bearer|access\.|refresh\./);
});
