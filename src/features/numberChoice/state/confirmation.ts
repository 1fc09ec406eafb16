import { createAction } from '@reduxjs/toolkit';
import { GET_MSISDN_AVAILIBILTY, MSISDN_CONFIRMATION_API } from '@/services/endpoints';
import { errorBody, namedFailure } from '@/services/gateway/failure';
import { at, gateway, record } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, lasting, send, watcher, withFailure } from '@/services/state/tasks';
import { AppStorage } from '@/services/storage/AppStorage';
import type { NumberRecord } from './numberRecord';
import { getUserId } from './userId';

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

/** The server's error body, as a rule. */
type Refusal = { status?: string };

export const msisdnConfirmationRequest = createAction<Reservation>('ACTION_MSISDN_CONFIRMATION_REQUEST');
const msisdnConfirmationResponse = createAction<NumberRecord>('ACTION_MSISDN_CONFIRMATION_RESPONSE');
const msisdnConfirmationError = createAction<Refusal>('ACTION_MSISDN_CONFIRMATION_ERROR');
export const msisdnConfirmationClearRequest = createAction('ACTION_MSISDN_CONFIRMATION_CLEAR_REQUEST');

type Confirmation = {
  isLoading: boolean;
  isError: boolean;
  /** Outlives a later reservation that fails. */
  msisdnConfirmationData: NumberRecord | null;
  error: Refusal | null;
};
const noReservation: Confirmation = {
  isLoading: false,
  isError: false,
  msisdnConfirmationData: null,
  error: null,
};

export const msisdnConfirmationReducer = slice(noReservation, on => {
  on(msisdnConfirmationRequest, { isLoading: true, isError: false, error: null });
  on(msisdnConfirmationResponse, msisdnConfirmationData => ({ ...noReservation, msisdnConfirmationData }));
  on(msisdnConfirmationError, error => ({ isLoading: false, isError: true, error }));
  on(msisdnConfirmationClearRequest, noReservation);
});

const msisdnConfirmationCall = async (reservation: Reservation, userId: string | null) => {
  const { registrationId, msisdnId, msisdnNumber, categoryId, categoryName, journeyType } = reservation;
  const number = { registrationId, msisdnId, msisdnNumber, categoryId, categoryName };
  try {
    const reserved = await record<NumberRecord>(
      gateway.post(at('inventory', MSISDN_CONFIRMATION_API), {
        ...number,
        userId,
        journeyType,
        source: 'app',
      }),
    );
    if (!reserved.msisdnNumber) throw new Error('No number');
    return reserved;
  } catch (failure) {
    throw errorBody(failure) || { error: 'Unknown error' };
  }
};

const msisdnConfirmation = async (reservation: Reservation) => {
  const reserved = await msisdnConfirmationCall(reservation, await AppStorage.getUserId());
  await getUserId({ ...reservation, msisdn: reserved.msisdnNumber });
  return reserved;
};

// A number that the newcomer held before: is it still free?

type Availability = { status?: { statusName?: string } };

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

export const msisdnAvailibilityReducer = slice(unknown, on => {
  on(checkMSISDNAvailibityRequest, { isLoading: true, isError: false });
  on(msisdnAvailibilityResponse, msisdnAvailibilityData => ({
    isLoading: false,
    isError: false,
    msisdnAvailibilityData,
  }));
  on(msisdnAvailibilityError, error => ({ isLoading: false, isError: true, error }));
  on(clearMSISDNAvailibityRequest, unknown);
});

const getMSISDNAvailbiltyResponse = ({ msisdn }: { msisdn: string }) =>
  record<Availability>(gateway.get(at('inventory', GET_MSISDN_AVAILIBILTY, msisdn)));

export const msisdnConfirmationWatcherSaga = watcher(
  lasting.latest(
    msisdnConfirmationRequest,
    send(msisdnConfirmation, msisdnConfirmationResponse, withFailure(msisdnConfirmationError)),
  ),
  lasting.latest(
    checkMSISDNAvailibityRequest,
    send(getMSISDNAvailbiltyResponse, msisdnAvailibilityResponse, failure =>
      msisdnAvailibilityError((namedFailure(failure) as Error).message),
    ),
  ),
);

export const reserveNumber = asking(
  msisdnConfirmationRequest,
  msisdnConfirmationResponse,
  msisdnConfirmationError,
);
export const checkAvailability = asking(
  checkMSISDNAvailibityRequest,
  msisdnAvailibilityResponse,
  msisdnAvailibilityError,
);
