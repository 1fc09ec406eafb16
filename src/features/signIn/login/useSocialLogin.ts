import { type RefObject, useRef } from 'react';
import { useSelector } from 'react-redux';
import { decodeJwtToken } from '@/services/format/texts';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { loginWithApple, loginWithFacebook, loginWithGoogle } from '@/services/socialSignIn';
import type { AppleAccount, FacebookAccount, GoogleAccount } from '@/services/socialSignIn/types';
import type { AppState } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { Attempt } from './afterSignIn';
import { useLater, useOnChange } from '@/ui/hooks/timing';
import { actionSocialLoginClear, actionSocialLoginRequest, type SocialProvider } from '../social';

type Login = {
  begin: (attempt: Attempt) => void;
  end: () => void;
  isActing: () => boolean;
  isActingCovered: RefObject<boolean>;
};

/** The user has an account there, but none here. */
const UNKNOWN_ACCOUNT = ['NOT_FOUND', 'INVALID_REQUEST'];

/** The sign-in with a provider's account. What follows its success is the road of every sign-in. */
export function useSocialLogin({ begin, end, isActing, isActingCovered }: Login) {
  const { socialLoginResponse, socialLoginError } = useSelector(
    (state: AppState) => state.socialLoginReducer,
  );
  const unknownAccountSheet = useRef<SheetHandle>(null);
  const genericSheet = useRef<SheetHandle>(null);
  const later = useLater();

  const showSocialSDKError = () => {
    isActingCovered.current = false;
    later(() => genericSheet.current?.open(), 300);
  };

  const initiateSocialLogin = (provider: SocialProvider, username: string, accessToken: string) => {
    // In a browser the user may have gone elsewhere while the provider's window was open.
    if (!isActing()) return;
    begin({ username });
    AppStorage.setSocialEmail(username);
    dispatchAction(actionSocialLoginRequest({ provider, accessToken }));
  };
  const goOnWith = {
    google: ({ user, accessToken }: GoogleAccount) => initiateSocialLogin('google', user.email, accessToken),
    facebook: ({ email, accessToken }: FacebookAccount) =>
      initiateSocialLogin('facebook', email, accessToken),
    apple: ({ identityToken }: AppleAccount) => {
      if (!identityToken) return showSocialSDKError();
      initiateSocialLogin('apple', decodeJwtToken(identityToken).email, identityToken);
    },
  };

  useOnChange(socialLoginResponse, () => {
    if (!socialLoginResponse) return;
    AppStorage.setIsSocialLogin(true);
    dispatchAction(actionSocialLoginClear());
  });
  useOnChange(socialLoginError, () => {
    if (!socialLoginError) return;
    end();
    if (UNKNOWN_ACCOUNT.includes(socialLoginError.status ?? '')) {
      later(() => unknownAccountSheet.current?.open(), 400);
    } else showSocialSDKError();
    dispatchAction(actionSocialLoginClear());
  });

  /** For the buttons of this screen. */
  const callbacks = {
    onGoogleSuccess: (account: GoogleAccount) => {
      logEventInUXCam(UxCamEvents.LoginGoogle);
      goOnWith.google(account);
    },
    onFacebookSuccess: (account: FacebookAccount) => {
      logEventInUXCam(UxCamEvents.LoginFb);
      goOnWith.facebook(account);
    },
    onAppleSucces: (account: AppleAccount) => {
      logEventInUXCam(UxCamEvents.LoginApple);
      goOnWith.apple(account);
    },
    onGoogleError: showSocialSDKError,
    onFacebookError: showSocialSDKError,
    onAppleError: showSocialSDKError,
  };

  /** The forgotten-password screen, which covers this one, has found that the account is a social one. */
  const socialLoginFromForgotPassword = (provider: SocialProvider) => {
    isActingCovered.current = true;
    if (provider === 'google') loginWithGoogle(goOnWith.google, showSocialSDKError);
    if (provider === 'facebook') loginWithFacebook(goOnWith.facebook, showSocialSDKError);
    if (provider === 'apple') loginWithApple(goOnWith.apple, showSocialSDKError);
  };

  return { callbacks, socialLoginFromForgotPassword, unknownAccountSheet, genericSheet };
}
