import { createAction } from '@reduxjs/toolkit';
import type { UnknownAction } from 'redux';
import { lastingSlice } from './slice';

export const actionAddFailedApiCall = createAction<UnknownAction>('ACTION_ADD_FAILED_API_CALL');
export const clearInternetFailedDispatch = createAction('CLEAR_INTERNET_FAILED_DISPATCH');
export const setIsKeyCloakErrorModalVisible = createAction<boolean>('SET_IS_KEYCLOAK_ERROR');
export const setIsKeyCloakErrorRetryButtonClicked = createAction<boolean>(
  'SET_IS_KEYCLOAK_ERROR_MODAL_BUTTON_CLICKED',
);

type Internet = {
  /** Requests held back while the device was offline, the newest first. */
  failedApiCalls: UnknownAction[];
  /** The dialog about the identity server is to be shown. */
  isKeyCloakError: boolean;
  /** "Try again" was pressed there since the last failure. */
  isKeyCloakErrorRetryButtonClicked: boolean;
};

const initial: Internet = {
  failedApiCalls: [],
  isKeyCloakError: false,
  isKeyCloakErrorRetryButtonClicked: false,
};

export const internetReducer = lastingSlice(initial, on => {
  on(actionAddFailedApiCall, (action, { failedApiCalls }) => ({
    failedApiCalls: [action, ...failedApiCalls],
  }));
  on(clearInternetFailedDispatch, { failedApiCalls: [] });
  on(setIsKeyCloakErrorModalVisible, isKeyCloakError => ({ isKeyCloakError }));
  on(setIsKeyCloakErrorRetryButtonClicked, isKeyCloakErrorRetryButtonClicked => ({
    isKeyCloakErrorRetryButtonClicked,
  }));
});
