import { createAction } from '@reduxjs/toolkit';
import { SUBSCRIPTION_GET_REQUEST } from '@/services/endpoints';
import { dateLibrary } from '@/services/format/dates';
import type { PurchasedOffer } from '@/services/format/prices';
import { at, gateway, record, withRows } from '@/services/gateway/gateway';
import { withoutNulls } from '@/services/gateway/withoutNulls';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withBody } from '@/services/state/tasks';

/** The charging system's record of the line. */
type Subscription = {
  result?: string;
  status?: string;
  balanceArray?: { templateId?: string; amount?: number | string; endTime?: string }[];
  purchasedOfferArray?: PurchasedOffer[];
};

type Answer = { subscriptionData: Subscription; subscriptionDisable: boolean; disableApp: boolean };

export const getSubscriptionRequest = createAction<{ msisdn?: string }>('GET_SUBSCRIPTION_REQUEST');
export const getSubscriptionResponse = createAction<Answer>('GET_SUBSCRIPTION_RESPONSE');
export const getSubscriptionError = createAction<unknown>('GET_SUBSCRIPTION_ERROR');

type State = {
  isLoadingSubscription: boolean | null;
  subscriptionData: Subscription | null;
  /** Locks everything but the top-up. */
  subscriptionDisabled: boolean;
  /** Locks the top-up too, by way of the identity checks' flag. */
  disableApp: boolean;
  subscriptionError: boolean | null;
};
const initial: State = {
  isLoadingSubscription: null,
  subscriptionData: null,
  subscriptionDisabled: false,
  subscriptionError: null,
  disableApp: false,
};

export const subscriptionReducer = slice(initial, on => {
  on(getSubscriptionRequest, { isLoadingSubscription: true });
  on(getSubscriptionResponse, ({ subscriptionData, subscriptionDisable, disableApp }) => ({
    isLoadingSubscription: false,
    subscriptionData,
    subscriptionDisabled: subscriptionDisable,
    disableApp,
    subscriptionError: false,
  }));
  // A locked line stays locked until an answer says otherwise.
  on(getSubscriptionError, { isLoadingSubscription: false, subscriptionData: null, subscriptionError: true });
});

const SUSPENDED = '2';
const CLOSED = '3';
const CREDIT_LIMIT_BALANCE = '21280';

/** A running balance below zero keeps the line open, whatever its status. */
const hasOpenCredit = ({ balanceArray }: Subscription) => {
  const balance = balanceArray?.find(({ templateId }) => templateId === CREDIT_LIMIT_BALANCE);
  if (!balance) return false;
  const endTime = dateLibrary(balance.endTime ?? null);
  return parseInt(String(balance.amount), 10) < 0 && endTime.isValid() && !endTime.isBefore(Date.now());
};

export const getLocks = (subscription: Subscription) => {
  const isOpen = subscription.result !== '0' || hasOpenCredit(subscription);
  return {
    subscriptionDisable: !isOpen && subscription.status === SUSPENDED,
    disableApp: !isOpen && subscription.status === CLOSED,
  };
};

const fetchSubscription = ({ msisdn }: { msisdn?: string }) =>
  record<Subscription>(gateway.get(at('matrixx', SUBSCRIPTION_GET_REQUEST, msisdn), { status: 200 }))
    .then(withoutNulls)
    .then(answer => withRows(answer, { balanceArray: ['templateId'], purchasedOfferArray: ['status'] }));

const getSubscriptionRequestSaga = send(
  fetchSubscription,
  subscriptionData => getSubscriptionResponse({ subscriptionData, ...getLocks(subscriptionData) }),
  withBody(getSubscriptionError, {}),
);

export const subscriptionWatcherSaga = watcher(latest(getSubscriptionRequest, getSubscriptionRequestSaga));

/** For whoever needs the record now. */
export const readSubscription = asking(getSubscriptionRequest, getSubscriptionResponse, getSubscriptionError);
