import { useRef } from 'react';
import { decodeJwtToken } from '@/services/format/texts';
import { logError } from '@/services/logger';
import { useAppNavigation } from '@/services/navigation';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { loginWithApple, loginWithFacebook, loginWithGoogle } from '@/services/socialSignIn';
import type { AppleAccount, FacebookAccount, GoogleAccount } from '@/services/socialSignIn/types';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { useAppEvent } from '@/ui/hooks/events';
import { useOnMount } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import {
  actionSocialLoginClear,
  signInWithProvider,
  type SocialLoginPayload,
  type SocialProvider,
} from '../state/social';
import { getSessionDetails, handleSessionData } from './afterSignIn';

type Account = SocialLoginPayload & { email: string };

/** The user has an account there, but none here. */
const UNKNOWN_ACCOUNT = ['NOT_FOUND', 'INVALID_REQUEST'];

/** The sign-in with a provider's account. */
export function useSocialLogin(rememberMe: boolean) {
  const navigation = useAppNavigation();
  const unknownAccountSheet = useRef<SheetHandle>(null);
  const genericSheet = useRef<SheetHandle>(null);
  /** The forgotten-password screen, which covers this one, has found that the account is a social one. */
  const isAskedFromAbove = useRef(false);
  useOnMount(() => () => void (isAskedFromAbove.current = false));

  const showSocialSDKError = () => genericSheet.current?.open();

  const enter = async ({ email, provider, accessToken }: Account) => {
    AppStorage.setSocialEmail(email);
    const outcome = await signInWithProvider({ provider, accessToken });
    dispatchAction(actionSocialLoginClear());
    if (outcome.is !== 'answer') return outcome;
    AppStorage.setIsSocialLogin(true);
    // There is no password to remember, but there may be one of somebody else who has not asked for it.
    if (!rememberMe) AppStorage.clearRememberMeFlag().catch(logError);
    return getSessionDetails(email);
  };
  const login = useRequest(enter, {
    actsCovered: true,
    onAnswer: session => handleSessionData(navigation, session, showSocialSDKError),
    onError: error =>
      UNKNOWN_ACCOUNT.includes(error?.status ?? '')
        ? unknownAccountSheet.current?.open()
        : showSocialSDKError(),
  });

  const initiateSocialLogin = (provider: SocialProvider, email: string, accessToken: string) => {
    // In a browser the user may have gone elsewhere while the provider's window was open.
    if (navigation.isFocused() || isAskedFromAbove.current) login.send({ provider, email, accessToken });
    isAskedFromAbove.current = false;
  };
  const withGoogle = ({ user, accessToken }: GoogleAccount) =>
    initiateSocialLogin('google', user.email, accessToken);
  const withFacebook = ({ email, accessToken }: FacebookAccount) =>
    initiateSocialLogin('facebook', email, accessToken);
  const withApple = ({ identityToken }: AppleAccount) =>
    identityToken
      ? initiateSocialLogin('apple', decodeJwtToken(identityToken).email, identityToken)
      : showSocialSDKError();

  /** For the buttons of this screen. */
  const callbacks = {
    onGoogleSuccess: (account: GoogleAccount) => {
      logEventInUXCam(UxCamEvents.LoginGoogle);
      withGoogle(account);
    },
    onFacebookSuccess: (account: FacebookAccount) => {
      logEventInUXCam(UxCamEvents.LoginFb);
      withFacebook(account);
    },
    onAppleSucces: (account: AppleAccount) => {
      logEventInUXCam(UxCamEvents.LoginApple);
      withApple(account);
    },
    onGoogleError: showSocialSDKError,
    onFacebookError: showSocialSDKError,
    onAppleError: showSocialSDKError,
  };

  useAppEvent('social_login_chosen', provider => {
    isAskedFromAbove.current = true;
    if (provider === 'google') loginWithGoogle(withGoogle, showSocialSDKError);
    if (provider === 'facebook') loginWithFacebook(withFacebook, showSocialSDKError);
    if (provider === 'apple') loginWithApple(withApple, showSocialSDKError);
  });

  return {
    isBusy: login.isBusy,
    callbacks,
    unknownAccountSheet,
    genericSheet,
  };
}
