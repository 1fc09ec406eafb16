import { createAction } from '@reduxjs/toolkit';
import { CREDIT_CARD_GET_SAVED_CARDS } from '@/services/endpoints';
import { at, gateway, list } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withBody } from '@/services/state/tasks';

export type SavedCard = { [field: string]: unknown };

export const actionCreditCardGetRequest = createAction<string>('ACTION_CREDIT_CARD_GET_REQUEST');
export const actionCreditCardGetResponse = createAction<SavedCard[]>('ACTION_CREDIT_CARD_GET_RESPONSE');
export const actionCreditCardGetError = createAction<unknown>('ACTION_CREDIT_CARD_GET_ERROR');

type Cards = { cardGetResponse: SavedCard[] | null; cardGetError: unknown };
const initial: Cards = { cardGetResponse: null, cardGetError: null };

export const creditCardSessionReducer = slice(initial, on => {
  on(actionCreditCardGetRequest, initial);
  on(actionCreditCardGetResponse, cardGetResponse => ({ cardGetResponse }));
  on(actionCreditCardGetError, cardGetError => ({ cardGetError }));
});

export const hasSavedCards = (state: { creditCardSessionReducer: Cards }) =>
  Boolean(state.creditCardSessionReducer.cardGetResponse?.length);

const fetchSavedCards = (customerId: string) =>
  list<SavedCard>(gateway.get(at('paymentmanagement', CREDIT_CARD_GET_SAVED_CARDS, customerId)));

export const walletCreditCardWatcherSaga = watcher(
  latest(
    actionCreditCardGetRequest,
    send(fetchSavedCards, actionCreditCardGetResponse, withBody(actionCreditCardGetError)),
  ),
);

export const readSavedCards = asking(
  actionCreditCardGetRequest,
  actionCreditCardGetResponse,
  actionCreditCardGetError,
);
