import { createAction } from '@reduxjs/toolkit';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { GENERATE_MSISDN_NUMBER_API } from '@/services/endpoints';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, lasting, send, watcher } from '@/services/state/tasks';
import { type NumberRecord, readNumbers } from './numberRecord';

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
export const generateMSIDNReducer = slice(initial, on => {
  on(generateMSISDNRequest, { isFetching: true, isError: false });
  on(generateMSISDNResponse, msisdnData => ({ isFetching: false, isError: false, msisdnData }));
  on(generateMSISDNError, error => ({ isFetching: false, isError: true, error }));
  on(clearMSISDNRequest, { isFetching: false, isError: false, msisdnData: null });
});

const generateMSISDN = async ({ registrationId, categoryIds, count, source }: Wish) => {
  const numbers = await readNumbers(
    gateway.get(at('inventory', GENERATE_MSISDN_NUMBER_API, registrationId, categoryIds, count, source)),
  );
  trackEvent(strings('event_sim_category'), { msisdnCategory: numbers[0]?.categoryName ?? null });
  return numbers;
};

export const generateMSISDNWatcherSaga = watcher(
  lasting.latest(
    generateMSISDNRequest,
    send(generateMSISDN, generateMSISDNResponse, failure => generateMSISDNError((failure as Error).message)),
  ),
);

export const generateNumbers = asking(generateMSISDNRequest, generateMSISDNResponse, generateMSISDNError);
