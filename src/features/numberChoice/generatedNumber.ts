import { createAction } from '@reduxjs/toolkit';
import { call, put } from 'redux-saga/effects';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { GENERATE_MSISDN_NUMBER_API } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { httpClient } from '@/services/gateway/httpClient';
import { lastingSlice } from '@/services/state/slice';
import { latest, watcher } from '@/services/state/tasks';
import type { NumberRecord } from './numberRecord';

type Wish = {
  /** The device's id, followed directly by the journey type. */
  registrationId: string;
  /** "1", or several with "," between them. */
  categoryIds: string;
  count: number;
  source: string;
};

export const generateMSISDNRequest = createAction<Wish>('ACTION_GENERATE_MSISDN_REQUEST');
const generateMSISDNResponse = createAction<NumberRecord[]>('ACTION_GENERATE_MSISDN_RESPONSE');
const generateMSISDNError = createAction<string>('ACTION_GENERATE_MSISDN_ERROR');
export const clearMSISDNRequest = createAction('ACTION_CLEAR_MSISDN_REQUEST');

type Generated = {
  isFetching: boolean;
  isError: boolean;
  msisdnData: NumberRecord[] | null;
  error: string | null;
};
const initial: Generated = { isFetching: false, isError: false, msisdnData: null, error: null };

/** The numbers that the pool offers by itself. */
export const generateMSIDNReducer = lastingSlice(initial, on => {
  on(generateMSISDNRequest, { isFetching: true, isError: false });
  on(generateMSISDNResponse, msisdnData => ({ isFetching: false, isError: false, msisdnData }));
  on(generateMSISDNError, error => ({ isFetching: false, isError: true, error }));
  on(clearMSISDNRequest, { isFetching: false, isError: false, msisdnData: null });
});

const generateMSISDN = async ({ registrationId, categoryIds, count, source }: Wish) => {
  const path = formate(
    GENERATE_MSISDN_NUMBER_API,
    ...[registrationId, categoryIds, count, source].map(encodeText),
  );
  const { data } = await httpClient.get<NumberRecord[]>(
    getAbsoluteApiUrl(MICROSERVICES_ENUM.inventory, path),
  );
  return data;
};

function* generateMSISDNNumber({ payload }: ReturnType<typeof generateMSISDNRequest>) {
  try {
    const numbers: NumberRecord[] = yield call(generateMSISDN, payload);
    yield put(generateMSISDNResponse(numbers));
    yield call(trackEvent, strings('event_sim_category'), {
      msisdnCategory: numbers[0]?.categoryName ?? null,
    });
  } catch (failure) {
    yield put(generateMSISDNError((failure as Error).message));
  }
}

export const generateMSISDNWatcherSaga = watcher(latest(generateMSISDNRequest, generateMSISDNNumber));
