import { createAction } from '@reduxjs/toolkit';
import { VIPNUMBER } from '@/services/endpoints';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { lasting, send, watcher } from '@/services/state/tasks';
import { type NumberRecord, readNumbers } from './numberRecord';

export const vipNumberRequest = createAction('ACTION_GET_VIP_NUMBER_REQUEST');
const vipNumberResponse = createAction<NumberRecord[]>('ACTION_GET_VIP_NUMBER_RESPONSE');
const vipNumberError = createAction('ACTION_GET_VIP_NUMBER_ERROR');
export const clearMyVIPMumberData = createAction('ACTION_VIP_NUMBER_CLEAR_DATA');

type PricedNumbers = {
  isFetching: boolean;
  isError: boolean;
  numbersList: NumberRecord[] | null;
  error: unknown;
};
const noNumbers: PricedNumbers = { isFetching: false, isError: false, numbersList: null, error: null };

/** The numbers that cost something. */
export const chooseVIPNumberReducer = slice(noNumbers, on => {
  on(vipNumberRequest, { isFetching: true });
  on(vipNumberResponse, numbersList => ({ isFetching: false, numbersList }));
  on(vipNumberError, { isFetching: false, isError: true, error: null });
  on(clearMyVIPMumberData, noNumbers);
});

const getVIPNumberList = (_nothing: void) => readNumbers(gateway.get(at('inventory', VIPNUMBER)));

export const vipNumberWatcherSaga = watcher(
  lasting.latest(
    vipNumberRequest,
    send(getVIPNumberList, vipNumberResponse, () => vipNumberError()),
  ),
);

export const bookMyNumberRequest = createAction<unknown>('ACTION_BOOK_MY_NUMBER_REQUEST');
const bookMyNumberResponse = createAction<unknown[]>('ACTION_BOOK_MY_NUMBER_RESPONSE');
const bookMyNumberError = createAction('ACTION_BOOK_MY_NUMBER_ERROR');

type Booking = { isFetching: boolean; isError: boolean; response: unknown[] | null; error: unknown };
const noBooking: Booking = { isFetching: false, isError: false, response: null, error: null };

export const bookMyNumberReducer = slice(noBooking, on => {
  on(bookMyNumberRequest, { isFetching: true });
  on(bookMyNumberResponse, response => ({ isFetching: false, response }));
  on(bookMyNumberError, { isFetching: false, isError: true, error: null });
});

// No server takes bookings yet: every request is answered with an empty list.
const getBookingRespone = async () => [];

export const bookMyNumberWatcherSaga = watcher(
  lasting.latest(
    bookMyNumberRequest,
    send(getBookingRespone, bookMyNumberResponse, () => bookMyNumberError()),
  ),
);
