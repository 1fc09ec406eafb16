import { createAction } from '@reduxjs/toolkit';
import { getLocaleInitials } from '@/i18n/locale';
import { GET_USER_ID_API } from '@/services/endpoints';
import { errorBody, isTimeout, namedFailure } from '@/services/gateway/failure';
import { at, gateway, record } from '@/services/gateway/gateway';
import { registrationSlice } from '@/services/state/slice';
import { asking, lasting, send, watcher, withFailure } from '@/services/state/tasks';
import { AppStorage } from '@/services/storage/AppStorage';

type Newcomer = { registrationId?: string; city?: string; journeyType?: string; msisdn?: string };

export const getUserIdRequest = createAction<Newcomer>('ACTION_GET_USER_ID_REQUEST');
const getUserIdResponse = createAction<string>('ACTION_GET_USER_ID_RESPONSE');
const getUserIdError = createAction<unknown>('ACTION_GET_USER_ID_ERROR');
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
export const getUserIdReducer = registrationSlice(initial, on => {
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

type UserIdMapping = { userId: string; userContextHash: string };

/** Makes or updates the newcomer's user record for a number. From then on every request of his names it. */
export const getUserId = async ({ registrationId, city, journeyType, msisdn }: Newcomer) => {
  const user = { msisdn, registrationId, userId: (await AppStorage.getUserId())?.trim() };
  try {
    const { userId, userContextHash } = await record<UserIdMapping>(
      gateway.post(at('user', GET_USER_ID_API), {
        language: getLocaleInitials(),
        city,
        journeyType,
        ...user,
      }),
    );
    if (!userId) throw new Error('No user');
    await Promise.all([AppStorage.setUserId(userId), AppStorage.setUserContextHash(userContextHash)]);
    return userId;
  } catch (failure) {
    throw isTimeout(failure) ? namedFailure(failure) : errorBody(failure) || { error: 'unknown error' };
  }
};

export const userIdWatcher = watcher(
  lasting.latest(getUserIdRequest, send(getUserId, getUserIdResponse, withFailure(getUserIdError))),
);

/** Gets the user id for a number that needs no reservation: one that moves over from Kivo. */
export const mapUserId = asking(getUserIdRequest, getUserIdResponse, getUserIdError);
