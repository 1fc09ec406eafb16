import {
  getOnboardingAddonList,
  onboardingAddonError,
  onboardingAddonResponse,
  type FriendsFamilyAddon,
} from '@/features/numberChoice/onboardingAddon';
import { FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID } from '@/services/constants/products';
import { ONBOARDING_ADDON_LIST_URL } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { formate } from '@/services/format/formate';
import { httpClient } from '@/services/gateway/httpClient';
import { serverCall } from '@/services/state/tasks';

const fetchFriendsFamilyAddon = async (_nothing: void) => {
  const path = formate(ONBOARDING_ADDON_LIST_URL, FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID);
  const { data } = await httpClient.get<{ addons?: FriendsFamilyAddon[] }>(
    getAbsoluteApiUrl(MICROSERVICES_ENUM.productcatalogCached, path),
  );
  return data.addons?.find(
    ({ externalId, offerDisplay }) =>
      externalId === FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID && offerDisplay === true,
  );
};

const cugApi = {
  /** Fetches the add-on that newcomers are offered: nothing, while the catalogue does not show it. */
  getOnboardingCugAddonRequest: serverCall(
    fetchFriendsFamilyAddon,
    getOnboardingAddonList,
    onboardingAddonResponse,
    onboardingAddonError,
  ),
};

/** The friends-and-family server calls for screens. */
export const useCugApi = () => cugApi;
