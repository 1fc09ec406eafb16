import { createAction } from '@reduxjs/toolkit';
import { type DeliveryTrigger, isDeliveryUnderWay } from '@/features/delivery/state/records';
import type { UserProfile } from '@/features/profile/state/profile';
import type { LocalizedName } from '@/i18n/localizedNames';
import { SIM_SWAP_PHASE } from '@/services/constants/products';
import { GET_SIM_SWAP_URL, MANAGE_ADDON } from '@/services/endpoints';
import { at, gateway, list } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { latest, send, serverCall, watcher, withAnswer, withFailure } from '@/services/state/tasks';

type Phase = {
  phase: (typeof SIM_SWAP_PHASE)[keyof typeof SIM_SWAP_PHASE];
  phaseName?: string | null;
  savedOrderId?: string | null;
};

export const actionGetSimSwapPhase = createAction('ACTION_GET_SIM_SWAP_PHASE');
export const actionSetSimSwapPhase = createAction<Phase>('ACTION_SET_SIM_SWAP_PHASE');
export const actionClearSimSwapPhase = createAction('ACTION_CLEAR_SIM_SWAP_PHASE');

const initial: Phase = { phase: SIM_SWAP_PHASE.ELIGIBLE_FOR_SIM_SWAP, phaseName: null, savedOrderId: null };

/** The step that the change of the SIM card has reached. */
export const simSwapPhaseReducer = slice(initial, on => {
  on(actionGetSimSwapPhase, {});
  on(actionSetSimSwapPhase, ({ phase, phaseName, savedOrderId }) => ({ phase, phaseName, savedOrderId }));
  on(actionClearSimSwapPhase, initial);
});

export const actionEnableSimSwapLable = createAction<boolean>('ACTION_ENABLE_SIM_SWAP_LABEL');
/** No slice handles this action: `actionClearSimSwapLable` lowers the flag. */
export const ACTION_DISABLE_SIM_SWAP_LABEL = 'ACTION_DISABLE_SIM_SWAP_LABEL';
export const actionClearSimSwapLable = createAction('ACTION_CLEAR_SIM_SWAP_LABEL_REDUCER');

/** Raised when a step of a SIM swap has changed what the server holds: the home screen reads that again. */
export const simSwapEnableLableReducer = slice({ enableSimSwapLable: false }, on => {
  on(actionEnableSimSwapLable, enableSimSwapLable => ({ enableSimSwapLable }));
  on(actionClearSimSwapLable, { enableSimSwapLable: false });
});

export const SimSwapCode = { SIMSWAP: 'simswap', ESIMSWAP: 'esimswap' } as const;

/** The price is in IQD. */
export type SimSwapPrice = {
  code: string;
  name?: LocalizedName | null;
  price?: number | null;
  currency?: string | null;
};

const actionStartSimSwapPrice = createAction('ACTION_START_SIM_SWAP_PRICE');
const actionHandleSimSwapPriceResponse = createAction<SimSwapPrice[]>(
  'ACTION_HANDLE_SIM_SWAP_PRICE_RESPONSE',
);
const actionHandleSimSwapError = createAction<unknown>('ACTION_HANDLE_SIM_SWAP_PRICE_ERROR');
export const actionClearSimSwapPrice = createAction('ACTION_CLEAR_SIM_SWAP_PRICE');

const noPrices = { simSwapData: [] as SimSwapPrice[], isSimSwapDataLoading: false };

export const simSwapPriceReducer = slice(noPrices, on => {
  on(actionStartSimSwapPrice, { isSimSwapDataLoading: true });
  on(actionHandleSimSwapPriceResponse, simSwapData => ({ simSwapData, isSimSwapDataLoading: false }));
  on(actionHandleSimSwapError, noPrices);
  on(actionClearSimSwapPrice, noPrices);
});

export const fetchSimSwap = serverCall(
  (_nothing: void) => list<SimSwapPrice>(gateway.get(at('productcatalogCached', GET_SIM_SWAP_URL)), 'code'),
  actionStartSimSwapPrice,
  actionHandleSimSwapPriceResponse,
  withAnswer(actionHandleSimSwapError),
);

const simSwapApi = { fetchSimSwap };

export const useSimSwapApi = () => simSwapApi;

type Payment = { request: object; userId: string };

export const actionSimSwapPaymentRequest = createAction<Payment>('ACTION_SET_SIM_SWAP_PAYMENT_REQUEST');
const actionSimSwapPaymentResponse = createAction<unknown>('ACTION_SIM_SWAP_PAYMENT_RESPONSE');
const actionSimSwapPaymentError = createAction<unknown>('ACTION_SIM_SWAP_PAYMENT_ERROR');
export const actionSimSwapPaymentClear = createAction('ACTION_SIM_SWAP_PAYMENT_CLEAR');

const noPayment = {
  isSimSwapPaymentInProgress: false,
  isSimSwapPaymentResponse: null as unknown,
  isSimSwapPaymentError: null as unknown,
};

/** A payment apart from the order. No screen makes one: the order itself says how it is paid. */
export const simSwapPaymentReducer = slice(noPayment, on => {
  on(actionSimSwapPaymentRequest, { ...noPayment, isSimSwapPaymentInProgress: true });
  on(actionSimSwapPaymentResponse, isSimSwapPaymentResponse => ({ ...noPayment, isSimSwapPaymentResponse }));
  on(actionSimSwapPaymentError, isSimSwapPaymentError => ({ ...noPayment, isSimSwapPaymentError }));
  on(actionSimSwapPaymentClear, noPayment);
});

const simSwapPaymentAsyncFn = async ({ request, userId }: Payment) =>
  (await gateway.post(at('myplan', `${MANAGE_ADDON}{0}`, userId), request)).data;

export const simSwapPaymentWatcherSaga = watcher(
  latest(
    actionSimSwapPaymentRequest,
    send(simSwapPaymentAsyncFn, actionSimSwapPaymentResponse, withFailure(actionSimSwapPaymentError)),
  ),
);

/** A courier may also come for documents. */
const isSimUnderWay = (delivery?: DeliveryTrigger | null) =>
  isDeliveryUnderWay(delivery) && delivery?.orderType !== 'KYC';

/** The order whose delivery is the new SIM card's. The profile may name a later one by now, such as a top-up. */
export const swapOrderNumber = (profile: UserProfile | null) => {
  const delivery = profile?.deliveryDetailsDTO;
  return isSimUnderWay(delivery) ? delivery?.merchantOrderId : profile?.order?.orderNumber;
};

/** Whether the courier has yet to accept the delivery of the new SIM card. */
export const isSimSwapDeliverySchedulingInProgress = (
  delivery: UserProfile['deliveryDetailsDTO'],
  { profile }: { profile: UserProfile | null },
) => {
  const { vendorAddressId, merchantOrderId } = delivery ?? {};
  const orderNumber = profile?.order?.orderNumber;
  const isActive = profile?.activationStatus === 'ACTIVATED';
  const isForNewSim = isSimUnderWay(delivery);
  // The order may be long over, and the slot booked and then left without one: no courier comes for either.
  if (isActive && !(orderNumber && isForNewSim)) return false;
  if (orderNumber) {
    // What comes during a swap is its SIM, also when the profile names a later order, such as a top-up.
    const isOfSwap = merchantOrderId === orderNumber || (isForNewSim && !isActive);
    return vendorAddressId == null || merchantOrderId == null || !isOfSwap;
  }
  // Only an id that is expressly missing counts.
  return vendorAddressId === null || merchantOrderId === null;
};
