import { createAction } from '@reduxjs/toolkit';
import { slice } from '@/services/state/slice';

/** What the server knows of an account by its e-mail address or number. */
export type UserDetails = {
  user?: string;
  emailId?: string;
  phoneNo?: string;
  activationStatus?: string;
  /** "google", "facebook" or "apple" when the account was made through one of them. */
  loginProvider?: string;
};

export const actionGetOnlyUserDetailsOnboardingRequest = createAction('ACTION_GET_USER_DETAILS_REQUEST');
export const actionGetOnlyUserDetailsOnboardingResponse = createAction<UserDetails>(
  'ACTION_GET_USER_DETAILS_RESPONSE',
);
export const actionGetOnlyUserDetailsOnboardingError = createAction<unknown>('ACTION_GET_USER_DETAILS_ERROR');
export const actionGetOnlyUserDetailsOnboardingClear = createAction('ACTION_GET_USER_DETAILS_CLEAR');

type AccountDetails = {
  isLoadingUserDetails: boolean;
  errorUserDetails: unknown;
  responseUserDetails: UserDetails | null;
};

const initial: AccountDetails = {
  isLoadingUserDetails: false,
  errorUserDetails: null,
  responseUserDetails: null,
};

export const getOnlyUserDetailsOnboardingReducer = slice(initial, on => {
  on(actionGetOnlyUserDetailsOnboardingRequest, {
    isLoadingUserDetails: true,
    errorUserDetails: null,
    responseUserDetails: null,
  });
  on(actionGetOnlyUserDetailsOnboardingResponse, responseUserDetails => ({
    isLoadingUserDetails: false,
    errorUserDetails: null,
    responseUserDetails,
  }));
  on(actionGetOnlyUserDetailsOnboardingError, errorUserDetails => ({
    isLoadingUserDetails: false,
    errorUserDetails,
    responseUserDetails: null,
  }));
  on(actionGetOnlyUserDetailsOnboardingClear, initial);
});
