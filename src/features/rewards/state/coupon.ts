import { createAction } from '@reduxjs/toolkit';
import { API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import { REDEEM_COUPON } from '@/services/endpoints';
import { type HttpFailure, isRefusal } from '@/services/gateway/failure';
import { at, gateway, record } from '@/services/gateway/gateway';
import type { AppState } from '@/services/state/appState';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';

type Granted = { amount?: number | string | null } | null;
/** Minutes, megabytes and IQD. */
export type Commands = { addVoice?: Granted; addData?: Granted; addCredit?: Granted };
type Coupon = { couponDetails?: { promotion?: { action?: { name?: string; commands?: Commands } } } };
type Redemption = { userId?: string; code: string };

export const redeemCouponGetRequest = createAction<Redemption>('REDEEM_COUPON_GET_REQUEST');
const redeemCouponResponse = createAction<Coupon>('REDEEM_COUPON_GET_RESPONSE');
const redeemCouponError = createAction<unknown>('REDEEM_COUPON_GET_ERROR');
export const redeemCouponClear = createAction('REDEEM_COUPON_CLEAR');

/** What a coupon grants. An answer without that is a refusal. */
const grantOf = (coupon: Coupon) => {
  const { name, commands } = coupon.couponDetails?.promotion?.action ?? {};
  return name && commands ? { name, commands } : undefined;
};

/** Whether the code may have been redeemed in spite of this error. */
export const isInDoubt = (error: unknown) =>
  error instanceof Error && !isRefusal((error as HttpFailure).response);

type Promotion = { isFetching: boolean; name: string | null; commands: Commands | null; error: unknown };
const initial: Promotion = { isFetching: false, name: null, commands: null, error: null };

export const promotionReducer = slice(initial, on => {
  on(redeemCouponGetRequest, { isFetching: true });
  on(redeemCouponResponse, coupon => {
    const grant = grantOf(coupon);
    return { isFetching: false, ...grant, error: grant ? null : coupon };
  });
  on(redeemCouponError, error => ({ isFetching: false, name: null, error }));
  on(redeemCouponClear, initial);
});

export const getPromotionResponse = (state: AppState) => state.promotionReducer;
export const getUserId = (state: AppState) => state.profileReducer.profile?.user;

const putCode = ({ userId, code }: Redemption) =>
  record<Coupon>(
    gateway.put(at('promotion', REDEEM_COUPON, userId, code), undefined, { status: API_RESPONSE_SUCCESS }),
  );

const redeemCouponWorker = send(putCode, redeemCouponResponse, withFailure(redeemCouponError));

export const redeemCouponWatcher = watcher(latest(redeemCouponGetRequest, redeemCouponWorker));

export const redeemCoupon = asking(redeemCouponGetRequest, redeemCouponResponse, redeemCouponError);
