import axios from 'axios';
import { appEventBus } from '../appEventBus';
import { whenOnline } from '../device/network';
import { CLIENT_ID, CLIENT_SECRET, LOGIN_API, USER_CLIENT } from '../endpoints';
import { keycloakBaseUrl } from '../environment';
import { decodeJwtToken } from '../format/texts';
import type { HttpFailure } from '../gateway/failure';
import { repeatedIfLost } from '../gateway/lostCalls';
import { logError } from '../logger';
import { dispatchAction, getState, stateFulfils } from '../state/handle';
import { setIsKeyCloakErrorModalVisible, setIsKeyCloakErrorRetryButtonClicked } from '../state/internet';
import { AppStorage } from '../storage/AppStorage';
import { protectedStorage } from '../storage/protected';
import { SEEMS_LOST } from '../timeLimit';
import { formConfig, httpClient } from './httpClient';
import { tellOtherTabs } from './otherTabs';

type TokenAnswer = {
  access_token: string;
  /** Seconds. */
  expires_in: number;
  refresh_token: string;
  refresh_expires_in: number;
};

const ACCESS_TOKEN = 'qelo_access_token';
const ACCESS_TOKEN_EXPIRY = 'qelo_access_token_expiry';
const REFRESH_TOKEN = 'qelo_refresh_token';
const REFRESH_TOKEN_EXPIRY = 'qelo_refresh_token_expiry';

// For those who cannot wait. It stays empty until the first token of the run.
let accessToken: string | null = '';

// Whose tokens are held: a sign-in and a sign-out each begin a new holder.
let holder = { isUser: false };

const beginHolder = (isUser: boolean) => {
  holder = { isUser };
  tellOtherTabs();
};

/** The returned function says whether the tokens still belong to the same one. */
export const rememberHolder = () => {
  const before = holder;
  return () => holder === before;
};

/** Whoever asks while the request is in flight for the same holder gets its outcome too. */
const oneAtATime = <Answer>(ask: () => Promise<Answer>) => {
  let flight: { holder: object; answer: Promise<Answer> } | undefined;
  return () => {
    if (flight?.holder === holder) return flight.answer;
    const answer: Promise<Answer> = ask().finally(() => {
      if (flight?.answer === answer) flight = undefined;
    });
    flight = { holder, answer };
    return answer;
  };
};

const store = (key: string, value: string) => protectedStorage.setItem(key, value).catch(logError);

/** The access token. Every call needs it, so the keychain is asked only until this run has a token of its own. */
export const getToken = async () => accessToken || protectedStorage.getItem(ACCESS_TOKEN);
export const getRefreshToken = () => protectedStorage.getItem(REFRESH_TOKEN);
export const getAuthenticationToken = () => accessToken;

export const setToken = (token: string) => {
  accessToken = token;
  store(ACCESS_TOKEN, token);
};

export const setRefreshToken = (token: string) => store(REFRESH_TOKEN, token);

type Tokens = Pick<TokenAnswer, 'access_token' | 'refresh_token'>;

/**
 * New tokens of the same holder. The refresh token goes first: the former one soon ends, and the app may be closed at
 * any moment.
 */
export const keepTokens = ({ access_token, refresh_token }: Tokens) => {
  const isStored = setRefreshToken(refresh_token);
  setToken(access_token);
  return isStored;
};

/** Takes the tokens of a sign-in. What was asked for before it can no longer replace them, nor use them. */
export const setUserTokens = (tokens: Tokens) => {
  beginHolder(true);
  keepTokens(tokens);
};

export const setAuthenticationTokens = (
  access_token: string,
  expiresIn: number,
  refresh_token: string,
  refreshExpiresIn: number,
) => {
  keepTokens({ access_token, refresh_token });
  store(ACCESS_TOKEN_EXPIRY, JSON.stringify(expiresIn));
  store(REFRESH_TOKEN_EXPIRY, JSON.stringify(refreshExpiresIn));
};

export const removeAuthenticationTokens = () => {
  beginHolder(false);
  accessToken = null;
  for (const key of [ACCESS_TOKEN, ACCESS_TOKEN_EXPIRY, REFRESH_TOKEN, REFRESH_TOKEN_EXPIRY]) {
    protectedStorage.removeItem(key).catch(logError);
  }
};

