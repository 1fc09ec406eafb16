import { createAction } from '@reduxjs/toolkit';
import { lastingSlice } from '@/services/state/slice';

/** The friends-and-family add-on as the catalogue describes it. */
export type FriendsFamilyAddon = {
  externalId: string;
  offerDisplay: boolean;
  catalogItemId: string;
  /** In IQD. */
  price: string | number;
  enName: string;
  arName: string;
  kuName: string;
};

export const getOnboardingAddonList = createAction('ACTION_ONBOARDING_ADDON_REQUEST');
export const onboardingAddonResponse = createAction<FriendsFamilyAddon | undefined>(
  'ACTION_ONBOARDING_ADDON_RESPONSE',
);
export const onboardingAddonError = createAction<unknown>('ACTION_ONBOARDING_ADDON_ERROR');

type OnboardingAddon = {
  isFetching: boolean;
  friendsFamilyAddon: FriendsFamilyAddon | null | undefined;
  error: unknown;
};
const initial: OnboardingAddon = { isFetching: false, friendsFamilyAddon: null, error: null };

/** The add-on that a newcomer is offered together with the plan. */
export const onboardingAddonReducer = lastingSlice(initial, on => {
  on(getOnboardingAddonList, { ...initial, isFetching: true });
  on(onboardingAddonResponse, friendsFamilyAddon => ({ isFetching: false, friendsFamilyAddon }));
  on(onboardingAddonError, error => ({ isFetching: false, error }));
});
