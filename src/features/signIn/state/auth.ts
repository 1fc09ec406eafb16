import { createAction } from '@reduxjs/toolkit';
import { actionSignOut } from '@/services/state/signOut';
import { lastingSlice } from '@/services/state/slice';
import { asking } from '@/services/state/tasks';

/** The identity server's answer to a sign-in. */
export type TokenResponse = {
  access_token: string;
  expires_in: number;
  refresh_token: string;
  refresh_expires_in: number;
};

export type SignInRequest = {
  username: string;
  password: string;
  /** A newcomer's first sign-in, which is tried up to five times. */
  isAccountCreation?: boolean;
};

export type SignInError = {
  error?: string;
  error_description?: string;
  disabled?: boolean;
  lastFailure?: number;
};

export const requestUserLogin = createAction<SignInRequest>('ACTION_SIGN_IN_REQUEST');
export const userLoginSuccess = createAction<TokenResponse>('ACTION_SIGN_IN_SUCCESS');
export const userLoginError = createAction<SignInError>('ACTION_SIGN_IN_ERROR');
export const actionSignOutRequest = createAction('ACTION_SIGN_OUT_REQUEST');
const actionSignOutError = createAction('ACTION_SIGN_OUT_ERROR');
export const restoreUserToken = createAction<TokenResponse>('ACTION_RESTORE_TOKEN');
export const actionResetToDefault = createAction('ACTION_RESET_TO_DEFAULT');
export const keycloakLoadingStart = createAction('ACTION_KEYCLOAK_REQUEST_LOADING_START');
export const keycloakLoadingFinish = createAction('ACTION_KEYCLOAK_REQUEST_LOADING_FINISH');
export const keycloakRetryError = createAction<boolean>('ACTION_KEYCLOAK_REQUEST_RETRY_ERROR');

/** Signs in with a password. By the time of its answer the tokens are the user's. */
export const signIn = asking(requestUserLogin, userLoginSuccess, userLoginError);

/** The `error` of a sign-in that failed for no fault of the user's. */
export const SERVER_FAILURE = 'server_error';

type Auth = {
  /** True from a sign-in until a screen has acted on it; `loginData` lasts. */
  isLoggedIn: boolean;
  /** Present exactly while a user is signed in. */
  loginData: TokenResponse | null;
  isLoading: boolean;
  isError: boolean;
  error: SignInError | null;
  isKeycloakLogInLoading: boolean;
  keycloakRetryError: boolean;
  loginFailedAfterFiveAttempts: boolean;
};

const initial: Auth = {
  isLoggedIn: false,
  loginData: null,
  isLoading: false,
  isError: false,
  error: null,
  isKeycloakLogInLoading: false,
  keycloakRetryError: false,
  loginFailedAfterFiveAttempts: false,
};

/** Whether a sign-out is under way: a sign-in has no `loginData` yet. The next start ends one that was cut short. */
export const isSigningOut = ({ isLoading, loginData }: Auth) => isLoading && loginData !== null;

export const loginReducer = lastingSlice(initial, on => {
  on(requestUserLogin, { loginData: null, isLoading: true, isLoggedIn: false, isError: false, error: null });
  on(userLoginSuccess, loginData => ({
    loginData,
    isLoading: false,
    isLoggedIn: true,
    isError: false,
    error: null,
  }));
  on(userLoginError, error => ({
    loginData: null,
    isLoading: false,
    isLoggedIn: false,
    isError: true,
    error,
  }));
  on(actionSignOutRequest, { isLoading: true, isError: false, error: null });
  on(actionSignOut, initial);
  on(actionSignOutError, { isLoading: false });
  on(restoreUserToken, loginData => ({ loginData, isLoading: false, isLoggedIn: true }));
  on(actionResetToDefault, (_, { loginData }) => ({ ...initial, loginData }));
  on(keycloakLoadingStart, { isKeycloakLogInLoading: true });
  on(keycloakLoadingFinish, { isKeycloakLogInLoading: false });
  on(keycloakRetryError, hasFailed => ({
    keycloakRetryError: hasFailed,
    loginFailedAfterFiveAttempts: !hasFailed,
  }));
});
