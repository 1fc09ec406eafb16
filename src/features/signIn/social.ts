import { createAction } from '@reduxjs/toolkit';
import { slice } from '@/services/state/slice';
import type { TokenResponse } from './auth';

export const SOCIAL_LOGIN_PROVIDERS = { google: 'google', facebook: 'facebook', apple: 'apple' } as const;
export type SocialLoginPayload = { provider: keyof typeof SOCIAL_LOGIN_PROVIDERS; accessToken: string };
export type SocialError = { status?: string; [field: string]: unknown };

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
