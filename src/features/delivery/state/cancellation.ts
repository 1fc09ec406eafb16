import { createAction } from '@reduxjs/toolkit';
import { SUCCESS_RESPONSE } from '@/services/constants/resultCodes';
import { CANCEL_DELIVERY, ORDER_CANCEL } from '@/services/endpoints';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';
import { getRecipient, getRecipientId } from './identity';
import type { CancelOrderRequest, DeliveryFailure } from './records';

type Reason = Pick<CancelOrderRequest, 'orderSubType' | 'note'>;

export const cancelOrder = createAction<Reason>('ACTION_CANCEL_ORDER_REQUEST');
const cancelOrderResponse = createAction<string>('ACTION_CANCEL_ORDER_RESPONSE');
const cancelOrderError = createAction<DeliveryFailure>('ACTION_CANCEL_ORDER_ERROR');
export const cancelOrderClearData = createAction('ACTION_CANCEL_ORDER_CLEAR_DATA');

export const cancelOrderSimSwap = createAction<CancelOrderRequest>('ACTION_CANCEL_ORDER_REQUEST_SIM_SWAP');
const simSwapResponse = createAction<string>('ACTION_CANCEL_ORDER_RESPONSE_SIM_SWAP');
const simSwapError = createAction<DeliveryFailure>('ACTION_CANCEL_ORDER_ERROR_SIM_SWAP');
export const cancelOrderClearDataSimSwap = createAction('ACTION_CANCEL_ORDER_CLEAR_DATA_SIM_SWAP');

export const cancelDeliveryRequest = createAction('ACTION_CANCEL_DELIVERY_REQUEST');
export const cancelDeliveryResponse = createAction<string>('ACTION_CANCEL_DELIVERY_RESPONSE');
export const cancelDeliveryError = createAction<DeliveryFailure>('ACTION_CANCEL_DELIVERY_ERROR');
export const cancelDeliveryClear = createAction('ACTION_CANCEL_DELIVERY_CLEAR_DATA');

type Cancelling = { isFetching: boolean; response: string | null; error: DeliveryFailure | null };
const idle: Cancelling = { isFetching: false, response: null, error: null };

type SimSwap = {
  isCancellingSimSwap: boolean;
  cancelResponseSimSwap: string | null;
  errorSimSwap: DeliveryFailure | null;
};
const noSimSwap: SimSwap = { isCancellingSimSwap: false, cancelResponseSimSwap: null, errorSimSwap: null };

/** The end of a new-line order, and of a SIM swap beside it. */
export const cancelOrderReducer = slice({ ...idle, ...noSimSwap }, on => {
  on(cancelOrder, { isFetching: true, error: null });
  on(cancelOrderResponse, response => ({ isFetching: false, response }));
  on(cancelOrderError, error => ({ isFetching: false, error }));
  on(cancelOrderClearData, idle);

  on(cancelOrderSimSwap, { ...noSimSwap, isCancellingSimSwap: true });
  on(simSwapResponse, cancelResponseSimSwap => ({ ...noSimSwap, cancelResponseSimSwap }));
  on(simSwapError, errorSimSwap => ({ ...noSimSwap, errorSimSwap }));
  on(cancelOrderClearDataSimSwap, noSimSwap);
});

/** The end of a subscriber's home delivery. */
export const cancelDeliveryReducer = slice(idle, on => {
  on(cancelDeliveryRequest, { isFetching: true, error: null });
  on(cancelDeliveryResponse, response => ({ isFetching: false, response }));
  on(cancelDeliveryError, error => ({ isFetching: false, error }));
  on(cancelDeliveryClear, idle);
});

const cancelOrderSimSwapAsyncFn = async (request: CancelOrderRequest) => {
  await gateway.post(at('productorder', ORDER_CANCEL), request);
  return SUCCESS_RESPONSE;
};

const cancelOrderRequest = async ({ orderSubType, note }: Reason) => {
  const { email } = await getRecipient(false);
  const userId = await getRecipientId();
  return cancelOrderSimSwapAsyncFn({ email, userId, orderType: 'CANCEL_ORDER', orderSubType, note });
};

const cancelHomeDelivery = async () => {
  const { email } = await getRecipient(true);
  // Without a body, the call would lose the type that the service wants.
  await gateway.post(at('delivery', CANCEL_DELIVERY, email), '');
  return SUCCESS_RESPONSE;
};

export const cancelOrderWatcherSaga = watcher(
  latest(cancelOrder, send(cancelOrderRequest, cancelOrderResponse, withFailure(cancelOrderError))),
  latest(
    cancelDeliveryRequest,
    send(cancelHomeDelivery, cancelDeliveryResponse, withFailure(cancelDeliveryError)),
  ),
  latest(cancelOrderSimSwap, send(cancelOrderSimSwapAsyncFn, simSwapResponse, withFailure(simSwapError))),
);

export const callOffOrder = asking(cancelOrder, cancelOrderResponse, cancelOrderError);
export const callOffSimSwap = asking(cancelOrderSimSwap, simSwapResponse, simSwapError);
export const callOffDelivery = asking<void, string, DeliveryFailure>(
  cancelDeliveryRequest,
  cancelDeliveryResponse,
  cancelDeliveryError,
);
