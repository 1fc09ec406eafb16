import axios from 'axios';
import { appEventBus } from '../appEventBus';
import { CLIENT_ID, CLIENT_SECRET, LOGIN_API, USER_CLIENT } from '../endpoints';
import { keycloakBaseUrl } from '../environment';
import { decodeJwtToken } from '../format/texts';
import type { HttpFailure } from '../gateway/failure';
import { logError } from '../logger';
import { dispatchAction, getState, stateFulfils } from '../state/handle';
import { setIsKeyCloakErrorModalVisible, setIsKeyCloakErrorRetryButtonClicked } from '../state/internet';
import { AppStorage } from '../storage/AppStorage';
import { protectedStorage } from '../storage/protected';
import { formConfig, httpClient } from './httpClient';

export type TokenAnswer = {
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

const store = (key: string, value: string) => {
  protectedStorage.setItem(key, value).catch(logError);
};

const getStoredToken = () => protectedStorage.getItem(ACCESS_TOKEN);

/** Every call of the app needs it, so the keychain is asked only until this run has a token of its own. */
export const getToken = async () => accessToken || getStoredToken();
export const getRefreshToken = () => protectedStorage.getItem(REFRESH_TOKEN);
export const getAuthenticationToken = () => accessToken;

export const setToken = (token: string) => {
  accessToken = token;
  store(ACCESS_TOKEN, token);
};

export const setRefreshToken = (token: string) => store(REFRESH_TOKEN, token);

export const setAuthenticationTokens = (
  token: string,
  expiresIn: number,
  refreshToken: string,
  refreshExpiresIn: number,
) => {
  setToken(token);
  setRefreshToken(refreshToken);
  store(ACCESS_TOKEN_EXPIRY, JSON.stringify(expiresIn));
  store(REFRESH_TOKEN_EXPIRY, JSON.stringify(refreshExpiresIn));
};

export const removeAuthenticationTokens = () => {
  accessToken = null;
  for (const key of [ACCESS_TOKEN, ACCESS_TOKEN_EXPIRY, REFRESH_TOKEN, REFRESH_TOKEN_EXPIRY]) {
    protectedStorage.removeItem(key).catch(logError);
  }
};

/** Fetches a guest's token. False: the identity server answered, but without one. */
export const getAppAuthToken = async () => {
  AppStorage.setIsSocialLogin(false);
  const { status, data } = await httpClient.post<TokenAnswer>(
    LOGIN_API,
    {
      grant_type: 'client_credentials',
      client_id: CLIENT_ID,
      client_secret: CLIENT_SECRET,
      scope: 'offline_access',
    },
    formConfig,
  );
  if (status !== 200 || !data?.access_token) return false;
  setAuthenticationTokens(data.access_token, data.expires_in, data.refresh_token, data.refresh_expires_in);
  return true;
};

/** The refresh ended in a sign-out, of which the event bus has been told. */
export class SignedOut extends Error {
  /** Only when the identity server refused. */
  constructor(readonly response?: HttpFailure['response']) {
    super('Signed out');
  }
}

type Refreshed = { status: number; data: Pick<TokenAnswer, 'access_token' | 'refresh_token'> };

/**
 * Exchanges the refresh token for new tokens. With the identity server away this lasts until it is back
 * and the user has pressed "Try again".
 */
export const generateNewToken = async (): Promise<Refreshed> => {
  const former = accessToken;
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
  return (await tryRepeatedly({ fields, former })) ?? tryBehindDialog({ fields, former });
};

type Refresh = {
  fields: { refresh_token: string };
  /** The access token that was held at the start. */
  former: string | null;
};

const WAITS = [1000, 2000, 4000, 10_000, 20_000];
const wait = (duration: number) => new Promise(resolve => setTimeout(resolve, duration));

/** Six attempts; nothing when the identity server was away for all of them. */
const tryRepeatedly = async (refresh: Refresh): Promise<Refreshed | undefined> => {
  for (let attempt = 0; ; attempt += 1) {
    try {
      const answer = await axios.post<TokenAnswer>(keycloakBaseUrl + LOGIN_API, refresh.fields, {
        ...formConfig,
        // Longer than for other requests, but a connection that died silently must not hold up every call.
        timeout: 60_000,
      });
      const { access_token, refresh_token } = answer.data ?? {};
      // The page of some proxy in between has no tokens, and whoever signed in or out meanwhile has newer ones.
      if (access_token && refresh_token && accessToken === refresh.former) {
        setToken(access_token);
        setRefreshToken(refresh_token);
      }
      return answer;
    } catch (failure) {
      const { response } = failure as HttpFailure;
      if (response?.status === 400 || response?.status === 401) return refused(refresh, response);
      if (attempt === WAITS.length) return undefined;
      await wait(WAITS[attempt]);
    }
  }
};

const refused = async ({ fields }: Refresh, response: HttpFailure['response']): Promise<Refreshed> => {
  const [access_token, refresh_token] = await Promise.all([getStoredToken(), getRefreshToken()]);
  // Refreshes run side by side. Where a refresh token serves only once, the quickest has fetched tokens for all.
  if (access_token && refresh_token && refresh_token !== fields.refresh_token) {
    return { status: 200, data: { access_token, refresh_token } };
  }
  appEventBus.emit('app-logout', 'logout');
  throw new SignedOut(response);
};

/** Every series of attempts that began behind the dialog. */
const seriesBehindDialog: Promise<unknown>[] = [];

/** Goes on trying while the dialog is open. The outcome waits there until the user presses "Try again". */
const tryBehindDialog = async (refresh: Refresh): Promise<Refreshed> => {
  dispatchAction(setIsKeyCloakErrorRetryButtonClicked(false));
  dispatchAction(setIsKeyCloakErrorModalVisible(true));

  const series = tryRepeatedly(refresh);
  seriesBehindDialog.push(series);
  const outcome = series.then(answer => answer ?? tryBehindDialog(refresh));
  outcome.catch(() => {}); // It is handed on below, which may be much later.

  // The flag may still be set from the last time, because an action reaches the slices later.
  await stateFulfils(state => !state.internetReducer.isKeyCloakErrorRetryButtonClicked);
  await stateFulfils(state => state.internetReducer.isKeyCloakErrorRetryButtonClicked);
  await Promise.allSettled(seriesBehindDialog);
  return outcome;
};
