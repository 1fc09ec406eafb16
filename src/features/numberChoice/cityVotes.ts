import { createAction } from '@reduxjs/toolkit';
import { call, put } from 'redux-saga/effects';
import { API_RESPONSE_201 } from '@/services/constants/resultCodes';
import { GET_CITY_VOTES, VOTE, VOTE_CITY } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { config, httpClient } from '@/services/gateway/httpClient';
import { lastingSlice } from '@/services/state/slice';
import { latest, send, watcher, withFailure } from '@/services/state/tasks';

/** `id` is the city's; a vote for a whole city names no neighbourhood. */
export type CityVote = { email: string; id: string | number; neighbourhoodId: string };
export type CityVoteCount = { cityId: string | number; voteCount: number };
type NeighbourhoodVote = { neighbourId: string | number; email: string };

const postToMaster = (path: string, body: object) =>
  httpClient.post(getAbsoluteApiUrl(MICROSERVICES_ENUM.master, path), body, config);

export const sendCityVote = async (vote: CityVote) => (await postToMaster(VOTE_CITY, vote)).data;

// Votes for a city that the service does not cover yet

export const getCityVoteAction = createAction('FETACH_CITIES_VOTE_ACTION');
const cityVotesResponse = createAction<CityVoteCount[]>('FETACH_CITIES_VOTE_RESPONSE');
const cityVotesError = createAction<unknown>('FETACH_CITIES_VOTE_ERROR');
export const cityVoteAction = createAction<CityVote>('VOTE_CITY_ACTION');
const voteCityResponse = createAction<unknown>('VOTE_CITY_RESPONSE');
const voteCityError = createAction<unknown>('VOTE_CITY_ERROR');
export const clearVoteCityResponse = () => voteCityResponse(null);
export const clearVoteCityError = () => voteCityError(null);

type CityVotes = {
  cityVotesList: CityVoteCount[] | null;
  /** Set once the vote was taken. */
  voteCityResponse: unknown;
  fetching: boolean;
  /** Why the vote failed. */
  err: unknown;
  /** Why the counts could not be read. */
  error?: unknown;
};
const noVotes: CityVotes = { cityVotesList: null, voteCityResponse: null, fetching: false, err: null };

export const voteYourCityReducer = lastingSlice(noVotes, on => {
  on(getCityVoteAction, { fetching: true });
  on(cityVotesResponse, cityVotesList => ({ cityVotesList, fetching: false }));
  on(cityVotesError, error => ({ cityVotesList: null, error, fetching: false }));
  on(cityVoteAction, { fetching: true });
  on(voteCityResponse, response => ({ fetching: false, voteCityResponse: response }));
  on(voteCityError, err => ({ fetching: false, err }));
});

const fetchCityVotes = async (_nothing: void) => {
  const address = getAbsoluteApiUrl(MICROSERVICES_ENUM.master, GET_CITY_VOTES);
  return (await httpClient.get<CityVoteCount[]>(address)).data;
};

export const voteYourCityWatcherSaga = watcher(
  latest(getCityVoteAction, send(fetchCityVotes, cityVotesResponse, withFailure(cityVotesError))),
  latest(cityVoteAction, send(sendCityVote, voteCityResponse, withFailure(voteCityError))),
);

// Votes for a neighbourhood

export const voteCity = createAction<NeighbourhoodVote>('ACTION_VOTE_REQUEST');
const voteResponse = createAction<unknown>('ACTION_VOTE_RESPONSE');
const voteError = createAction<unknown>('ACTION_VOTE_ERROR');
export const clearVoteData = createAction('ACTION_VOTE_CLEAR_DATA');

type Vote = { isFetching: boolean; voteResponse: unknown; error: unknown };
const noVote: Vote = { isFetching: false, voteResponse: null, error: null };

export const voteReducer = lastingSlice(noVote, on => {
  on(voteCity, { ...noVote, isFetching: true });
  on(voteResponse, response => ({ isFetching: false, voteResponse: response }));
  on(voteError, error => ({ isFetching: false, error }));
  on(clearVoteData, noVote);
});

function* sendNeighbourhoodVote({ payload: { neighbourId, email } }: ReturnType<typeof voteCity>) {
  try {
    const { status, data }: { status: number; data: unknown } = yield call(postToMaster, VOTE, {
      id: neighbourId,
      email,
    });
    yield put(status === API_RESPONSE_201 ? voteResponse(data) : voteError(new Error('Error')));
  } catch (failure) {
    yield put(voteError(failure));
  }
}

export const areaNotCoveredWatcherSaga = watcher(latest(voteCity, sendNeighbourhoodVote));
