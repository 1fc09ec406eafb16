import { clearSavedAddon } from '@/features/addons/savedAddons';
import { actionCreditCardGetRequest } from '@/features/payments/cards';
import type { UserProfile } from '@/features/profile/profile';
import { useProfileApi } from '@/features/profile/profileApi';
import { dispatchAction, getState } from '@/services/state/handle';
import { rememberUser } from '@/services/state/signOut';
import { useProductCatalog } from '../productCatalog';
import { useUsageDetails } from '../usage';

/** How the home screen gets its catalogue and, with it, what the line has left. */
export const useLoaders = () => {
  const { getUserRewardStatus } = useProfileApi();
  const { getProductCatalog } = useProductCatalog();
  const { getUsageDetails } = useUsageDetails();

  const fetchCatalogue = async (msisdn?: string) => {
    await getProductCatalog(msisdn);
    dispatchAction(clearSavedAddon());
  };

  /** Without a catalogue that is fetched first: its answer leads to the usage. */
  const fetchDataUsage = async ({ phoneNo, externalID }: UserProfile) => {
    const { catalogItemsData, isFetchingCatalog } = getState().productCatalogReducer;
    if (!catalogItemsData) {
      if (!isFetchingCatalog) await fetchCatalogue(phoneNo);
      return;
    }
    const isSameUser = rememberUser();
    await getUsageDetails(phoneNo);
    if (isSameUser()) await getUserRewardStatus(phoneNo);
    if (!isSameUser()) return;
    const { cardGetResponse } = getState().creditCardSessionReducer;
    if (!cardGetResponse && externalID) dispatchAction(actionCreditCardGetRequest(externalID));
  };

  return { fetchCatalogue, fetchDataUsage };
};
