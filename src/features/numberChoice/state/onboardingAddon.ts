import { createAction } from '@reduxjs/toolkit';
import { cartLine } from '@/features/checkout/state/cart';
import { FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID, PRODUCT_TYPES, TAX } from '@/services/constants/products';
import { ONBOARDING_ADDON_LIST_URL } from '@/services/endpoints';
import { at, gateway, record, rows } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { lasting, withFailure } from '@/services/state/tasks';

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
const onboardingAddonResponse = createAction<FriendsFamilyAddon | undefined>(
  'ACTION_ONBOARDING_ADDON_RESPONSE',
);
const onboardingAddonError = createAction<unknown>('ACTION_ONBOARDING_ADDON_ERROR');

type OnboardingAddon = {
  isFetching: boolean;
  friendsFamilyAddon: FriendsFamilyAddon | null | undefined;
  error: unknown;
};
const initial: OnboardingAddon = { isFetching: false, friendsFamilyAddon: null, error: null };

/** The add-on that a newcomer is offered together with the plan. */
export const onboardingAddonReducer = slice(initial, on => {
  on(getOnboardingAddonList, { ...initial, isFetching: true });
  on(onboardingAddonResponse, friendsFamilyAddon => ({ isFetching: false, friendsFamilyAddon }));
  on(onboardingAddonError, error => ({ isFetching: false, error }));
});

const fetchFriendsFamilyAddon = async (_nothing: void) => {
  const address = at('productcatalogCached', ONBOARDING_ADDON_LIST_URL, FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID);
  const { addons } = await record<{ addons?: FriendsFamilyAddon[] }>(gateway.get(address));
  return rows<FriendsFamilyAddon>(addons, 'externalId').find(
    ({ externalId, offerDisplay }) => externalId === FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID && offerDisplay,
  );
};

/** The add-on that newcomers are offered: nothing, while the catalogue does not show it. */
export const getOnboardingCugAddonRequest = lasting.serverCall(
  fetchFriendsFamilyAddon,
  getOnboardingAddonList,
  onboardingAddonResponse,
  withFailure(onboardingAddonError),
);

/** The cart's line for the friends-and-family add-on. */
export const assembleFriendsFamilyAddonCartItem = ({
  catalogItemId,
  price,
  enName,
  arName,
  kuName,
}: FriendsFamilyAddon) =>
  cartLine({
    productType: PRODUCT_TYPES.ADD_ON,
    productId: catalogItemId,
    productDetail: { planName: enName, planName_en: enName, planName_ar: arName, planName_ku: kuName },
    price: Number(price),
    tax: TAX,
  });
