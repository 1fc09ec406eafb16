import { createAction } from '@reduxjs/toolkit';
import { call, race, take } from 'redux-saga/effects';
import { MYOWNNUMBER, MYOWNNUMBERFIRSTTIME } from '@/services/endpoints';
import type { HttpFailure } from '@/services/gateway/failure';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, lasting, send, watcher } from '@/services/state/tasks';
import { type NumberRecord, readNumbers } from './numberRecord';

type Search = {
  source: string;
  /** One to six digits. */
  pattern: string;
  /** The device's id, followed directly by the journey type. */
  registrationId: string;
};
type Suggestion = { number: string; searchResults: NumberRecord[] };

export const myOwnNumberRequest = createAction<Search>('ACTION_GET_MY_OWN_NUMBER_REQUEST');
/** Asks for the broad list that the search begins with. */
export const myOwnNumberFirstTimeRequest = createAction('ACTION_GET_MY_OWN_NUMBER_FIRST_TIME_REQUEST');
const myOwnNumberResponse = createAction<NumberRecord[]>('ACTION_GET_MY_OWN_NUMBER_RESPONSE');
const myOwnNumberError = createAction<{ searchedNumberNotFound: boolean }>('ACTION_GET_MY_OWN_NUMBER_ERROR');
export const saveSearchedNumbersSuggestion = createAction<Suggestion>(
  'ACTION_SAVE_SEARCHED_NUMBERS_SUGGESTION',
);
export const fetchSearchedNumbersSuggestion = createAction<NumberRecord[]>(
  'ACTION_FETCH_SEARCHED_NUMBERS_SUGGESTION',
);
export const clearSearchedNumberNotFound = createAction('ACTION_CLEAR_SEARCHED_NUMBER_NOT_FOUND');
export const clearMyOwnMumberData = createAction('ACTION_GET_MY_OWN_NUMBER_CLEAR_DATA');

type OwnNumber = {
  /** Lasts until the search screen has worked an answer and saves its suggestion. */
  isFetching: boolean;
  isError: boolean;
  numbersList: NumberRecord[] | null;
  searchedNumbersList: Suggestion[];
  error: unknown;
  numberNotFound: boolean;
};
const empty = { isFetching: false, isError: false, numbersList: null, searchedNumbersList: [], error: null };
const initial: OwnNumber = { ...empty, numberNotFound: false };

/** The numbers among which a newcomer picks one. */
export const chooseMyOwnNumberReducer = slice(initial, on => {
  on(myOwnNumberRequest, { isFetching: true, numberNotFound: false });
  on(myOwnNumberFirstTimeRequest, { isFetching: true });
  on(myOwnNumberResponse, numbersList => ({ numbersList }));
  on(myOwnNumberError, ({ searchedNumberNotFound }) => ({
    isFetching: true,
    isError: true,
    error: null,
    numberNotFound: searchedNumberNotFound,
  }));
  on(saveSearchedNumbersSuggestion, (suggestion, { searchedNumbersList }) => ({
    isFetching: false,
    searchedNumbersList: [...searchedNumbersList, suggestion],
  }));
  on(fetchSearchedNumbersSuggestion, numbersList => ({ isFetching: true, numbersList }));
  on(clearSearchedNumberNotFound, { numberNotFound: false });
  on(clearMyOwnMumberData, empty);
});

const getNumberList = ({ source, pattern, registrationId }: Search) =>
  readNumbers(gateway.get(at('inventory', MYOWNNUMBER, source, pattern, registrationId)));

const getNumberListFirstTime = (_nothing: void) =>
  readNumbers(gateway.get(at('inventory', MYOWNNUMBERFIRSTTIME)));

const isNumberNotFound = ({ response }: HttpFailure) =>
  response?.status === 404 && response.data?.status === 'NUMBER_NOT_AVAILABLE';

const newerWishes = [myOwnNumberRequest.type, myOwnNumberFirstTimeRequest.type, clearMyOwnMumberData.type];

/** Search and first list fill the same list: an answer counts only until either is asked for anew, or all is cleared. */
const unlessOutdated = <Action>(worker: (action: Action) => Generator) =>
  function* (action: Action) {
    yield race([call(worker, action), take(newerWishes)]);
  };

export const myOwnNumberWatcherSaga = watcher(
  lasting.latest(
    myOwnNumberRequest,
    unlessOutdated(
      send(getNumberList, myOwnNumberResponse, failure =>
        myOwnNumberError({ searchedNumberNotFound: isNumberNotFound(failure as HttpFailure) }),
      ),
    ),
  ),
  lasting.latest(
    myOwnNumberFirstTimeRequest,
    unlessOutdated(
      send(getNumberListFirstTime, myOwnNumberResponse, () =>
        myOwnNumberError({ searchedNumberNotFound: false }),
      ),
    ),
  ),
);

export const searchNumbers = asking(myOwnNumberRequest, myOwnNumberResponse, myOwnNumberError);
export const readFirstNumbers = asking(myOwnNumberFirstTimeRequest, myOwnNumberResponse, myOwnNumberError);
