import { createAction } from '@reduxjs/toolkit';
import { ADDRESS_SETTINGS_UPDATE_ADDRESS, GET_USER_ADDRESS } from '@/services/endpoints';
import type { HttpFailure } from '@/services/gateway/failure';
import { at, gateway, record, withTexts } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';

type Field = 'apartment' | 'building' | 'street' | 'province' | 'city' | 'zip' | 'country' | 'userId';

/** The subscriber's postal address. The coordinates are texts as well. */
export type UserAddress = Partial<Record<Field | 'latitude' | 'longitude', string | null>>;

export const actionUserAddressRequest = createAction<string>('ACTION_USER_ADDRESS_REQUEST');
const userAddressResponse = createAction<UserAddress>('ACTION_USER_ADDRESS_RESPONSE');
const userAddressError = createAction<HttpFailure>('ACTION_USER_ADDRESS_ERROR');
export const actionUserAddressClear = createAction('ACTION_USER_ADDRESS_CLEAR');

type Reading = {
  isFetchingAddress: boolean;
  isFetchingAddressResponse: UserAddress | null;
  isFetchingAddressError: HttpFailure | null;
};
const idle: Reading = {
  isFetchingAddress: false,
  isFetchingAddressResponse: null,
  isFetchingAddressError: null,
};

export const getUserAddressReducer = slice(idle, on => {
  on(actionUserAddressRequest, { ...idle, isFetchingAddress: true });
  on(userAddressResponse, isFetchingAddressResponse => ({ ...idle, isFetchingAddressResponse }));
  on(userAddressError, isFetchingAddressError => ({ ...idle, isFetchingAddressError }));
  on(actionUserAddressClear, idle);
});

export const actionChangeAddressRequest = createAction<UserAddress>('ACTION_ADDRESS_SETTINGS_PUT_REQUEST');
const changeAddressResponse = createAction<true>('ACTION_ADDRESS_SETTINGS_PUT_REQUEST_RESPONSE');
const changeAddressError = createAction<HttpFailure>('ACTION_ADDRESS_SETTINGS_PUT_REQUEST_ERROR');
export const actionChangeAddressRequestClear = createAction('ACTION_ADDRESS_SETTINGS_PUT_REQUEST_CLEAR');

const unchanged = {
  isUpdatingAddress: false,
  isUpdateAddressResponse: null as true | null,
  isUpdateAddressError: null as HttpFailure | null,
};

export const changeAddressReducer = slice(unchanged, on => {
  on(actionChangeAddressRequest, { ...unchanged, isUpdatingAddress: true });
  on(changeAddressResponse, { ...unchanged, isUpdateAddressResponse: true });
  on(changeAddressError, isUpdateAddressError => ({ ...unchanged, isUpdateAddressError }));
  on(actionChangeAddressRequestClear, unchanged);
});

const changeAddressAsyncFn = (address: UserAddress) =>
  gateway.put(at('user', ADDRESS_SETTINGS_UPDATE_ADDRESS), address, { status: 200 });

const getUserAddressAsyncFn = async (userId: string) =>
  withTexts(
    await record<UserAddress>(gateway.get(at('user', GET_USER_ADDRESS, userId), { status: 200 })),
    ...(['apartment', 'building', 'street', 'province', 'city', 'zip', 'country'] as const),
    ...(['latitude', 'longitude'] as const),
  );

export const changeAddressWatcherSaga = watcher(
  latest(
    actionChangeAddressRequest,
    send(changeAddressAsyncFn, () => changeAddressResponse(true), withFailure(changeAddressError)),
  ),
  latest(
    actionUserAddressRequest,
    send(getUserAddressAsyncFn, userAddressResponse, withFailure(userAddressError)),
  ),
);

export const saveUserAddress = asking(actionChangeAddressRequest, changeAddressResponse, changeAddressError);
export const readUserAddress = asking(actionUserAddressRequest, userAddressResponse, userAddressError);
