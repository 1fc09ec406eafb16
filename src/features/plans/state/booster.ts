import { createAction } from '@reduxjs/toolkit';
import {
  askingUsageIfLost,
  hasGrown,
  type Proof,
  UNCONFIRMED,
  wasCharged,
} from '@/features/line/state/askUsage';
import type { DATA_BOOSTER, SMS_BOOSTER, VOICE_BOOSTER } from '@/services/constants/products';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher } from '@/services/state/tasks';
import { postOrder, whilePlanRuns, withDoubtOrAnswer } from './orderCalls';
import type { OrderAnswer, Purchase } from './planPurchase';

export type BoosterType = typeof DATA_BOOSTER | typeof VOICE_BOOSTER | typeof SMS_BOOSTER;

/** Buys a booster. A function in `checkout/state/cart.ts` has the same name, and saves the cart. */
const planSelectionSaveRequest = createAction<Purchase>('ACTION_PLAN_BOOSTER_SAVE_REQUEST');
/** Forgets how the purchase of a booster ended. */
export const planSelectionSaveClear = createAction('ACTION_PLAN_BOOSTER_SAVE_CLEAR');

const planBoosterSaveResponse = createAction<OrderAnswer>('ACTION_PLAN_BOOSTER_SAVE_RESPONSE');
const planBoosterSaveError = createAction<unknown>('ACTION_PLAN_BOOSTER_SAVE_ERROR');

type Booster = {
  isFetching: boolean;
  isError: boolean;
  planresponse: OrderAnswer | null;
  planerror: unknown;
};
const initial: Booster = { isFetching: false, isError: false, planresponse: null, planerror: null };

/** More data, minutes or messages until the plan ends. A refusal is an error. */
export const planBoosterSaveReducer = slice(initial, on => {
  on(planSelectionSaveRequest, { isFetching: true, planerror: null });
  on(planBoosterSaveResponse, planresponse => ({ isFetching: false, planresponse }));
  on(planBoosterSaveError, planerror => ({ isFetching: false, isError: true, planerror }));
  on(planSelectionSaveClear, initial);
});

// The usage does not name a booster's item, and a gift makes the allowances grow too: only money shows a purchase.
const showsBooster: Proof<OrderAnswer> = (before, after) =>
  hasGrown(before, after) && (wasCharged(before, after) ? {} : UNCONFIRMED);

const orderBooster = (order: Purchase) =>
  whilePlanRuns(order.request.OfferRequestArray, order.userId, () =>
    askingUsageIfLost(postOrder(order), showsBooster),
  );

export const planBoosterWatcherSaga = watcher(
  latest(
    planSelectionSaveRequest,
    send(orderBooster, planBoosterSaveResponse, withDoubtOrAnswer(planBoosterSaveError, {})),
  ),
);

export const buyBooster = asking(planSelectionSaveRequest, planBoosterSaveResponse, planBoosterSaveError);
