import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { OfferPicks } from '@/features/addons/bundleOffers';
import {
  actionActivateBundleOffersClear,
  actionActivateBundleOffersRequest,
} from '@/features/plans/bundleOfferActivation';
import type { UserProfile } from '@/features/profile/profile';
import { POPUPS } from '@/services/constants/app';
import type { AppState } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import type { HomeContent } from '../content';
import { getPlanValidity } from '../planValidity';
import type { Popups } from './usePromotions';
import { useFinishPurchase } from '../plan/useResubscription';

/** Milliseconds for the loader to go before the result is told. */
const LOADER_GOES = 400;

/** Activates the partner apps that the subscriber chose. */
export const useOfferActivation = (
  { usageData }: HomeContent,
  profile: UserProfile | null,
  { openPopup }: Popups,
) => {
  const { isBundleOfferActivated: answer, bundleOfferActivationError: error } = useSelector(
    (state: AppState) => state.activateBundleOfferReducer,
  );
  const finishPurchase = useFinishPurchase(profile);

  const submitBundleOffers = (picks: OfferPicks, isValid: boolean) => {
    if (!isValid) return openPopup(POPUPS.OfferRedeemSomethingWentWrong);
    const endTime = getPlanValidity(usageData).planExpiryDate;
    const lines = Object.values(picks)
      .flat()
      .map(({ catalogItemId }) => ({ planType: 'OFFER', CatalogItemId: catalogItemId, endTime }) as const);
    dispatchAction(
      actionActivateBundleOffersRequest({
        msisdn: profile?.phoneNo,
        planType: 'OFFER',
        executeMode: '0',
        OfferRequestArray: lines,
      }),
    );
  };

  useEffect(() => {
    if (!answer && !error) return;
    const isActivated = Object.values(answer?.data?.status ?? {}).includes('SUCCESS');
    dispatchAction(actionActivateBundleOffersClear());
    if (isActivated) finishPurchase();
    const popup = isActivated ? POPUPS.BundleOfferActivated : POPUPS.SomethingWentWrong;
    setTimeout(() => openPopup(popup), LOADER_GOES);
  }, [answer, error]);

  return submitBundleOffers;
};
