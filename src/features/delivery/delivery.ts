import { createAction } from '@reduxjs/toolkit';
import { getProfileResponseAction, type UserProfile } from '@/features/profile/profile';
import { lastingSlice, slice } from '@/services/state/slice';

export type DeliveryDetails = { numberOfRetries?: number; [field: string]: unknown };

export const deliveryDetailResponse = createAction<DeliveryDetails>('ACTION_GET_DELIVERY_DETAIL_RESPONSE');
export const clearDeliveryDetails = createAction('ACTION_GET_DELIVERY_DETAIL_CLEAR_DATA');

type Details = { isFetching: boolean; response: DeliveryDetails | null; error: unknown };
const details: Details = { isFetching: false, response: null, error: null };

/** The delivery of the order under way, as the journey's headers read it. */
export const deliveryDetailsReducer = lastingSlice(details, on => {
  on(deliveryDetailResponse, response => ({ isFetching: false, response, error: null }));
  on(clearDeliveryDetails, details);
});

const latestDelivery: { deliveryDetail?: UserProfile['deliveryDetailsDTO'] } = { deliveryDetail: null };

/** The latest delivery, from the journey or from the profile. */
export const deliveryDetaiReducer = slice(latestDelivery, on => {
  on(deliveryDetailResponse, deliveryDetail => ({ deliveryDetail }));
  on(getProfileResponseAction, ({ deliveryDetailsDTO }) => ({ deliveryDetail: deliveryDetailsDTO }));
});

export const clearDeliveryTrigger = createAction('ACTION_DELIVERY_TRIGGER_GET_CLEAR');

type Trigger = {
  isFetchingDeliveryTriggerInformation: boolean;
  deliveryTriggerResponse: Record<string, unknown> | null;
  deliveryTriggerError: unknown;
};
const trigger: Trigger = {
  isFetchingDeliveryTriggerInformation: false,
  deliveryTriggerResponse: null,
  deliveryTriggerError: null,
};

export const deliveryTriggerReducer = lastingSlice(trigger, on => {
  on(clearDeliveryTrigger, trigger);
});

export const actionCancelOrderResponse = createAction<unknown>('ACTION_CANCEL_ORDER_RESPONSE');
export const actionCancelOrderClear = createAction('ACTION_CANCEL_ORDER_CLEAR_DATA');
export const cancelOrderClearDataSimSwap = createAction('ACTION_CANCEL_ORDER_CLEAR_DATA_SIM_SWAP');

type Cancellation = {
  response: unknown;
  isCancellingSimSwap: boolean;
  cancelResponseSimSwap: unknown;
  errorSimSwap: unknown;
};
const noSimSwap = { isCancellingSimSwap: false, cancelResponseSimSwap: null, errorSimSwap: null };
const cancellation: Cancellation = { response: null, ...noSimSwap };

/** The end of a new-line order, and of a SIM swap beside it. */
export const cancelOrderReducer = lastingSlice(cancellation, on => {
  on(actionCancelOrderResponse, response => ({ response }));
  on(actionCancelOrderClear, { response: null });
  on(cancelOrderClearDataSimSwap, noSimSwap);
});

export const cancelDeliveryClear = createAction('ACTION_CANCEL_DELIVERY_CLEAR_DATA');

const deliveryCancellation: { isFetching: boolean; response: unknown; error: unknown } = {
  isFetching: false,
  response: null,
  error: null,
};

export const cancelDeliveryReducer = lastingSlice(deliveryCancellation, on => {
  on(cancelDeliveryClear, deliveryCancellation);
});