const fetchGuestTokens = oneAtATime(async () => {
  const isWanted = rememberHolder();
  AppStorage.setIsSocialLogin(false);
  const fields = {
    grant_type: 'client_credentials',
    client_id: CLIENT_ID,
    client_secret: CLIENT_SECRET,
    scope: 'offline_access',
  };
  const { status, data } = await repeatedIfLost(
    timeout => httpClient.post<TokenAnswer>(LOGIN_API, fields, { ...formConfig, timeout }),
    httpClient.defaults.timeout!,
  );
  if (status !== 200 || !data?.access_token) return false;
  if (isWanted()) {
    setAuthenticationTokens(data.access_token, data.expires_in, data.refresh_token, data.refresh_expires_in);
  }
  return true;
});

/**
 * Fetches a guest's token. False: the identity server answered, but without one. Whoever asks again and again after a
 * failure may do so until somebody has signed in, who needs none.
 */
export const getAppAuthToken = async () => holder.isUser || fetchGuestTokens();

/** The refresh ended in a sign-out, of which the event bus has been told, or its holder has gone meanwhile. */
export class SignedOut extends Error {
  /** Only when the identity server refused. */
  constructor(readonly response?: HttpFailure['response']) {
    super('Signed out');
  }
}

type Refreshed = { status: number; data?: Partial<Tokens> };
type Refresh = { fields: object; isGuest: boolean; isWanted: () => boolean };

/**
 * Exchanges the refresh token, which ends soon after, for new tokens. Without a network this waits for it.
 * With the identity server away it lasts until that is back and the user has pressed "Try again".
 */
export const generateNewToken = oneAtATime(async (): Promise<Refreshed> => {
  const isWanted = rememberHolder();
  const refresh_token = await getRefreshToken();
  const isGuest = !getState().authReducer.loginData && !(await AppStorage.isSocialLogin());
  if (!refresh_token) throw new Error('No refresh token');

  const { azp } = decodeJwtToken(refresh_token);
  if (!isGuest && azp !== USER_CLIENT) {
    appEventBus.emit('app-force-logout');
    throw new SignedOut();
  }

  const fields = isGuest
    ? { grant_type: 'refresh_token', client_id: CLIENT_ID, refresh_token, client_secret: CLIENT_SECRET }
    : { grant_type: 'refresh_token', client_id: USER_CLIENT, refresh_token };
  const refresh = { fields, isGuest, isWanted };
  return (await tryRepeatedly(refresh)) ?? tryBehindDialog(refresh);
});

const WAITS = [1000, 2000, 4000, 10_000, 20_000];
const wait = (duration: number) => new Promise(resolve => setTimeout(resolve, duration));

/** Six attempts; nothing when the identity server was away for all of them. */
const tryRepeatedly = async (refresh: Refresh): Promise<Refreshed | undefined> => {
  for (let attempt = 0; ; attempt += 1) {
    await whenOnline();
    if (!refresh.isWanted()) throw new SignedOut();
    // The server takes a token again for a minute. A first answer that seems to be lost is given up so early that the
    // second one may be slow.
    const { status, data } = await post(refresh.fields, attempt ? 60_000 : SEEMS_LOST);
    if (!refresh.isWanted()) throw new SignedOut();

    if (status === 400 || status === 401) return refused(refresh, { status, data });
    if (status >= 200 && status < 300) {
      // The page of some proxy in between has no tokens.
      if (data?.access_token && data.refresh_token) await keepTokens(data as Tokens);
      return { status, data };
    }
    if (attempt === WAITS.length) return undefined;
    await wait(WAITS[attempt]);
  }
};

/** Status 0: no answer. */
const post = (fields: object, timeout: number): Promise<Refreshed> =>
  axios
    .post(keycloakBaseUrl + LOGIN_API, fields, { ...formConfig, timeout })
    .catch((failure: HttpFailure) => failure.response ?? { status: 0 });

const refused = async ({ isGuest }: Refresh, response: HttpFailure['response']): Promise<Refreshed> => {
  // A guest has nothing to lose: he begins anew.
  if (isGuest && (await fetchGuestTokens())) return { status: 200, data: { access_token: accessToken! } };
  appEventBus.emit('app-logout', 'logout');
  throw new SignedOut(response);
};

/** Goes on trying while the dialog is open. The outcome waits there until the user presses "Try again". */
const tryBehindDialog = async (refresh: Refresh): Promise<Refreshed> => {
  dispatchAction(setIsKeyCloakErrorRetryButtonClicked(false));
  dispatchAction(setIsKeyCloakErrorModalVisible(true));

  const outcome = tryRepeatedly(refresh).then(answer => answer ?? tryBehindDialog(refresh));
  outcome.catch(() => {}); // It is handed on below, which may be much later.
  await stateFulfils(state => state.internetReducer.isKeyCloakErrorRetryButtonClicked);
  return outcome;
};
