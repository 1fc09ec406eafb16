import { createAction } from '@reduxjs/toolkit';
import type { OrderAnswer } from '@/features/plans/planPurchase';
import { slice } from '@/services/state/slice';

export const subscribeAddon = createAction<{ request: object; userId?: string }>(
  'ACTION_SUBSCRIBE_ADDON_REQUEST',
);
export const subscribeAddonResponse = createAction<OrderAnswer>('ACTION_SUBSCRIBE_ADDON_RESPONSE');
export const subscribeAddonError = createAction<unknown>('ACTION_SUBSCRIBE_ADDON_ERROR');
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
