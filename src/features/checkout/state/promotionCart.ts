import { createAction } from '@reduxjs/toolkit';
import { API_RESPONSE_204, API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import { PROMOTION_CART_API, RELEASE_PROMO_CODE_API } from '@/services/endpoints';
import { at, gateway, record } from '@/services/gateway/gateway';
import { dispatchAction, getState } from '@/services/state/handle';
import { slice } from '@/services/state/slice';
import { asking, lasting, send, watcher, withBody } from '@/services/state/tasks';
import { AppStorage } from '@/services/storage/AppStorage';
import type { Cart } from './cart';
import type { ErrorBody } from './summary';

export type CodeKind = 'promo' | 'referral';

/** A copy of the cart with this code on it, or without one for the empty text. The service computes what it is worth. */
export const withCode = (cart: Cart, kind: CodeKind, code: string): Cart => {
  if (kind === 'referral')
    return { ...cart, promoCode: code, discount: 0, ...(code && { discountType: 'GB', version: 2 }) };
  return {
    ...cart,
    couponCode: code,
    promotionDiscount: 0,
    maxPromotionDiscount: 0,
    promotionDiscountType: 'PERCENT',
    version: 2,
  };
};

type Release = { success: boolean };

export const actionUpdatePromotionCartRequest = createAction<Cart>('UPDATE_PROMOTION_CART_REQUEST');
export const actionUpdatePromotionCartResponse = createAction<object>('UPDATE_PROMOTION_CART_RESPONSE');
export const actionUpdatePromotionCartError = createAction<ErrorBody>('UPDATE_PROMOTION_CART_ERROR');
export const actionUpdatePromotionCartClear = createAction('UPDATE_PROMOTION_CART_CLEAR');

export const actionReleasePromotionCodeRequest = createAction<string>('RELEASE_PROMOTION_CODE_REQUEST');
export const actionReleasePromotionCodeResponse = createAction<Release>('RELEASE_PROMOTION_CODE_RESPONSE');
export const actionReleasePromotionCodeError = createAction<Release>('RELEASE_PROMOTION_CODE_ERROR');
export const actionReleasePromotionCodeClear = createAction('RELEASE_PROMOTION_CODE_CLEAR');

type PromotionCart = {
  isPromotionCartUpdating: boolean;
  promotionCartUpdateResponse: object | null;
  promotionCartUpdateError: ErrorBody | null;
  isReleasePromoCodeInProgress: boolean;
  releasePromoCodeResponse: Release | null;
  releasePromoCodeError: Release | null;
};

const noUpdate = {
  isPromotionCartUpdating: false,
  promotionCartUpdateResponse: null,
  promotionCartUpdateError: null,
};
const noRelease = {
  isReleasePromoCodeInProgress: false,
  releasePromoCodeResponse: null,
  releasePromoCodeError: null,
};
const initial: PromotionCart = { ...noUpdate, ...noRelease };

/** The cart with a promotion or referral code. */
export const promotionCartReducer = slice(initial, on => {
  on(actionUpdatePromotionCartRequest, { ...noUpdate, isPromotionCartUpdating: true });
  on(actionUpdatePromotionCartResponse, body => ({ ...noUpdate, promotionCartUpdateResponse: body }));
  on(actionUpdatePromotionCartError, body => ({ ...noUpdate, promotionCartUpdateError: body }));
  on(actionReleasePromotionCodeRequest, { ...noRelease, isReleasePromoCodeInProgress: true });
  on(actionReleasePromotionCodeResponse, result => ({ ...noRelease, releasePromoCodeResponse: result }));
  on(actionReleasePromotionCodeError, result => ({ ...noRelease, releasePromoCodeError: result }));
  on(actionUpdatePromotionCartClear, initial);
  on(actionReleasePromotionCodeClear, initial);
});

const headers = { Accept: '*/*' };

// Sent twice, a cart is the same.
const updatePromotionCartCall = (cart: Cart) =>
  record(
    gateway.put(at('cart', PROMOTION_CART_API), cart, {
      headers,
      status: API_RESPONSE_SUCCESS,
      shouldReplayUnanswered: true,
    }),
  );

const releasePromoCodeCall = async (userId: string) => {
  await gateway.post(at('cart', RELEASE_PROMO_CODE_API, userId), {}, { headers, status: API_RESPONSE_204 });
  return { success: true };
};

const updatePromotionCartWorkerSaga = send(
  updatePromotionCartCall,
  actionUpdatePromotionCartResponse,
  withBody(actionUpdatePromotionCartError, { error: '' }),
);

const releasePromoCodeWorkerSaga = send(releasePromoCodeCall, actionReleasePromotionCodeResponse, () =>
  actionReleasePromotionCodeError({ success: false }),
);

export const promotionCartWatcherSaga = watcher(
  lasting.latest(actionUpdatePromotionCartRequest, updatePromotionCartWorkerSaga),
  lasting.latest(actionReleasePromotionCodeRequest, releasePromoCodeWorkerSaga),
);

export const updatePromotionCart = asking(
  actionUpdatePromotionCartRequest,
  actionUpdatePromotionCartResponse,
  actionUpdatePromotionCartError,
);

/** After a payment that failed or was left: gives back the promo code that the cart holds, if any. */
export const releasePromoCodeFromHold = async () => {
  if (!getState().checkoutSummaryReducer.response?.cartDTO?.couponCode) return;
  const userId = await AppStorage.getUserId();
  if (userId?.trim()) dispatchAction(actionReleasePromotionCodeRequest(userId));
};
