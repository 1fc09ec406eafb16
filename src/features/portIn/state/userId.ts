import { createAction } from '@reduxjs/toolkit';
import { lastingSlice } from '@/services/state/slice';

type Query = { registrationId?: string; msisdn?: string; journeyType?: string };

export const getUserIdRequest = createAction<Query>('ACTION_GET_USER_ID_REQUEST');
export const getUserIdResponse = createAction<string>('ACTION_GET_USER_ID_RESPONSE');
export const getUserIdError = createAction<unknown>('ACTION_GET_USER_ID_ERROR');
export const userIdClearRequest = createAction('ACTION_GET_USER_ID_CLEAR_REQUEST');
export const userIdErrorClearRequest = createAction('ACTION_GET_USER_ID_ERROR_CLEAR_REQUEST');

type UserId = {
  isLoading: boolean;
  isError: boolean;
  userrIdData: string | null;
  error: unknown;
  /** Turns with every answer, so that an equal one is seen too. */
  stateModified: boolean;
};
const initial: UserId = {
  isLoading: false,
  isError: false,
  userrIdData: null,
  error: null,
  stateModified: false,
};

/** The user id that belongs to a number. */
export const getUserIdReducer = lastingSlice(initial, on => {
  on(getUserIdRequest, { isLoading: true, isError: false, error: null });
  on(getUserIdResponse, (userrIdData, { stateModified }) => ({
    isLoading: false,
    isError: false,
    userrIdData,
    error: null,
    stateModified: !stateModified,
  }));
  on(getUserIdError, error => ({ isLoading: false, isError: true, error }));
  on(userIdClearRequest, { isLoading: false, isError: false, userrIdData: null, error: null });
  on(userIdErrorClearRequest, { isError: false, error: null });
});
