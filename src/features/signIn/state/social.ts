import { createAction } from '@reduxjs/toolkit';
import { call, put } from 'redux-saga/effects';
import { SOCIAL_LOGIN_API } from '@/services/endpoints';
import { errorBody } from '@/services/gateway/failure';
import { at, gateway, record } from '@/services/gateway/gateway';
import { setUserTokens } from '@/services/identity/tokens';
import { slice } from '@/services/state/slice';
import { asking, latest, watcher } from '@/services/state/tasks';
import { type TokenResponse, userLoginSuccess } from './auth';

export const SOCIAL_LOGIN_PROVIDERS = { google: 'google', facebook: 'facebook', apple: 'apple' } as const;
export type SocialProvider = keyof typeof SOCIAL_LOGIN_PROVIDERS;
/** The provider's access token; of Apple the identity token. */
export type SocialLoginPayload = { provider: SocialProvider; accessToken: string };
type SocialError = { status?: string };

export const actionSocialSignupRequest = createAction<SocialLoginPayload>('SOCIAL_SIGNUP_REQUEST');
export const actionSocialSignupResponse = createAction<TokenResponse>('SOCIAL_SIGNUP_RESPONSE');
export const actionSocialSignupError = createAction<SocialError>('SOCIAL_SIGNUP_ERROR');
export const actionSocialSignupClear = createAction('SOCIAL_SIGNUP_CLEAR');
export const actionSocialLoginRequest = createAction<SocialLoginPayload>('SOCIAL_LOGIN_REQUEST');
export const actionSocialLoginResponse = createAction<TokenResponse>('SOCIAL_LOGIN_RESPONSE');
export const actionSocialLoginError = createAction<SocialError>('SOCIAL_LOGIN_ERROR');
export const actionSocialLoginClear = createAction('SOCIAL_LOGIN_CLEAR');
export const actionSocialReducerClear = createAction('SOCIAL_REDUCER_CLEAR');

type SocialLogin = {
  isSocialSignupInProgress: boolean;
  socialSignupResponse: TokenResponse | null;
  socialSignupError: SocialError | null;
  isSocialLoginInProgress: boolean;
  socialLoginResponse: TokenResponse | null;
  socialLoginError: SocialError | null;
};

const signup = { isSocialSignupInProgress: false, socialSignupResponse: null, socialSignupError: null };
const login = { isSocialLoginInProgress: false, socialLoginResponse: null, socialLoginError: null };
const initial: SocialLogin = { ...signup, ...login };

export const socialLoginReducer = slice(initial, on => {
  on(actionSocialSignupRequest, { ...signup, isSocialSignupInProgress: true });
  on(actionSocialSignupResponse, socialSignupResponse => ({ ...signup, socialSignupResponse }));
  on(actionSocialSignupError, socialSignupError => ({ ...signup, socialSignupError }));
  on(actionSocialSignupClear, signup);
  on(actionSocialLoginRequest, { ...login, isSocialLoginInProgress: true });
  on(actionSocialLoginResponse, socialLoginResponse => ({ ...login, socialLoginResponse }));
  on(actionSocialLoginError, socialLoginError => ({ ...login, socialLoginError }));
  on(actionSocialLoginClear, login);
  on(actionSocialReducerClear, initial);
});

const socialLoginCall = ({ provider, accessToken }: SocialLoginPayload) =>
  record<TokenResponse>(gateway.get(at('user', SOCIAL_LOGIN_API, provider, accessToken)));

type Maker<Payload> = (payload: Payload) => { type: string; payload: Payload };

/** Exchanges the provider's token for the app's own. The results go to the given actions, in their order. */
const exchange = (responses: Maker<TokenResponse>[], errors: Maker<SocialError>[]) =>
  function* ({ payload }: { payload: SocialLoginPayload }): Generator<any, void, any> {
    let answer: TokenResponse | undefined;
    let error: SocialError = {};
    try {
      answer = yield call(socialLoginCall, payload);
    } catch (failure) {
      error = errorBody(failure) || {};
    }
    if (answer?.access_token) {
      setUserTokens(answer);
      for (const response of responses) yield put(response(answer));
    } else {
      for (const made of errors) yield put(made(error));
    }
  };

const socialSignIn = exchange([actionSocialLoginResponse, userLoginSuccess], [actionSocialLoginError]);
const socialSignUp = exchange(
  [actionSocialSignupResponse, actionSocialLoginResponse, userLoginSuccess],
  [actionSocialSignupError, actionSocialLoginError],
);

export const socialLoginWatcherSaga = watcher(
  latest(actionSocialSignupRequest, socialSignUp),
  latest(actionSocialLoginRequest, socialSignIn),
);

export const signUpWithProvider = asking(
  actionSocialSignupRequest,
  actionSocialSignupResponse,
  actionSocialSignupError,
);
export const signInWithProvider = asking(
  actionSocialLoginRequest,
  actionSocialLoginResponse,
  actionSocialLoginError,
);
