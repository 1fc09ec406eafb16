import { deriveChallengeAsync } from 'expo-auth-session/build/PKCE';
import { openAuthSessionAsync } from 'expo-web-browser';
import { Linking } from 'react-native';
import { removeUserValues } from '../storage/userValues';
import { loginWithFacebook, loginWithGoogle } from '.';

jest.mock('expo-web-browser', () => ({ openAuthSessionAsync: jest.fn() }));
jest.mock('expo-linking', () => ({ createURL: (path: string) => `tazu://${path}` }));

/** The provider's page ends with these fields, or is closed. */
const endPage = (fields?: Record<string, string>, isStateRight = true) =>
  jest.mocked(openAuthSessionAsync).mockImplementationOnce(async (page, returnAddress) => {
    if (!fields) return { type: 'cancel' } as never;
    const state = new URL(page).searchParams.get('state')!;
    const query = new URLSearchParams({ ...fields, state: isStateRight ? state : 'another' });
    return { type: 'success', url: `${returnAddress}?${query}` };
  });

const asked: [address: string, body?: string][] = [];
const answers: Record<string, object> = {
  'google/token': { access_token: 'token' },
  'google/userinfo': { email: 'rana@example.com', name: 'Rana' },
};
const onSuccess = jest.fn();
const onError = jest.fn();

beforeEach(() => {
  jest.clearAllMocks();
  asked.length = 0;
  globalThis.fetch = jest.fn(async (address: string, init?: RequestInit) => {
    asked.push([address, String(init?.body)]);
    const name = Object.keys(answers).find(part => address.includes(part));
    return { ok: true, headers: { get: () => 'application/json' }, json: async () => answers[name!] };
  }) as never;
});

test('the code of Google’s page is exchanged by the app that asked for it', async () => {
  endPage({ code: 'secret' });
  await loginWithGoogle(onSuccess, onError);
  expect(onSuccess).toHaveBeenCalledWith({
    user: { email: 'rana@example.com', name: 'Rana' },
    accessToken: 'token',
  });
  expect(asked[0][1]).toMatch(/code_verifier=\w{43,}.*code=secret/);
});

test('Google lets the user choose, although the phone knows an account already', async () => {
  endPage();
  await loginWithGoogle(onSuccess, onError);
  const [[page]] = jest.mocked(openAuthSessionAsync).mock.calls;
  expect(new URL(page).searchParams.get('prompt')).toBe('select_account');
});

test('a Facebook account without an e-mail address gets one', async () => {
  answers['facebook/me'] = { id: '42', name: 'Hiwa' };
  endPage({ nothing: '' });
  endPage({ access_token: 'token' });
  await loginWithFacebook(onSuccess, onError);
  expect(onSuccess).toHaveBeenCalledWith(
    expect.objectContaining({ email: '42@facebook.com', userID: '42', accessToken: 'token' }),
  );
});

test.each([
  ['closes the page', () => endPage(), 0],
  ['declines', () => endPage({ error: 'access_denied' }), 0],
  ['meets a fault', () => endPage({ error: 'server_error' }), 1],
  ['comes back with the answer to somebody else', () => endPage({ access_token: 'stolen' }, false), 1],
])('a user who %s is not signed in', async (_what, end, errors) => {
  end();
  await loginWithFacebook(onSuccess, onError);
  expect(onSuccess).not.toHaveBeenCalled();
  expect(onError).toHaveBeenCalledTimes(errors);
});

const afterSignOut = async (answer: string) => {
  await removeUserValues();
  return answer;
};

test.each([
  ['is taken at the next press, once', 1, (answer: string) => answer, 1],
  ['is for nobody else on this phone', 1, afterSignOut, 2],
  ['is too old after a while', 11, (answer: string) => answer, 2],
  ['may be to another provider', 1, (answer: string) => answer.replace(/^.*\?/, 'fb1://authorize?'), 2],
  ['may have come from somebody else', 1, (answer: string) => `${answer}x`, 2],
  ['may be a refusal', 1, (answer: string) => answer.replace('code', 'error'), 2],
] as const)('an answer for which nobody has waited %s', async (_what, minutes, come, pages) => {
  const open = jest.mocked(openAuthSessionAsync).mockResolvedValue({ type: 'dismiss' } as never);
  await loginWithGoogle();
  const [page, returnAddress] = open.mock.calls[0];
  const { state, code_challenge } = Object.fromEntries(new URL(page).searchParams);

  const now = Date.now();
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now + minutes * 60_000);
  const answer = await come(`${returnAddress}?code=secret&state=${state}`);
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(answer);
  await loginWithGoogle(onSuccess, onError);
  expect(open).toHaveBeenCalledTimes(pages);
  const verifier = new URLSearchParams(asked[0]?.[1]).get('code_verifier');
  expect(verifier && (await deriveChallengeAsync(verifier))).toBe(pages === 1 ? code_challenge : null);
  expect(onSuccess).toHaveBeenCalledTimes(2 - pages);

  await loginWithGoogle(onSuccess, onError);
  expect(open).toHaveBeenCalledTimes(pages + 1);
  expect(onError).not.toHaveBeenCalled();
  clock.mockRestore();
});
