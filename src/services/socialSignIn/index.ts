import AsyncStorage from '@react-native-async-storage/async-storage';
import { AppleAuthenticationScope, signInAsync } from 'expo-apple-authentication';
import * as Application from 'expo-application';
import { AuthRequest, makeRedirectUri } from 'expo-auth-session';
import { openAuthSessionAsync } from 'expo-web-browser';
import { Linking } from 'react-native';
import { isIos } from '../device/platform';
import { logError } from '../logger';
import { settings } from '../settings';
import { googleTokenByCode, readGoogleAccount, signInWithFacebook, withCallbacks } from './providers';
import type { ShowPage, SocialSignIn } from './types';

const { google, facebook } = settings.socialSignIn;

/** In the plain storage, which a sign-out empties of all that was the user's. It is worth nothing without the answer. */
const ASKED = 'asked-on-page';
/** Later the provider no longer knows it, and somebody else may hold the phone. */
const ANSWER_LASTS = 600_000;

/**
 * On Android an answer may come when nobody waits for it: a phone that is short of memory has ended the app behind the
 * page. The next press takes it.
 */
const takeMissedAnswer = async (returnAddress: string, request: AuthRequest) => {
  const { askedAt, ...asked } = JSON.parse((await AsyncStorage.getItem(ASKED)) ?? '{}');
  // Before anything else: the phone goes on telling of the same address, but an answer serves once.
  await AsyncStorage.removeItem(ASKED);
  const answer = Date.now() - askedAt < ANSWER_LASTS && (await Linking.getInitialURL());
  if (!answer || !answer.startsWith(returnAddress)) return undefined;
  const earlier = new AuthRequest({ ...request, state: asked.state });
  if (earlier.parseReturnUrl(answer).type !== 'success') return undefined;
  Object.assign(request, asked);
  return answer;
};

const showPage: ShowPage = async (page, returnAddress, request) => {
  const missed = await takeMissedAnswer(returnAddress, request).catch(logError);
  if (missed) return missed;
  const { state, codeVerifier } = request;
  const asked = JSON.stringify({ state, codeVerifier, askedAt: Date.now() });
  await AsyncStorage.setItem(ASKED, asked).catch(logError);
  // In a task of its own, Android keeps a page after its end, and shows it again in place of the next one.
  const result = await openAuthSessionAsync(page, returnAddress, { createTask: false });
  if (result.type !== 'success') return undefined;
  await AsyncStorage.removeItem(ASKED).catch(logError);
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
