import { createAction } from '@reduxjs/toolkit';
import { getProfileResponseAction } from '@/features/profile/state/profile';
import { getLocaleInitials } from '@/i18n/locale';
import {
  DELIVERY_TRIGGER_GET,
  DELIVERY_TRIGGER_GET_SIM_SWAP,
  DELIVERY_TRIGGER_GET_V2,
  GET_DELIVERY_DETAILS,
} from '@/services/endpoints';
import { at, gateway, record } from '@/services/gateway/gateway';
import { getState } from '@/services/state/handle';
import { registrationSlice, slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';
import { getRecipient, getRecipientId } from './identity';
import { readJourneyTag } from './journeyTag';
import {
  type DeliveryAddress,
  type DeliveryFailure,
  type DeliveryTrigger,
  type DeliveryTriggerV2,
  readDelivery,
} from './records';

type Options = { isInAppp?: boolean; isLoader?: boolean };
type TriggerOptions = Options & { isSimSwap?: string | boolean | null };

export const getDeliveryDetails = createAction<Options>('ACTION_GET_DELIVERY_DETAIL_REQUEST');
export const deliveryDetailResponse = createAction<DeliveryTrigger>('ACTION_GET_DELIVERY_DETAIL_RESPONSE');
const deliveryDetailError = createAction<DeliveryFailure>('ACTION_GET_DELIVERY_DETAIL_ERROR');
export const clearDeliveryDetails = createAction('ACTION_GET_DELIVERY_DETAIL_CLEAR_DATA');

export const getDeliveryTrigger = createAction<TriggerOptions>('ACTION_DELIVERY_TRIGGER_GET_REQUEST');
export const getDeliveryTriggerV2 = createAction<TriggerOptions>('ACTION_DELIVERY_TRIGGER_GET_REQUEST_V2');
const triggerResponse = createAction<DeliveryTrigger>('ACTION_DELIVERY_TRIGGER_GET_RESPONSE');
const triggerResponseV2 = createAction<DeliveryTriggerV2>('ACTION_DELIVERY_TRIGGER_GET_RESPONSE_V2');
const triggerError = createAction<DeliveryFailure>('ACTION_DELIVERY_TRIGGER_GET_ERROR');
export const clearDeliveryTrigger = createAction('ACTION_DELIVERY_TRIGGER_GET_CLEAR');

type Details = { isFetching: boolean; response: DeliveryTrigger | null; error: DeliveryFailure | null };
const details: Details = { isFetching: false, response: null, error: null };
const withDetails = (response: DeliveryTrigger) => ({ ...details, response });

/** The delivery of the order under way. */
export const deliveryDetailsReducer = registrationSlice(details, on => {
  on(getDeliveryDetails, ({ isLoader = false }) => ({ ...details, isFetching: isLoader }));
  on(deliveryDetailResponse, withDetails);
  on(triggerResponse, withDetails);
  on(deliveryDetailError, error => ({ isFetching: false, error }));
  on(clearDeliveryDetails, details);
});

const cache: { deliveryDetail?: (DeliveryTrigger & DeliveryAddress) | null } = { deliveryDetail: null };

/** The latest delivery from any source, or only its address. */
export const deliveryDetaiReducer = slice(cache, on => {
  on(getProfileResponseAction, ({ deliveryDetailsDTO }) => ({ deliveryDetail: deliveryDetailsDTO }));
  on(triggerResponse, ({ deliveryDetails }) => ({ deliveryDetail: deliveryDetails }));
  on(triggerResponseV2, ({ deliveryDetailsDTO }) => ({ deliveryDetail: deliveryDetailsDTO }));
  on(deliveryDetailResponse, deliveryDetail => ({ deliveryDetail }));
});

export const getJourneyAndReqId = () => {
  const { deliveryDetail } = getState().deliveryDetaiReducer;
  return readJourneyTag((deliveryDetail?.deliveryDetails ?? deliveryDetail)?.deliveryInstructions);
};

type Trigger = {
  isFetchingDeliveryTriggerInformation: boolean;
  /** In the shape of whichever version answered last. */
  deliveryTriggerResponse: DeliveryTrigger | DeliveryTriggerV2 | null;
  deliveryTriggerError: DeliveryFailure | null;
};
const trigger: Trigger = {
  isFetchingDeliveryTriggerInformation: false,
  deliveryTriggerResponse: null,
  deliveryTriggerError: null,
};

export const deliveryTriggerReducer = slice(trigger, on => {
  on(getDeliveryTrigger, ({ isLoader = false }) => ({
    ...trigger,
    isFetchingDeliveryTriggerInformation: isLoader,
  }));
  on(triggerResponse, deliveryTriggerResponse => ({ ...trigger, deliveryTriggerResponse }));
  on(triggerResponseV2, deliveryTriggerResponse => ({ ...trigger, deliveryTriggerResponse }));
  on(triggerError, error => ({ isFetchingDeliveryTriggerInformation: false, deliveryTriggerError: error }));
  on(clearDeliveryTrigger, trigger);
});

const fetchDeliveryDetails = async ({ isInAppp }: Options) => {
  const { email } = await getRecipient(isInAppp);
  return readDelivery(
    await record<DeliveryTrigger>(gateway.get(at('delivery', GET_DELIVERY_DETAILS, email))),
  );
};

export const deliveryDetailsWatcherSaga = watcher(
  latest(
    getDeliveryDetails,
    send(fetchDeliveryDetails, deliveryDetailResponse, withFailure(deliveryDetailError)),
  ),
);

const getDeliveryTriggerAsyncFn = async ({ isInAppp, isSimSwap }: TriggerOptions) => {
  const user = await getRecipientId(isInAppp);
  const address =
    isInAppp && isSimSwap
      ? at('delivery', DELIVERY_TRIGGER_GET_SIM_SWAP, user, isSimSwap)
      : at('delivery', DELIVERY_TRIGGER_GET, user);
  return readDelivery(await record<DeliveryTrigger>(gateway.get(address)));
};

// An empty answer is one: there is nothing to deliver.
const getDeliveryTriggerAsyncFnV2 = async (): Promise<DeliveryTriggerV2> => {
  const address = at('delivery', DELIVERY_TRIGGER_GET_V2, await getRecipientId(), getLocaleInitials());
  const answer = ((await gateway.get(address)).data || {}) as DeliveryTriggerV2;
  const { deliveryDetailsDTO: delivery } = answer;
  return delivery ? { ...answer, deliveryDetailsDTO: readDelivery(delivery) } : answer;
};

export const deliveryTriggerWatcherSaga = watcher(
  latest(getDeliveryTrigger, send(getDeliveryTriggerAsyncFn, triggerResponse, withFailure(triggerError))),
  latest(
    getDeliveryTriggerV2,
    send(getDeliveryTriggerAsyncFnV2, triggerResponseV2, withFailure(triggerError)),
  ),
);

export const readDeliveryDetails = asking(getDeliveryDetails, deliveryDetailResponse, deliveryDetailError);
export const readDeliveryTrigger = asking(getDeliveryTrigger, triggerResponse, triggerError);
export const readDeliveryTriggerV2 = asking(getDeliveryTriggerV2, triggerResponseV2, triggerError);
