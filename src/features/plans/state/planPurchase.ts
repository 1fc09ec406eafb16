import { createAction } from '@reduxjs/toolkit';
import { getCurrentCombinationId } from '@/features/line/state/allowances';
import { askingUsageIfLost, readBeforeOrder, UNCONFIRMED } from '@/features/line/state/askUsage';
import { isUserPlanValidBasedOnUsageData as hasPlan } from '@/features/line/state/usage';
import { MANAGE_ADDON } from '@/services/endpoints';
import { at, gateway, record } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';
import { hasFee } from './orderBodies';

/** One thing ordered. */
export type OfferRequestEntry = {
  planType?: 'PLAN' | 'BOOSTER' | 'OFFER';
  CatalogItemId: string | number;
  resourceId?: string | number;
  endTime?: string;
  EndTimeRelativeOffset?: string;
  EndTimeRelativeOffsetUnit?: string;
  Attr?: {
    CombinationId?: string;
    CombinationIdOld?: string;
    addlInfo1?: string;
    ServiceFee?: number;
    ServiceAction?: 'Credit' | 'Debit';
  };
};

/** An order to the my-plan service. */
export type MyPlanOfferRequest = {
  msisdn?: string;
  planType: 'PLAN' | 'BOOSTER' | 'OFFER' | 'ALL';
  /** 0 carries it out, 2 only tells what it would cost. */
  executeMode?: number | string;
  planAction?: 'CHANGE_NEXT_MONTH' | 'DOWNGRADE';
  isManageNextMonth?: boolean;
  oldPlanIds?: string[];
  autoRenew?: boolean;
  OfferRequestArray: OfferRequestEntry[];
};

/** What became of each item ordered. One "FAIL" is a failed order. */
export type OrderAnswer = { status?: Record<string, string> };

export const isRefused = (answer: OrderAnswer | null | undefined) =>
  Object.values(answer?.status ?? {}).includes('FAIL');

/** An order and the subscriber's number. */
export type Purchase = { request: MyPlanOfferRequest; userId?: string };

// `planRenewalReducer` has these three types too.
export const ACTION_PLAN_RENEWAL_SUBSCRIBE_RESPONSE = 'ACTION_PLAN_RENEWAL_RESPONSE';
export const ACTION_PLAN_RENEWAL_SUBSCRIBE_ERROR = 'ACTION_PLAN_RENEWAL_ERROR';
export const ACTION_PLAN_RENEWAL_SUBSCRIBE_CLEAR_DATA = 'ACTION_PLAN_RENEWAL_CLEAR_DATA';

export const planRenewalSubscribe = createAction<Purchase>('ACTION_PLAN_RENEWAL_SUBSCRIBE_REQUEST');
const planRenewalSubscribeResponse = createAction<OrderAnswer>(ACTION_PLAN_RENEWAL_SUBSCRIBE_RESPONSE);
const planRenewalSubscribeError = createAction<unknown>(ACTION_PLAN_RENEWAL_SUBSCRIBE_ERROR);
export const planRenewalClearSubscribeData = createAction(ACTION_PLAN_RENEWAL_SUBSCRIBE_CLEAR_DATA);

type Subscribing = { isLoading: boolean; response: OrderAnswer | null; error: unknown };
const initial: Subscribing = { isLoading: false, response: null, error: null };

/** A plan that is bought now. */
export const planRenewalSubscribeReducer = slice(initial, on => {
  on(planRenewalSubscribe, { isLoading: true, response: null, error: null });
  on(planRenewalSubscribeResponse, response => ({ isLoading: false, response, error: null }));
  on(planRenewalSubscribeError, error => ({ isLoading: false, response: null, error }));
  on(planRenewalClearSubscribeData, initial);
});

export const planRenewalRequest = createAction('ACTION_PLAN_RENEWAL_REQUEST');

type Renewal = {
  isFetching: boolean;
  isError: boolean;
  planRenewalResponse: OrderAnswer | null;
  error: unknown;
};
const renewal: Renewal = { isFetching: false, isError: false, planRenewalResponse: null, error: null };

/** A second record of the same answers. No screen reads it. */
export const planRenewalReducer = slice(renewal, on => {
  on(planRenewalRequest, { isFetching: true, error: null });
  on(planRenewalSubscribeResponse, planRenewalResponse => ({ isFetching: false, planRenewalResponse }));
  on(planRenewalSubscribeError, error => ({ isFetching: false, isError: true, error }));
  on(planRenewalClearSubscribeData, renewal);
});

/**
 * In spite of its name it SENDS an order, to the my-plan service.
 * That may have been carried out without an answer, so it is never sent again.
 */
export const getData = ({ request, userId }: { request: object; userId?: string }) =>
  record<OrderAnswer>(gateway.post(at('myplan', `${MANAGE_ADDON}{0}`, userId), request));

const orderPlan = (order: Purchase) =>
  askingUsageIfLost(getData(order), (before, after) => !hasPlan(before) && hasPlan(after) && {});

/**
 * Nobody pays for a second plan. The operator may have renewed the last one since the app read the usage, most likely
 * from the very top-up that was to pay for this one.
 */
const subscribePlan = async (order: Purchase) => {
  const usage = await readBeforeOrder(order.userId);
  if (!hasPlan(usage)) return orderPlan(order);
  const current = getCurrentCombinationId(usage);
  const isChosen = order.request.OfferRequestArray.some(({ Attr }) => Attr?.CombinationId === current);
  // It is another plan, or one month where he chose three: he is told to look before he pays again.
  if (!isChosen || hasFee(order.request)) throw UNCONFIRMED;
  return {};
};

export const planPurchaseWatcher = watcher(
  latest(
    planRenewalSubscribe,
    send(subscribePlan, planRenewalSubscribeResponse, withFailure(planRenewalSubscribeError)),
  ),
);

/** Orders a plan. An answer may still say that an item failed. */
export const subscribeToPlan = asking(
  planRenewalSubscribe,
  planRenewalSubscribeResponse,
  planRenewalSubscribeError,
);
