import { createAction } from '@reduxjs/toolkit';
import { API_RESPONSE_201 } from '@/services/constants/resultCodes';
import { GET_CITY_VOTES, VOTE, VOTE_CITY } from '@/services/endpoints';
import type { HttpFailure } from '@/services/gateway/failure';
import { at, gateway, list } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, lasting, send, watcher, withFailure } from '@/services/state/tasks';

/** `id` is the city's; a vote for a whole city names no neighbourhood. */
export type CityVote = { email: string; id: string | number; neighbourhoodId: string };
export type CityVoteCount = { cityId: string | number; voteCount: number };
type NeighbourhoodVote = { neighbourId: string | number; email: string };

export const sendCityVote = async (vote: CityVote) =>
  (await gateway.post(at('master', VOTE_CITY), vote)).data;

// Votes for a city that the service does not cover yet

export const getCityVoteAction = createAction('FETACH_CITIES_VOTE_ACTION');
const cityVotesResponse = createAction<CityVoteCount[]>('FETACH_CITIES_VOTE_RESPONSE');
const cityVotesError = createAction<unknown>('FETACH_CITIES_VOTE_ERROR');
export const cityVoteAction = createAction<CityVote>('VOTE_CITY_ACTION');
const voteCityResponse = createAction<unknown>('VOTE_CITY_RESPONSE');
const voteCityError = createAction<HttpFailure | null>('VOTE_CITY_ERROR');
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

export const voteYourCityReducer = slice(noVotes, on => {
  on(getCityVoteAction, { fetching: true });
  on(cityVotesResponse, cityVotesList => ({ cityVotesList, fetching: false }));
  on(cityVotesError, error => ({ cityVotesList: null, error, fetching: false }));
  on(cityVoteAction, { fetching: true });
  on(voteCityResponse, response => ({ fetching: false, voteCityResponse: response }));
  on(voteCityError, err => ({ fetching: false, err }));
});

const fetchCityVotes = (_nothing: void) =>
  list<CityVoteCount>(gateway.get(at('master', GET_CITY_VOTES)), 'cityId');

export const voteYourCityWatcherSaga = watcher(
  lasting.latest(getCityVoteAction, send(fetchCityVotes, cityVotesResponse, withFailure(cityVotesError))),
  lasting.latest(cityVoteAction, send(sendCityVote, voteCityResponse, withFailure(voteCityError))),
);

export const readCityVotes = asking(getCityVoteAction, cityVotesResponse, cityVotesError);
export const voteForCity = asking(cityVoteAction, voteCityResponse, voteCityError);

// Votes for a neighbourhood

export const voteCity = createAction<NeighbourhoodVote>('ACTION_VOTE_REQUEST');
const voteResponse = createAction<unknown>('ACTION_VOTE_RESPONSE');
const voteError = createAction<unknown>('ACTION_VOTE_ERROR');
export const clearVoteData = createAction('ACTION_VOTE_CLEAR_DATA');

type Vote = { isFetching: boolean; voteResponse: unknown; error: unknown };
const noVote: Vote = { isFetching: false, voteResponse: null, error: null };

export const voteReducer = slice(noVote, on => {
  on(voteCity, { ...noVote, isFetching: true });
  on(voteResponse, response => ({ isFetching: false, voteResponse: response }));
  on(voteError, error => ({ isFetching: false, error }));
  on(clearVoteData, noVote);
});

const sendNeighbourhoodVote = async ({ neighbourId, email }: NeighbourhoodVote) => {
  const { status, data } = await gateway.post(at('master', VOTE), { id: neighbourId, email });
  if (status !== API_RESPONSE_201) throw new Error('Error');
  return data;
};

export const areaNotCoveredWatcherSaga = watcher(
  lasting.latest(voteCity, send(sendNeighbourhoodVote, voteResponse, withFailure(voteError))),
);
