import { createAction } from '@reduxjs/toolkit';
import { askingUsageIfLost, readBeforeOrder, UNCONFIRMED } from '@/features/line/state/askUsage';
import { isLongTermOrdered } from '@/features/line/state/planValidity';
import { RETRY_COUNT_DEFAULT } from '@/services/constants/app';
import { SAVE_CARD_AUTO_RENEWABLE } from '@/services/endpoints';
import { at, gateway } from '@/services/gateway/gateway';
import { rememberUser } from '@/services/state/signOut';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher } from '@/services/state/tasks';
import { hasFee } from './orderBodies';
import {
  checkEnds,
  isRefusedOrder,
  postOrder,
  putOrder,
  whilePlanRuns,
  withDoubtOrAnswer,
} from './orderCalls';
import type { MyPlanOfferRequest, OrderAnswer, Purchase } from './planPurchase';

export type NextMonthChange = {
  /** Empty when only the renewal changes. */
  nextMonthRequest: MyPlanOfferRequest | '';
  /** None for a plan of three months. */
  autoRequest: MyPlanOfferRequest | null;
  /** The subscriber's number. */
  userId?: string;
  externalID?: string;
  useSavedCard?: boolean;
  isChangeInSavedCard?: boolean;
  /** False from the settings: the payment screens then pass over the result. */
  isFromManageAddon: boolean;
};

/** With a change of the saved-card setting it is a pair, and the profile takes the second. */
type Answer = OrderAnswer | [OrderAnswer, { autoRenewal: boolean }];

export const nextMonthPlan = createAction<NextMonthChange>('ACTION_MANAGE_NEXT_MONTH_REQUEST');
export const nextMonthPlanResponse = createAction<Answer>('ACTION_MANAGE_NEXT_MONTH_RESPONSE');
const nextMonthPlanError = createAction<unknown>('ACTION_MANAGE_NEXT_MONTH_ERROR');
export const clearNextMonthPlan = createAction('ACTION_MANAGE_NEXT_MONTH_CLEAR');

type NextMonth = { isFetching: boolean; response: Answer | null; isFromManageAddon: boolean; error: unknown };
const idle = { isFetching: false, response: null, error: null };
const initial: NextMonth = { ...idle, isFromManageAddon: true };

/** Next month's plan, and whether the plan renews by itself. */
export const nextMonthPlanReducer = slice(initial, on => {
  on(nextMonthPlan, ({ isFromManageAddon }) => ({ ...idle, isFetching: true, isFromManageAddon }));
  on(nextMonthPlanResponse, response => ({ ...idle, response }));
  on(nextMonthPlanError, error => ({ ...idle, error }));
  on(clearNextMonthPlan, idle);
});

/** The renewal's order moves no money, so it alone may be sent again, but not with the next user's token. */
const setRenewal = async (order: Purchase, isSameUser: () => boolean): Promise<OrderAnswer> => {
  for (let retries = RETRY_COUNT_DEFAULT; isSameUser(); retries--) {
    try {
      return await postOrder(order);
    } catch (failure) {
      if (!retries || isRefusedOrder(failure)) throw failure;
    }
  }
  throw new Error('Signed out.');
};

const changePlan = (order: Purchase) => {
  const { CombinationId } = order.request.OfferRequestArray[0].Attr ?? {};
  return askingUsageIfLost(
    putOrder(order).then(({ data }) => data),
    (_, after) =>
      after.combinationId === CombinationId && isLongTermOrdered(after) === hasFee(order.request) && {},
  );
};

const sendPlanCalls = async (change: NextMonthChange, isSameUser: () => boolean) => {
  const { nextMonthRequest, autoRequest, userId } = change;
  const changed =
    nextMonthRequest && isSameUser() && (await changePlan({ request: nextMonthRequest, userId }));
  if (autoRequest) return setRenewal({ request: autoRequest, userId }, isSameUser);
  if (!changed) throw new Error('Nothing was ordered.');
  return changed;
};

const setSavedCard = async ({ externalID, useSavedCard: autoRenewal = false }: NextMonthChange) => {
  await gateway.put(at('user', SAVE_CARD_AUTO_RENEWABLE, externalID, autoRenewal));
  return { autoRenewal };
};

const sendCalls = async (change: NextMonthChange): Promise<Answer> => {
  const isSameUser = rememberUser();
  if (!change.isChangeInSavedCard) return sendPlanCalls(change, isSameUser);
  const card = setSavedCard(change);
  // Nothing may fail once a fee has been taken: the user would try again, and pay again.
  if (change.nextMonthRequest && hasFee(change.nextMonthRequest)) await card;
  return Promise.all([sendPlanCalls(change, isSameUser), card]);
};

const sendChange = async (change: NextMonthChange) => {
  const { nextMonthRequest, autoRequest, userId } = change;
  // The fee may have been taken since the usage was read, for an order of another phone or one without an answer.
  if (nextMonthRequest && hasFee(nextMonthRequest) && isLongTermOrdered(await readBeforeOrder(userId)))
    throw UNCONFIRMED;
  // A fee, which may follow, has no end.
  const lines = [nextMonthRequest, autoRequest].flatMap(request =>
    request ? request.OfferRequestArray[0] : [],
  );
  if (nextMonthRequest) return whilePlanRuns(lines, userId, () => sendCalls(change));
  // The renewal can be switched off in the days of grace, too.
  await checkEnds(lines, userId);
  return sendCalls(change);
};

export const nextMonthPlanWatcherSaga = watcher(
  latest(
    nextMonthPlan,
    send(sendChange, nextMonthPlanResponse, withDoubtOrAnswer(nextMonthPlanError, { error: 'error' })),
  ),
);

export const changeNextMonth = asking(nextMonthPlan, nextMonthPlanResponse, nextMonthPlanError);
