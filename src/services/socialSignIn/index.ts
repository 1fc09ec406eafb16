import { AppleAuthenticationScope, signInAsync } from 'expo-apple-authentication';
import * as Application from 'expo-application';
import { makeRedirectUri } from 'expo-auth-session';
import { openAuthSessionAsync } from 'expo-web-browser';
import { isIos } from '../device/platform';
import { settings } from '../settings';
import { googleTokenByCode, readGoogleAccount, signInWithFacebook, withCallbacks } from './providers';
import type { ShowPage, SocialSignIn } from './types';

const { google, facebook } = settings.socialSignIn;

const showPage: ShowPage = async (page, returnAddress) => {
  const result = await openAuthSessionAsync(page, returnAddress);
  return result.type === 'success' ? result.url : undefined;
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
