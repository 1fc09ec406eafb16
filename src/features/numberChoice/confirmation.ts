import { createAction } from '@reduxjs/toolkit';
import { call, put } from 'redux-saga/effects';
import { getUserIdError, getUserIdRequest, getUserIdResponse } from '@/features/portIn/userId';
import { getLocaleInitials } from '@/i18n/locale';
import { GET_MSISDN_AVAILIBILTY, GET_USER_ID_API, MSISDN_CONFIRMATION_API } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { errorBody, isTimeout, namedFailure } from '@/services/gateway/failure';
import { config, httpClient } from '@/services/gateway/httpClient';
import { lastingSlice } from '@/services/state/slice';
import { latest, send, watcher } from '@/services/state/tasks';
import { AppStorage } from '@/services/storage/AppStorage';
import type { NumberRecord } from './numberRecord';

// A number is reserved ("confirmed"), and the newcomer gets a user record for it

type Reservation = {
  registrationId: string;
  msisdnId: string | number;
  msisdnNumber: string;
  categoryId?: number | string;
  categoryName?: string;
  city?: string;
  journeyType?: string;
  /** Never sent: the user id stored on the device is. */
  userId?: string | null;
};

export const msisdnConfirmationRequest = createAction<Reservation>('ACTION_MSISDN_CONFIRMATION_REQUEST');
const msisdnConfirmationResponse = createAction<NumberRecord>('ACTION_MSISDN_CONFIRMATION_RESPONSE');
const msisdnConfirmationError = createAction<unknown>('ACTION_MSISDN_CONFIRMATION_ERROR');
export const msisdnConfirmationClearRequest = createAction('ACTION_MSISDN_CONFIRMATION_CLEAR_REQUEST');

type Confirmation = {
  isLoading: boolean;
  isError: boolean;
  /** Outlives a later reservation that fails. */
  msisdnConfirmationData: NumberRecord | null;
  error: any;
};
const noReservation: Confirmation = {
  isLoading: false,
  isError: false,
  msisdnConfirmationData: null,
  error: null,
};

export const msisdnConfirmationReducer = lastingSlice(noReservation, on => {
  on(msisdnConfirmationRequest, { isLoading: true, isError: false, error: null });
  on(msisdnConfirmationResponse, msisdnConfirmationData => ({ ...noReservation, msisdnConfirmationData }));
  on(msisdnConfirmationError, error => ({ isLoading: false, isError: true, error }));
  on(msisdnConfirmationClearRequest, noReservation);
});

const msisdnConfirmationCall = async (
  { registrationId, msisdnId, msisdnNumber, categoryId, categoryName, journeyType }: Reservation,
  userId: string | null,
) => {
  const number = { registrationId, msisdnId, msisdnNumber, categoryId, categoryName };
  try {
    const { data } = await httpClient.post<NumberRecord | undefined>(
      getAbsoluteApiUrl(MICROSERVICES_ENUM.inventory, MSISDN_CONFIRMATION_API),
      { ...number, userId, journeyType, source: 'app' },
      config,
    );
    return data;
  } catch (failure) {
    throw errorBody(failure) || { error: 'Unknown error' };
  }
};

type UserIdMapping = { userId: string; userContextHash: string };
type Newcomer = { registrationId?: string; city?: string; journeyType?: string };

/** Makes or updates the newcomer's user record for a number. */
const getUserId = async (
  { registrationId, city, journeyType }: Newcomer,
  msisdn: string | undefined,
  userId: string | null,
) => {
  const user = { msisdn, registrationId, userId: userId?.trim() };
  try {
    const { data } = await httpClient.post<UserIdMapping>(
      getAbsoluteApiUrl(MICROSERVICES_ENUM.user, GET_USER_ID_API),
      { language: getLocaleInitials(), city, journeyType, ...user },
      config,
    );
    return data;
  } catch (failure) {
    throw isTimeout(failure) ? namedFailure(failure) : errorBody(failure) || { error: 'unknown error' };
  }
};

/** From now on the gateway client sends both with every request of the newcomer. */
const keepUser = ({ userId, userContextHash }: UserIdMapping) => {
  AppStorage.setUserId(userId);
  AppStorage.setUserContextHash(userContextHash);
};

function* msisdnConfirmation({
  payload,
}: ReturnType<typeof msisdnConfirmationRequest>): Generator<any, void, any> {
  try {
    const userId: string | null = yield call(AppStorage.getUserId);
    const reserved: NumberRecord = yield call(msisdnConfirmationCall, payload, userId);
    if (reserved?.msisdnNumber) keepUser(yield call(getUserId, payload, reserved.msisdnNumber, userId));
    yield put(msisdnConfirmationResponse(reserved));
  } catch (failure) {
    yield put(msisdnConfirmationError(failure));
  }
}

function* mapUser({ payload }: ReturnType<typeof getUserIdRequest>): Generator<any, void, any> {
  try {
    const userId: string | null = yield call(AppStorage.getUserId);
    const mapping: UserIdMapping | undefined = yield call(getUserId, payload, payload.msisdn, userId);
    yield put(getUserIdResponse(mapping?.userId as string));
    if (mapping) keepUser(mapping);
  } catch (failure) {
    yield put(getUserIdError(failure));
  }
}

// A number that the newcomer held before: is it still free?

type Availability = { status?: { statusName?: string }; [field: string]: unknown };

export const checkMSISDNAvailibityRequest = createAction<{ msisdn: string }>(
  'ACTION_MSISDN_AVAILIBILTY_REQUEST',
);
const msisdnAvailibilityResponse = createAction<Availability>('ACTION_MSISDN_AVAILIBILTY_RESPONSE');
const msisdnAvailibilityError = createAction<string>('ACTION_MSISDN_AVAILIBILTY_ERROR');
export const clearMSISDNAvailibityRequest = createAction('ACTION_MSISDN_AVAILIBILTY_CLEAR_REQUEST');

type AvailabilityState = {
  isLoading: boolean;
  isError: boolean;
  msisdnAvailibilityData: Availability | null;
  error: string | null;
};
const unknown: AvailabilityState = {
  isLoading: false,
  isError: false,
  msisdnAvailibilityData: null,
  error: null,
};

export const msisdnAvailibilityReducer = lastingSlice(unknown, on => {
  on(checkMSISDNAvailibityRequest, { isLoading: true, isError: false });
  on(msisdnAvailibilityResponse, msisdnAvailibilityData => ({
    isLoading: false,
    isError: false,
    msisdnAvailibilityData,
  }));
  on(msisdnAvailibilityError, error => ({ isLoading: false, isError: true, error }));
  on(clearMSISDNAvailibityRequest, unknown);
});

const getMSISDNAvailbiltyResponse = async ({ msisdn }: { msisdn: string }) => {
  const path = formate(GET_MSISDN_AVAILIBILTY, encodeText(msisdn));
  const { data } = await httpClient.get<Availability>(
    getAbsoluteApiUrl(MICROSERVICES_ENUM.inventory, path),
    config,
  );
  return data;
};

export const msisdnConfirmationWatcherSaga = watcher(
  latest(msisdnConfirmationRequest, msisdnConfirmation),
  latest(getUserIdRequest, mapUser),
  latest(
    checkMSISDNAvailibityRequest,
    send(getMSISDNAvailbiltyResponse, msisdnAvailibilityResponse, failure =>
      msisdnAvailibilityError((namedFailure(failure) as Error).message),
    ),
  ),
);
