import { createAction } from '@reduxjs/toolkit';
import { DELIVERY_TYPE } from '@/services/constants/products';
import { ADDRESS_INCORRECT, PHONE_INCORRECT, USER_NOT_FOUND } from '@/services/constants/resultCodes';
import { DELIVERY_DETAIL_REQUEST, DELIVERY_DETAIL_REQUEST_RESCHEDULE } from '@/services/endpoints';
import { at, gateway, record } from '@/services/gateway/gateway';
import type { Point } from '@/services/maps/points';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';
import { getJourneyAndReqId } from './delivery';
import { getKycRequestId, getRecipient } from './identity';
import { type JourneyTag, KYC_JOURNEY, writeInstructions } from './journeyTag';
import type {
  AddressFields,
  DeliveryChain,
  DeliveryFailure,
  DeliveryKind,
  DeliveryRequestBody,
  DeliveryTrigger,
} from './records';

export type DeliveryRequestOptions = DeliveryChain & AddressFields & Point & { comment?: string };

export const deliveryDetailRequest = createAction<DeliveryRequestOptions>('ACTION_DELIVERY_DETAIL_REQUEST');
const requestResponse = createAction<DeliveryTrigger>('ACTION_DELIVERY_DETAIL_RESPONSE');
const requestError = createAction<DeliveryFailure>('ACTION_DELIVERY_DETAIL_ERROR');
export const clearDeliveryDetailRequest = createAction('ACTION_DELIVERY_REQUEST_CLEAR_DATA');

type Request = {
  isFetching: boolean;
  deliveryRequestResponse: DeliveryTrigger | null;
  error: DeliveryFailure | null;
  deliveryType?: DeliveryKind;
};
const idle: Request = { isFetching: false, deliveryRequestResponse: null, error: null };

export const deliveryDetailRequestReducer = slice(idle, on => {
  on(deliveryDetailRequest, ({ deliveryType }) => ({ ...idle, isFetching: true, deliveryType }));
  on(requestResponse, deliveryRequestResponse => ({ ...idle, deliveryRequestResponse }));
  on(requestError, error => ({ ...idle, error }));
  on(clearDeliveryDetailRequest, idle);
});

type Purpose = { orderType: DeliveryRequestBody['orderType']; tag?: JourneyTag };

const purposeOf = ({ isInAppp, isReschedule, deliveryType }: DeliveryChain): Purpose => {
  const tag = getJourneyAndReqId();
  if (isReschedule && tag.journey && tag.requestId) return { orderType: '', tag };
  if (isInAppp && deliveryType === DELIVERY_TYPE.DELIVERY_KYC) {
    return { orderType: 'KYC', tag: { journey: KYC_JOURNEY, requestId: getKycRequestId() } };
  }
  return { orderType: isInAppp && deliveryType === DELIVERY_TYPE.DELIVERY_SIM_SWAP ? 'SIM_SWAP' : '' };
};

const bodyOf = async (options: DeliveryRequestOptions): Promise<DeliveryRequestBody> => {
  const { apartment, building, city, company, country, countryCode, province, street } = options;
  const { latitude, longitude, mobileNumber, comment = '' } = options;
  const { email, ...names } = await getRecipient(options.isInAppp);
  const { orderType, tag } = purposeOf(options);
  const address = { apartment, building, city, company, country, countryCode, province, street };
  const deliveryInstructions = writeInstructions(comment, tag);
  return {
    deliveryDetails: { ...address, latitude, longitude, mobileNumber, ...names, deliveryInstructions },
    email,
    ...names,
    mobileNumber,
    registered: true,
    orderType,
  };
};

const reasonOf = ({ response }: DeliveryFailure) => {
  if (response?.status === 403) return ADDRESS_INCORRECT;
  if (response?.status !== 400) return undefined;
  const { error, status, errorMap } = response.data ?? {};
  if (error === USER_NOT_FOUND && status === 'NOT_FOUND') return USER_NOT_FOUND;
  if (errorMap?.errors?.includes('Number does not match the provided country')) return PHONE_INCORRECT;
  return errorMap?.errors?.length ? ADDRESS_INCORRECT : undefined;
};

const deliveryRequest = async (options: DeliveryRequestOptions) => {
  const body = await bodyOf(options);
  const call = options.isReschedule
    ? gateway.put(at('delivery', DELIVERY_DETAIL_REQUEST_RESCHEDULE), body)
    : gateway.post(at('delivery', DELIVERY_DETAIL_REQUEST), body);
  return record<DeliveryTrigger>(call).catch(failure => {
    const reason = reasonOf(failure);
    throw reason ? new Error(reason) : failure;
  });
};

export const deliveryDetailRequestWatcherSaga = watcher(
  latest(deliveryDetailRequest, send(deliveryRequest, requestResponse, withFailure(requestError))),
);

export const requestDelivery = asking(deliveryDetailRequest, requestResponse, requestError);
