import { createAction } from '@reduxjs/toolkit';
import { getDeviceId } from '@/services/device/info';
import { REVIVE_MSISDN_NUMBER } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { errorBody } from '@/services/gateway/failure';
import { httpClient } from '@/services/gateway/httpClient';
import { lastingSlice } from '@/services/state/slice';
import { latest, send, watcher } from '@/services/state/tasks';

export const getReviveMSISDNRequest = createAction<unknown>('ACTION_REVIVE_MSISDN_REQUEST');
const reviveMSISDNResponse = createAction<unknown>('ACTION_REVIVE_MSISDN_RESPONSE');
const reviveMSISDNError = createAction<unknown>('ACTION_REVIVE_MSISDN_ERROR');
export const reviveClearData = createAction('ACTION_REVIVE_MSISDN_CLEAR_DATA');

const initial = {
  msisdnData: null as unknown,
  isLoading: false,
  isError: false,
  error: null as unknown,
};

/** The number that was reserved earlier for this device. */
export const reviveMsisdnReducer = lastingSlice(initial, on => {
  on(getReviveMSISDNRequest, { isLoading: true, isError: false, error: null });
  on(reviveMSISDNResponse, msisdnData => ({ ...initial, msisdnData }));
  on(reviveMSISDNError, error => ({ ...initial, isError: true, error }));
  on(reviveClearData, initial);
});

const fetchRevivedNumber = async () => {
  const path = formate(REVIVE_MSISDN_NUMBER, encodeText(await getDeviceId()));
  return (await httpClient.get(getAbsoluteApiUrl(MICROSERVICES_ENUM.inventory, path))).data;
};

export const reviveMsisdnWatcherSaga = watcher(
  latest(
    getReviveMSISDNRequest,
    send(fetchRevivedNumber, reviveMSISDNResponse, failure => reviveMSISDNError(errorBody(failure) || {})),
  ),
);
