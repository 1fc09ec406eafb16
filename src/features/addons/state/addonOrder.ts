import { createAction } from '@reduxjs/toolkit';
import { askingUsageIfLost, hasGrown, UNCONFIRMED } from '@/features/line/state/askUsage';
import type { UsageLine } from '@/features/line/state/usage';
import { NEVER } from '@/features/plans/state/orderBodies';
import { whilePlanRuns } from '@/features/plans/state/orderCalls';
import { getData, type OrderAnswer } from '@/features/plans/state/planPurchase';
import { DAILY_ADDON, DIGITAL_IRAQCINEMA, ROAM_ADDON } from '@/services/constants/products';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';
import type { AddonOffer } from './offers';

type Ordered = Pick<AddonOffer, 'CatalogItemId' | 'OfferType' | 'endTime'> & {
  autoRenew?: boolean;
  expiryDate?: string;
};

export const hasOwnEnd = (offerType?: string) => offerType === ROAM_ADDON || offerType === DAILY_ADDON;

/** Add-ons end with the plan. Roaming and daily passes keep their own time. */
export const getAddOnEndTime = (
  { OfferType, autoRenew, endTime, expiryDate }: Ordered,
  planExpiryDate?: string,
) => {
  if (autoRenew) return NEVER;
  return hasOwnEnd(OfferType) ? endTime || expiryDate : planExpiryDate;
};

export const getSubscribeAddonObject = (addon: Ordered, planExpiryDate?: string) => ({
  planType: 'ADD_ON',
  offerType: addon.OfferType,
  CatalogItemId: addon.CatalogItemId,
  endTime: getAddOnEndTime(addon, planExpiryDate),
  Attr: { ChannelId: 'USSD' },
});

/** An order and the subscriber's number. */
type AddonOrder = {
  request: {
    msisdn?: string;
    userId?: string;
    planType?: string;
    OfferRequestArray: { CatalogItemId?: string | number; offerType?: string; endTime?: string }[];
  };
  userId?: string;
};

export const subscribeAddon = createAction<AddonOrder>('ACTION_SUBSCRIBE_ADDON_REQUEST');
const subscribeAddonResponse = createAction<OrderAnswer>('ACTION_SUBSCRIBE_ADDON_RESPONSE');
const subscribeAddonError = createAction<unknown>('ACTION_SUBSCRIBE_ADDON_ERROR');
export const clearSubscribeData = createAction('ACTION_SUBSCRIBE_ADDON_CLEAR_DATA');

type Subscribing = { isLoading: boolean; response: OrderAnswer | null; error: unknown };
const initial: Subscribing = { isLoading: false, response: null, error: null };

/** Add-ons that are bought from the balance. */
export const subscribeAddonReducer = slice(initial, on => {
  on(subscribeAddon, { ...initial, isLoading: true });
  on(subscribeAddonResponse, response => ({ ...initial, response }));
  on(subscribeAddonError, error => ({ ...initial, error }));
  on(clearSubscribeData, initial);
});

/** Buys add-ons. An answer may still say that an item failed. */
export const buyAddons = asking(subscribeAddon, subscribeAddonResponse, subscribeAddonError);

/** The order that switches an add-on's renewal. Only the end time tells on from off: `autoRenew` is true in both. */
export const addonRenewalOrder = (isOn: boolean, addon: UsageLine, msisdn?: string) => ({
  msisdn,
  planType: 'ADD_ON',
  oldPlanIds: [addon.parentCatalogItemId],
  autoRenew: true,
  OfferRequestArray: [
    {
      planType: 'ADD_ON',
      CatalogItemId: addon.parentCatalogItemId,
      endTime: isOn ? NEVER : addon.expiryDate,
      resourceId: addon.parentResourceId,
    },
  ],
});

export const sendAutoRenew = createAction<AddonOrder & { isFromManageAddon: boolean }>(
  'ACTION_MANAGE_ADD_ON_AUTO_RENEW_REQUEST',
);
const autoRenewResponse = createAction<OrderAnswer>('ACTION_MANAGE_ADD_ON_AUTO_RENEW_RESPONSE');
const autoRenewError = createAction<unknown>('ACTION_MANAGE_ADD_ON_AUTO_RENEW_ERROR');
export const clearAutoRenewData = createAction('ACTION_MANAGE_ADD_ON_AUTO_RENEW_CLEAR_DATA');

type Switching = { isFetching: boolean; response: OrderAnswer | null; error: unknown };
const idle: Switching = { isFetching: false, response: null, error: null };

export const manageAddonAutoRenew = slice({ ...idle, isFromManageAddon: true }, on => {
  on(sendAutoRenew, ({ isFromManageAddon }) => ({ isFetching: true, isFromManageAddon, error: null }));
  on(autoRenewResponse, response => ({ ...idle, response }));
  on(autoRenewError, error => ({ ...idle, error }));
  on(clearAutoRenewData, idle);
});

export const switchAddonRenewal = asking(sendAutoRenew, autoRenewResponse, autoRenewError);

const subscribeAddOn = (order: AddonOrder) =>
  askingUsageIfLost(getData(order), (before, after) => {
    const lines = order.request.OfferRequestArray;
    // A ticket is no allowance: the usage need not show it.
    if (lines.some(({ offerType }) => offerType === DIGITAL_IRAQCINEMA)) return UNCONFIRMED;
    const status = Object.fromEntries(
      lines.map(({ CatalogItemId: item }) => [item, hasGrown(before, after, item) ? 'SUCCESS' : 'FAIL']),
    );
    return Object.values(status).includes('SUCCESS') && ({ status } satisfies OrderAnswer);
  });

const subscribeWhilePlanRuns = (order: AddonOrder) => {
  const withPlan = order.request.OfferRequestArray.filter(({ offerType }) => !hasOwnEnd(offerType));
  return whilePlanRuns(withPlan, order.userId, () => subscribeAddOn(order));
};

const autoRenewAddon = send(getData, autoRenewResponse, withFailure(autoRenewError));

export const manageAddonWatcherSaga = watcher(
  latest(
    subscribeAddon,
    send(subscribeWhilePlanRuns, subscribeAddonResponse, withFailure(subscribeAddonError)),
  ),
  latest(sendAutoRenew, autoRenewAddon),
);
