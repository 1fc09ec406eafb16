import { createAction } from '@reduxjs/toolkit';
import { getDeviceId } from '@/services/device/info';
import { REVIVE_MSISDN_NUMBER } from '@/services/endpoints';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { lasting, send, watcher, withBody } from '@/services/state/tasks';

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
export const reviveMsisdnReducer = slice(initial, on => {
  on(getReviveMSISDNRequest, { isLoading: true, isError: false, error: null });
  on(reviveMSISDNResponse, msisdnData => ({ ...initial, msisdnData }));
  on(reviveMSISDNError, error => ({ ...initial, isError: true, error }));
  on(reviveClearData, initial);
});

const fetchRevivedNumber = async () =>
  (await gateway.get(at('inventory', REVIVE_MSISDN_NUMBER, await getDeviceId()))).data;

export const reviveMsisdnWatcherSaga = watcher(
  lasting.latest(
    getReviveMSISDNRequest,
    send(fetchRevivedNumber, reviveMSISDNResponse, withBody(reviveMSISDNError, {})),
  ),
);
