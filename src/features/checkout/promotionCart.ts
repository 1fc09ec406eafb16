import { createAction } from '@reduxjs/toolkit';
import { lastingSlice } from '@/services/state/slice';

export const actionUpdatePromotionCartClear = createAction('UPDATE_PROMOTION_CART_CLEAR');

const initial: {
  isPromotionCartUpdating: boolean;
  promotionCartUpdateResponse: unknown;
  promotionCartUpdateError: unknown;
} = { isPromotionCartUpdating: false, promotionCartUpdateResponse: null, promotionCartUpdateError: null };

/** The cart with a promotion or referral code. */
export const promotionCartReducer = lastingSlice(initial, on => {
  on(actionUpdatePromotionCartClear, initial);
});
