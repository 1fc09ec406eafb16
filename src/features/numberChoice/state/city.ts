import { createAction } from '@reduxjs/toolkit';
import { API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import {
  CITY_MAP_IMAGE,
  CITY_STORES,
  LOCATION,
  NEIGHBOUR_LOCATION,
  UPDATE_CITY_API,
} from '@/services/endpoints';
import type { HttpFailure } from '@/services/gateway/failure';
import { at, gateway, list, rows, withNumbers } from '@/services/gateway/gateway';
import type { LoosePoint } from '@/services/maps/points';
import { actionUserForgotten } from '@/services/state/signOut';
import { lastingSlice } from '@/services/state/slice';
import { asking, lasting, send, watcher, withFailure } from '@/services/state/tasks';
import { type CityVote, sendCityVote } from './cityVotes';

/** One without an id has no stores. */
export type District = { id?: string | number; name: string };

export type City = LoosePoint & {
  cityId?: string | number;
  /** In the language that was asked for. */
  name?: string;
  /** The service covers the city. */
  isActive?: boolean;
  /** 1 for the main cities, which the lists show. */
  priority?: number;
  neighbourhood?: District[];
};

type Update = { userId: string; cityName?: string; cityId?: string | number };

export const getCityList = createAction<{ lang: string }>('ACTION_GET_CITY_REQUEST');
const getCityListResponse = createAction<City[]>('ACTION_GET_CITY_RESPONSE');
const getCityListError = createAction<unknown>('ACTION_GET_CITY_ERROR');
export const clearErrorData = createAction('ACTION_CITY_ERROR_DATA_CLEAR');
export const clearCityDataAction = createAction('ACTION_CITY_DATA_CLEAR');

export const setSelectedCityData = createAction<City>('ACTION_SELECTED_CITY');
export const clearSelectedCityData = createAction('ACTION_SELECTED_CITY_CLEAR_DATA');

export const actionUpdateCityRequest = createAction<Update>('ACTION_UPDATE_CITY_REQUEST');
export const actionUpdateCityResponse = createAction<unknown>('ACTION_UPDATE_CITY_RESPONSE');
export const actionUpdateCityError = createAction<unknown>('ACTION_UPDATE_CITY_ERROR');
export const actionUpdateCityClear = createAction('ACTION_UPDATE_CITY_CLEAR');

export const getStoreList = createAction<{ cityId: string | number; lang: string }>(
  'ACTION_GET_STORES_REQUEST',
);
const getStoreListResponse = createAction<unknown[]>('ACTION_GET_STORE_RESPONSE');
const getStoreListError = createAction<unknown>('ACTION_GET_STORES_ERROR');

export const getCityMapImageAction = createAction<{ cityId: string | number }>(
  'ACTION_GET_CITY_MAP_IMAGE_REQUEST',
);
const cityMapImageResponse = createAction<unknown>('ACTION_GET_CITY_MAP_IMAGE_RESPONSE');
const cityMapImageError = createAction<unknown>('ACTION_GET_CITY_MAP_IMAGE_ERROR');

export const voteCityAction = createAction<CityVote>('ACTION_VOTE_CITY_REQUEST');
const voteCitySuccess = createAction<unknown>('ACTION_VOTE_CITY_SUCCESS');
const voteCityError = createAction<unknown>('ACTION_VOTE_CITY_ERROR');
export const clearVoteDataAction = createAction('ACTION_CLEAR_VOTE_DATA');

export const getCityNeighbourData = createAction<{ city: string; lang: string }>(
  'ACTION_CITY_NEIGHBOUR_REQUEST',
);
const cityNeighbourResponse = createAction<unknown[]>('ACTION_CITY_NEIGHBOUR_RESPONSE');
const cityNeighbourError = createAction<unknown>('ACTION_CITY_NEIGHBOUR_ERROR');
export const getCityNeighbourClearData = createAction('ACTION_CITY_NEIGHBOUR_CLEAR');

type Cities = {
  isFetching: boolean;
  isError: boolean;
  /** Null until the first answer; an empty list is an answer. */
  cityList: City[] | null;
  error: unknown;
  storeList: unknown[] | null;
  /** The city of a resumed journey. */
  selectedCity: City | null;
  voteCitySuccess: boolean;
  voteCityError: unknown;
  cityMapImageInfo: unknown;
  cityNeighbourFetching: boolean;
  cityNeighbourList: unknown[] | null;
  cityNeighbourError: unknown;
  isUpdatingCity: boolean;
  updateCityResponse: unknown;
  updateCityError: unknown;
};

const noUpdate = { isUpdatingCity: false, updateCityResponse: null, updateCityError: null };
const initial: Cities = {
  isFetching: false,
  isError: false,
  cityList: null,
  error: null,
  storeList: null,
  selectedCity: null,
  voteCitySuccess: false,
  voteCityError: null,
  cityMapImageInfo: null,
  cityNeighbourFetching: false,
  cityNeighbourList: null,
  cityNeighbourError: null,
  ...noUpdate,
};

/** What the app knows about the cities: above all, which ones the service covers. */
export const cityReducer = lastingSlice(initial, on => {
  on(actionUserForgotten, (_, { isFetching, cityList }) => ({ ...initial, isFetching, cityList }));
  on(getCityList, { isFetching: true });
  on(getCityListResponse, cityList => ({ isFetching: false, cityList, error: null }));
  on(getCityListError, error => ({ isFetching: false, storeList: null, error }));
  on(clearErrorData, { isFetching: false, error: null });
  on(clearCityDataAction, initial);

  on(setSelectedCityData, selectedCity => ({ selectedCity }));
  on(clearSelectedCityData, { selectedCity: null });

  on(actionUpdateCityRequest, { ...noUpdate, isUpdatingCity: true });
  on(actionUpdateCityResponse, updateCityResponse => ({ ...noUpdate, updateCityResponse }));
  on(actionUpdateCityError, updateCityError => ({ ...noUpdate, updateCityError }));
  on(actionUpdateCityClear, noUpdate);

  on(getStoreListResponse, storeList => ({ storeList }));
  on(getStoreListError, error => ({ isFetching: false, error }));

  on(getCityMapImageAction, { isFetching: true });
  on(cityMapImageResponse, (image, { selectedCity }) => ({
    isFetching: false,
    selectedCity: { ...selectedCity, image },
  }));
  on(cityMapImageError, error => ({ isFetching: false, cityList: null, error }));

  on(voteCityAction, { isFetching: true });
  on(voteCitySuccess, { voteCitySuccess: true, voteCityError: null, isFetching: false });
  on(voteCityError, failure => ({ voteCitySuccess: false, voteCityError: failure, isFetching: false }));
  on(clearVoteDataAction, { voteCityError: null, voteCitySuccess: false });

  on(getCityNeighbourData, { cityNeighbourFetching: true });
  on(cityNeighbourResponse, cityNeighbourList => ({ cityNeighbourList, cityNeighbourFetching: false }));
  on(cityNeighbourError, failure => ({ cityNeighbourError: failure }));
});

const fetchCityList = async ({ lang }: { lang: string }) => {
  const cities = await list<City>(gateway.get(at('masterCached', LOCATION, lang)), 'name');
  return cities.map(city => ({
    ...withNumbers(city, 'priority'),
    neighbourhood: rows<District>(city.neighbourhood, 'name'),
  }));
};

const updateCity = async ({ userId, cityId, cityName }: Update) =>
  (
    await gateway.put(
      at('user', UPDATE_CITY_API, userId),
      { cityId, cityName },
      { status: API_RESPONSE_SUCCESS },
    )
  ).data;

/** Of a success with another status than 200 the slice keeps the body, of a failure the whole answer. */
const updateFailed = (failure: unknown) => {
  const { response } = failure as HttpFailure;
  return actionUpdateCityError(response && response.status < 300 ? response.data : (response ?? {}));
};

const fetchStores = ({ cityId, lang }: { cityId: string | number; lang: string }) =>
  list(gateway.get(at('masterCached', CITY_STORES, cityId, lang)));

const fetchMapImage = async ({ cityId }: { cityId: string | number }) =>
  (await gateway.get(at('masterCached', CITY_MAP_IMAGE, cityId))).data;

const fetchNeighbourhoods = ({ city, lang }: { city: string; lang: string }) =>
  list(gateway.get(at('masterCached', NEIGHBOUR_LOCATION, city, lang)));

export const citySelectionWatcherSaga = watcher(
  lasting.latest(getCityList, send(fetchCityList, getCityListResponse, withFailure(getCityListError))),
  lasting.latest(getStoreList, send(fetchStores, getStoreListResponse, withFailure(getStoreListError))),
  lasting.latest(
    getCityMapImageAction,
    send(fetchMapImage, cityMapImageResponse, withFailure(cityMapImageError)),
  ),
  lasting.latest(voteCityAction, send(sendCityVote, voteCitySuccess, withFailure(voteCityError))),
  lasting.latest(
    getCityNeighbourData,
    send(fetchNeighbourhoods, cityNeighbourResponse, withFailure(cityNeighbourError)),
  ),
  lasting.latest(actionUpdateCityRequest, send(updateCity, actionUpdateCityResponse, updateFailed)),
);

export const readCities = asking(getCityList, getCityListResponse, getCityListError);
