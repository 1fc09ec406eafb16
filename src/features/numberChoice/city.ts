import { createAction } from '@reduxjs/toolkit';
import { call, put } from 'redux-saga/effects';
import { API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import {
  CITY_MAP_IMAGE,
  CITY_STORES,
  LOCATION,
  NEIGHBOUR_LOCATION,
  UPDATE_CITY_API,
} from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import type { HttpFailure } from '@/services/gateway/failure';
import { config, httpClient } from '@/services/gateway/httpClient';
import { lastingSlice } from '@/services/state/slice';
import { latest, send, watcher, withFailure } from '@/services/state/tasks';
import { type CityVote, sendCityVote } from './cityVotes';

export type City = {
  cityId?: string | number;
  /** In the language that was asked for. */
  name?: string;
  /** The service covers the city. */
  isActive?: boolean;
  /** 1 for the main cities, which the lists show. */
  priority?: number;
  neighbourhood?: { id: string | number; name: string }[];
  latitude?: string | number;
  longitude?: string | number;
  [field: string]: unknown;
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
  on(getCityList, { isFetching: true });
  on(getCityListResponse, cityList => ({ isFetching: false, cityList }));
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

const fetchMasterData = async <Answer>(path: string) => {
  const { data } = await httpClient.get<Answer>(getAbsoluteApiUrl(MICROSERVICES_ENUM.masterCached, path));
  return data;
};

const fetchCityList = ({ lang }: { lang: string }) =>
  fetchMasterData<City[]>(formate(LOCATION, encodeText(lang)));

function* requestCityList({ payload }: ReturnType<typeof getCityList>) {
  try {
    const cities: City[] = yield call(fetchCityList, payload);
    yield put(clearErrorData());
    yield put(getCityListResponse(cities));
  } catch (failure) {
    yield put(withFailure(getCityListError)(failure));
  }
}

const updateCity = ({ userId, cityId, cityName }: Update) =>
  httpClient.put(
    getAbsoluteApiUrl(MICROSERVICES_ENUM.user, formate(UPDATE_CITY_API, encodeText(userId))),
    { cityId, cityName },
    config,
  );

function* requestCityUpdate({ payload }: ReturnType<typeof actionUpdateCityRequest>) {
  try {
    const { status, data }: { status: number; data: unknown } = yield call(updateCity, payload);
    const isUpdated = status === API_RESPONSE_SUCCESS;
    yield put(isUpdated ? actionUpdateCityResponse(data) : actionUpdateCityError(data));
  } catch (failure) {
    yield put(actionUpdateCityError((failure as HttpFailure).response ?? {}));
  }
}

const fetchStores = ({ cityId, lang }: { cityId: string | number; lang: string }) =>
  fetchMasterData<unknown[]>(formate(CITY_STORES, encodeText(cityId), encodeText(lang)));

const fetchMapImage = ({ cityId }: { cityId: string | number }) =>
  fetchMasterData(formate(CITY_MAP_IMAGE, encodeText(cityId)));

const fetchNeighbourhoods = ({ city, lang }: { city: string; lang: string }) =>
  fetchMasterData<unknown[]>(formate(NEIGHBOUR_LOCATION, encodeText(city), encodeText(lang)));

export const citySelectionWatcherSaga = watcher(
  latest(getCityList, requestCityList),
  latest(getStoreList, send(fetchStores, getStoreListResponse, withFailure(getStoreListError))),
  latest(getCityMapImageAction, send(fetchMapImage, cityMapImageResponse, withFailure(cityMapImageError))),
  latest(voteCityAction, send(sendCityVote, voteCitySuccess, withFailure(voteCityError))),
  latest(
    getCityNeighbourData,
    send(fetchNeighbourhoods, cityNeighbourResponse, withFailure(cityNeighbourError)),
  ),
  latest(actionUpdateCityRequest, requestCityUpdate),
);
