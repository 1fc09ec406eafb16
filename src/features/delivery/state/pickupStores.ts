import { createAction } from '@reduxjs/toolkit';
import { STORE_PICKUP, STORES } from '@/services/endpoints';
import { at, gateway, list } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';
import type { DeliveryFailure, Id, PickupStore } from './records';

type District = { cityId: Id; neighbourhoodId: Id; preferredLang: string };
type StorePickupRequest = { email: string; storeId: Id };

export const getStoresAction = createAction<District>('ACTION_FETCH_STORES');
const getStoresResponse = createAction<PickupStore[]>('ACTION_GET_STORES_RESPONSE');
const getStoresError = createAction<DeliveryFailure>('ACTION_GET_STORES_ERROR');
export const clearStoresDataAction = createAction('ACTION_CLEAR_STORES');
export const clearStoresErrorAction = createAction('ACTION_CLEAR_ERROR');

export const selectStoreAction = createAction<StorePickupRequest>('ACTION_SELECT_STORE');
export const selectStoreResponse = createAction<string>('ACTION_SET_STORE_RESPONSE');
const selectStoreError = createAction<string>('ACTION_SET_STORE_ERROR');

type Stores = {
  fetching: boolean;
  error: DeliveryFailure | null;
  storeList: PickupStore[] | null;
  selectStoreResponse: string;
};
const initial: Stores = { fetching: false, error: null, storeList: null, selectStoreResponse: '' };
const withChoice = (outcome: string) => ({ fetching: false, selectStoreResponse: outcome });

/** The stores of a district, and the choice of one. */
export const storeReducer = slice(initial, on => {
  on(getStoresAction, { fetching: true });
  on(getStoresResponse, storeList => ({ fetching: false, storeList }));
  on(getStoresError, error => ({ fetching: false, storeList: null, error }));
  on(clearStoresDataAction, { storeList: null });
  on(clearStoresErrorAction, { error: null });

  on(selectStoreAction, { fetching: true });
  on(selectStoreResponse, withChoice);
  on(selectStoreError, withChoice);
});

const getStoreList = ({ cityId, neighbourhoodId, preferredLang }: District) =>
  list<PickupStore>(
    gateway.get(at('masterCached', STORES, cityId, neighbourhoodId, preferredLang)),
    'id',
    'name',
  );

const selectStoreForPickup = async (request: StorePickupRequest) => {
  await gateway.post(at('delivery', STORE_PICKUP), request);
  return 'success';
};

export const storeWatcherSaga = watcher(
  latest(getStoresAction, send(getStoreList, getStoresResponse, withFailure(getStoresError))),
  latest(
    selectStoreAction,
    send(selectStoreForPickup, selectStoreResponse, () => selectStoreError('failure')),
  ),
);

export const readStores = asking(getStoresAction, getStoresResponse, getStoresError);
export const selectStore = asking(selectStoreAction, selectStoreResponse, selectStoreError);
