import type { OfferPicks } from '@/features/catalogue/state/bundleOffers';
import { getPlanValidity } from '@/features/line/state/planValidity';
import { reloadLine } from '@/features/line/state/reloadLine';
import { activateBundleOffers } from '@/features/plans/state/bundleOfferActivation';
import type { UserProfile } from '@/features/profile/state/profile';
import { getProfileData } from '@/features/profile/state/profileApi';
import { POPUPS } from '@/services/constants/app';
import { useRequest } from '@/ui/hooks/useRequest';
import type { Popups } from '../layout/HomePopups';
import type { HomeContent } from '../state/content';

/** Activates the partner apps that the subscriber chose. */
export const useOfferActivation = (
  { usageData }: HomeContent,
  profile: UserProfile | null,
  { openPopup }: Popups,
) => {
  const msisdn = profile?.phoneNo;

  const finish = (isActivated: boolean) => {
    openPopup(isActivated ? POPUPS.BundleOfferActivated : POPUPS.SomethingWentWrong);
    if (isActivated) reloadLine();
    // After an error too: an order without an answer may have been carried out.
    getProfileData();
  };
  const activation = useRequest(activateBundleOffers, {
    onAnswer: ({ data }) => finish(Object.values(data?.status ?? {}).includes('SUCCESS')),
    onError: () => finish(false),
  });

  const submitBundleOffers = (picks: OfferPicks, isValid: boolean) => {
    if (!isValid) return openPopup(POPUPS.OfferRedeemSomethingWentWrong);
    const endTime = getPlanValidity(usageData).planExpiryDate;
    const lines = Object.values(picks)
      .flat()
      .map(({ catalogItemId }) => ({ planType: 'OFFER', CatalogItemId: catalogItemId, endTime }) as const);
    activation.send({ msisdn, planType: 'OFFER', executeMode: '0', OfferRequestArray: lines });
  };

  return { submitBundleOffers, isBusy: activation.isBusy };
};
