import AsyncStorage from '@react-native-async-storage/async-storage';
import { createAction } from '@reduxjs/toolkit';
import { getRudderContext } from '@/services/analytics';
import { PRODUCT_REQUEST, SAVE_PRODUCT, UPDATE_PRODUCT } from '@/services/endpoints';
import type { Reply } from '@/services/gateway/failure';
import { at, gateway, record, withNumbers, withTexts } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, attempt, latest, send, watcher, withAnswer } from '@/services/state/tasks';
import { AppStorage } from '@/services/storage/AppStorage';
import type { OrderNumber, ProductOrder, ProductOrderResponse, StoredOrder } from './orderRecords';

/** The failed answer; empty when none came. */
export type OrderCallFailure = Partial<Reply<any>>;
/** The order's number, in spite of the field's name. */
type Reference = { orderId: OrderNumber };
type Update = { orderNumber: OrderNumber; dto: Partial<ProductOrder> };

export const productSaveRequest = createAction<ProductOrder>('ACTION_PRODUCT_SAVE_REQUEST');
const productSaveResponse = createAction<ProductOrderResponse>('ACTION_PRODUCT_SAVE_RESPONSE');
const productSaveError = createAction<OrderCallFailure>('ACTION_PRODUCT_SAVE_ERROR');
export const productSaveClearRequest = createAction('ACTION_PRODUCT_SAVE_CLEAR_REQUEST');

export const productSaveRequestSimSwap = createAction<ProductOrder>('ACTION_PRODUCT_SAVE_REQUEST_SIM_SWAP');
const simSwapResponse = createAction<ProductOrderResponse>('ACTION_PRODUCT_SAVE_RESPONSE_SIM_SWAP');
const simSwapError = createAction<OrderCallFailure>('ACTION_PRODUCT_SAVE_ERROR_SIM_SWAP');
export const productSaveClearRequestSimSwap = createAction('ACTION_PRODUCT_SAVE_CLEAR_REQUEST_SIM_SWAP');

const checkoutMsisdnResponse = createAction<boolean>('ACTION_CHECKOUT_CHECK_MSISDN_RESPONSE');
export const checkoutMsisdnReset = createAction<boolean>('ACTION_CHECKOUT_CHECK_MSISDN_RESPONSE_RESET');

export const productRequest = createAction<Reference>('ACTION_PRODUCT_REQUEST');
export const productUpdateRequest = createAction<Update>('ACTION_PRODUCT_UPDATE_REQUEST');
const productResponse = createAction<StoredOrder>('ACTION_PRODUCT_RESPONSE');
const productError = createAction<OrderCallFailure>('ACTION_PRODUCT_ERROR');
export const productClearRequest = createAction('ACTION_PRODUCT_CLEAR_REQUEST');

type Saves = {
  isFetching: boolean;
  isError: boolean;
  productSaveResponse: ProductOrderResponse | null;
  error: OrderCallFailure | null;
  msisdnDisabled: boolean;
  isFetchingSimSwap: boolean;
  productSaveResponseSimSwap: ProductOrderResponse | null;
  productSaveErrorSimSwap: OrderCallFailure | null;
};

const noSimSwap = {
  isFetchingSimSwap: false,
  productSaveResponseSimSwap: null,
  productSaveErrorSimSwap: null,
};
const saves: Saves = {
  isFetching: false,
  isError: false,
  productSaveResponse: null,
  error: null,
  msisdnDisabled: false,
  ...noSimSwap,
};

export const productReducer = slice(saves, on => {
  on(productSaveRequest, { isFetching: true, error: null });
  on(productSaveResponse, saved => ({ isFetching: false, productSaveResponse: saved }));
  on(productSaveError, error => ({ isFetching: false, isError: true, error }));
  on(productSaveClearRequest, { productSaveResponse: null, error: null });
  on(checkoutMsisdnResponse, msisdnDisabled => ({ isFetching: false, msisdnDisabled }));
  on(checkoutMsisdnReset, msisdnDisabled => ({ isFetching: false, msisdnDisabled }));

  on(productSaveRequestSimSwap, { ...noSimSwap, isFetchingSimSwap: true });
  on(simSwapResponse, saved => ({ ...noSimSwap, productSaveResponseSimSwap: saved }));
  on(simSwapError, error => ({ ...noSimSwap, productSaveErrorSimSwap: error }));
  on(productSaveClearRequestSimSwap, noSimSwap);
});

type Stored = {
  isFetching: boolean;
  isError: boolean;
  productResponse: StoredOrder | null;
  error: OrderCallFailure | null;
};
const stored: Stored = { isFetching: false, isError: false, productResponse: null, error: null };

export const productRequestReducer = slice(stored, on => {
  on(productRequest, { isFetching: true, productResponse: null, error: null });
  on(productResponse, order => ({ isFetching: false, productResponse: order }));
  on(productError, error => ({ isFetching: false, isError: true, error }));
  on(productClearRequest, { productResponse: null, error: null });
});

const saveRequestHandler = async (order: ProductOrder) => {
  const body = { ...order, context: await getRudderContext() };
  const saved = await record<ProductOrderResponse>(gateway.post(at('productorder', SAVE_PRODUCT), body));
  if (saved.orderId == null) throw new Error('An order without an id cannot be paid.');
  // Payments send the id as a number. The stored order is known by its number as a text.
  return withNumbers(withTexts(saved, 'orderNumber'), 'orderId');
};

const fetchOrder = ({ orderId }: Reference, options?: Parameters<typeof gateway.get>[1]) =>
  record<StoredOrder>(gateway.get(at('productorder', PRODUCT_REQUEST, orderId), options));

const productUpdateAsync = ({ orderNumber, dto }: Update) =>
  record<StoredOrder>(gateway.put(at('productorder', UPDATE_PRODUCT, orderNumber), dto));

const productSaveWorker = send(saveRequestHandler, productSaveResponse, withAnswer(productSaveError, {}));
const productSaveRequestSimSwapWorkerSaga = send(
  saveRequestHandler,
  simSwapResponse,
  withAnswer(simSwapError, {}),
);
const productReadWorker = send(fetchOrder, productResponse, withAnswer(productError, {}));
const productUpdateSaga = send(productUpdateAsync, productResponse, withAnswer(productError, {}));

export const productSaga = watcher(
  latest(productSaveRequest, productSaveWorker),
  latest(productSaveRequestSimSwap, productSaveRequestSimSwapWorkerSaga),
  latest(productRequest, productReadWorker),
  latest(productUpdateRequest, productUpdateSaga),
);

/** Saves an order for a line or a top-up. */
export const saveOrder = asking(productSaveRequest, productSaveResponse, productSaveError);

/** Saves the order for a new line, and keeps its id and number on the device for payment and tracking. */
export const saveLineOrder = async (order: ProductOrder) => {
  const outcome = await saveOrder(order);
  if (outcome.is !== 'answer') return outcome;
  await AsyncStorage.setItem('orderId', String(outcome.answer.orderId));
  await AsyncStorage.setItem('orderNumber', String(outcome.answer.orderNumber));
  AppStorage.setIsOrderOutdated(false);
  return outcome;
};

export const saveSimSwapOrder = asking(productSaveRequestSimSwap, simSwapResponse, simSwapError);
export const readOrder = asking(productRequest, productResponse, productError);

/** A brief look at an order for a user who waits. It leaves the slice alone, where a screen may hold another one. */
export const lookUpOrder = attempt((order: Reference) =>
  fetchOrder(order, { timeout: 5000, shouldReplayUnanswered: false }),
);
