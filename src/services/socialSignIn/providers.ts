import {
  AuthRequest,
  type AuthRequestConfig,
  exchangeCodeAsync,
  Prompt,
  ResponseType,
} from 'expo-auth-session';
import { settings } from '../settings';
import type { FacebookAccount, GoogleAccount, LoginWith, ShowPage } from './types';

const { google, facebook } = settings.socialSignIn;

/** The page ended without a token and without an error. */
const UNSPECIFIED = 'EUNSPECIFIED';

const DOUBLE_TAP = 2000;
/** When the provider's page that is still open was asked for. */
let askedAt = 0;

/** Turns a sign-in into the two callbacks. No account and no failure: the user changed his mind. */
export const withCallbacks =
  <Account>(signIn: () => Promise<Account | undefined>): LoginWith<Account> =>
  async (onSuccess, onError) => {
    if (Date.now() - askedAt < DOUBLE_TAP) return;
    askedAt = Date.now();
    let account: Account | undefined;
    try {
      account = await signIn();
    } catch (failure) {
      onError?.(failure);
      return;
    } finally {
      askedAt = 0;
    }
    if (account) onSuccess?.(account);
  };

/** Asks a provider on its own page: nothing when the user closed it or declined. */
export const askOnPage = async (showPage: ShowPage, page: string, config: AuthRequestConfig) => {
  const request = new AuthRequest(config);
  const address = await request.makeAuthUrlAsync({ authorizationEndpoint: page });
  const returned = await showPage(address, config.redirectUri, request);
  if (!returned) return undefined;

  const result = request.parseReturnUrl(returned);
  if (result.type === 'error' && result.error?.code !== 'access_denied') throw result.error;
  if (result.type !== 'success') return undefined;
  return { ...result.params, verifier: request.codeVerifier ?? '' } as Record<string, string>;
};

const read = async (address: string, headers?: Record<string, string>) => {
  const answer = await fetch(address, { headers });
  if (!answer.ok) throw new Error(`No profile: status ${answer.status}`);
  return answer.json();
};

const ofGoogle = {
  scopes: ['openid', 'profile', 'email'],
  // Otherwise the page takes the one account that the phone's browser knows, whoever holds the phone.
  prompt: Prompt.SelectAccount,
};

/** For a phone's client, which has no secret: the page gives a code, and only this app can exchange it. */
export const googleTokenByCode = async (showPage: ShowPage, clientId: string, redirectUri: string) => {
  const answer = await askOnPage(showPage, google.page, { ...ofGoogle, clientId, redirectUri });
  if (!answer) return undefined;
  const { accessToken } = await exchangeCodeAsync(
    { clientId, redirectUri, code: answer.code, extraParams: { code_verifier: answer.verifier } },
    { tokenEndpoint: google.token },
  );
  return accessToken;
};

export const googleToken = async (showPage: ShowPage, clientId: string, redirectUri: string) => {
  const answer = await askOnPage(showPage, google.page, {
    ...ofGoogle,
    clientId,
    redirectUri,
    responseType: ResponseType.Token,
    usePKCE: false,
  });
  return answer?.access_token;
};

export const readGoogleAccount = async (accessToken: string): Promise<GoogleAccount> => ({
  user: await read(google.profile, { Authorization: `Bearer ${accessToken}` }),
  accessToken,
});

const REPEATS = 2;

export const signInWithFacebook = async (
  showPage: ShowPage,
  redirectUri: string,
  repeats = REPEATS,
): Promise<FacebookAccount | undefined> => {
  const answer = await askOnPage(showPage, facebook.page, {
    clientId: facebook.appId,
    redirectUri,
    scopes: ['public_profile', 'email'],
    responseType: ResponseType.Token,
    usePKCE: false,
    // A repeated sign-in begins from the start, as if the user had signed out there.
    extraParams: repeats < REPEATS ? { auth_type: 'reauthenticate' } : {},
  });
  if (!answer) return undefined;
  const accessToken = answer.access_token;
  if (!accessToken) {
    if (repeats) return signInWithFacebook(showPage, redirectUri, repeats - 1);
    throw Object.assign(new Error('No token'), { code: UNSPECIFIED });
  }

  const query = new URLSearchParams({ fields: 'name,email,picture.type(large)', access_token: accessToken });
  const profile = await read(`${facebook.profile}?${query}`);
  const userID = String(profile.id);
  return { ...profile, accessToken, userID, email: profile.email || `${userID}@${facebook.mailDomain}` };
};
