import AsyncStorage from '@react-native-async-storage/async-storage';
import { AppleAuthenticationScope, signInAsync } from 'expo-apple-authentication';
import * as Application from 'expo-application';
import { AuthRequest, makeRedirectUri } from 'expo-auth-session';
import { openAuthSessionAsync } from 'expo-web-browser';
import { Linking } from 'react-native';
import { isIos } from '../device/platform';
import { logError } from '../logger';
import { settings } from '../settings';
import { protectedStorage } from '../storage/protected';
import { googleTokenByCode, readGoogleAccount, signInWithFacebook, withCallbacks } from './providers';
import type { ShowPage, SocialSignIn } from './types';

const { google, facebook } = settings.socialSignIn;

const ASKED = 'asked-on-page';
/** In the plain storage, which a sign-out empties: without the time, what was asked does not count. */
const ASKED_AT = 'asked-on-page-at';
/** A later answer is refused by the provider, and somebody else may hold the phone. */
const ANSWER_LASTS = 600_000;

const rememberPage = async ({ state, codeVerifier }: AuthRequest) => {
  await protectedStorage.setItem(ASKED, JSON.stringify({ state, codeVerifier }));
  await AsyncStorage.setItem(ASKED_AT, String(Date.now()));
};

const forgetPage = async () => {
  await AsyncStorage.removeItem(ASKED_AT);
  await protectedStorage.removeItem(ASKED);
};

/**
 * On Android an answer may come when nobody waits for it: a phone that is short of memory has ended the app behind the
 * page, or the user has looked into the app meanwhile, which the kit takes for a closed page. The next press takes it.
 */
const takeMissedAnswer = async (returnAddress: string, request: AuthRequest) => {
  const askedAt = Number(await AsyncStorage.getItem(ASKED_AT));
  const asked = JSON.parse((await protectedStorage.getItem(ASKED)) ?? '{}');
  // Before anything else: the phone goes on telling of the same address, but an answer serves once.
  await forgetPage();
  const answer = Date.now() - askedAt < ANSWER_LASTS && (await Linking.getInitialURL());
  if (!answer || !answer.startsWith(returnAddress)) return undefined;
  const earlier = new AuthRequest({ ...request, state: asked.state });
  if (earlier.parseReturnUrl(answer).type !== 'success') return undefined;
  // The caller reads the answer by what it was asked with.
  Object.assign(request, asked);
  return answer;
};

const showPage: ShowPage = async (page, returnAddress, request) => {
  const missed = await takeMissedAnswer(returnAddress, request).catch(logError);
  if (missed) return missed;
  await rememberPage(request).catch(logError);
  const result = await openAuthSessionAsync(page, returnAddress);
  if (result.type !== 'success') return undefined;
  await forgetPage().catch(logError);
  return result.url;
};

/** The providers send the user back to the app under a scheme that they know. */
const returnAddress = (native: string) => makeRedirectUri({ native, path: 'signed-in' });

export const loginWithGoogle: SocialSignIn['loginWithGoogle'] = withCallbacks(async () => {
  const clientId = isIos ? google.iosClientId : google.androidClientId;
  const token = await googleTokenByCode(
    showPage,
    clientId,
    returnAddress(`${Application.applicationId}:/oauthredirect`),
  );
  return token ? readGoogleAccount(token) : undefined;
});

export const loginWithFacebook: SocialSignIn['loginWithFacebook'] = withCallbacks(() =>
  signInWithFacebook(showPage, returnAddress(`fb${facebook.appId}://authorize`)),
);

export const loginWithApple: SocialSignIn['loginWithApple'] = withCallbacks(async () => {
  const { EMAIL, FULL_NAME } = AppleAuthenticationScope;
  try {
    return await signInAsync({ requestedScopes: [EMAIL, FULL_NAME] });
  } catch (failure) {
    if ((failure as { code?: string }).code === 'ERR_REQUEST_CANCELED') return undefined;
    throw failure;
  }
});
