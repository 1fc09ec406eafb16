import { useEffect, useMemo, useRef, useState } from 'react';
import { isUserPlanValidBasedOnUsageData } from '@/features/line/state/usage';
import { POPUPS } from '@/services/constants/app';
import { dateLibrary } from '@/services/format/dates';
import { logError } from '@/services/logger';
import { readRemoteVariables } from '@/services/remoteVariables';
import { useAppSelector } from '@/services/state/appState';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnChange } from '@/ui/hooks/timing';
import { useLastKnown } from '@/ui/hooks/useLastKnown';
import type { Popups } from '../layout/HomePopups';
import type { HomeContent } from '../state/content';
import { useLocks } from '../state/locks';
import { getOffers, isEligibleForCinema } from './offers';

/** When the subscriber last asked to be reminded later. Undefined until that has been read. */
const useLastReminder = () => {
  const [lastShown, setLastShown] = useState<string | null>();
  useEffect(() => {
    AppStorage.getOfferPopupLastShown()
      .then(stored => setLastShown(stored && JSON.parse(stored)))
      .catch(failure => {
        logError(failure);
        setLastShown(null);
      });
  }, []);
  return lastShown;
};

const isReminderDue = (lastShown: string | null) =>
  !lastShown || dateLibrary().diff(lastShown, 'hour') > readRemoteVariables().offerReminderFrequency;

/** The partner apps that the subscriber may still choose, and the popups that advertise them and the cinema. */
export const usePromotions = (content: HomeContent, { openPopup }: Popups) => {
  const planOffers = useLastKnown(useAppSelector(state => state.planOfferReducer.planOfferResponse));
  const isRewardEligible = useAppSelector(state => Boolean(state.profileReducer.userReward?.isEligible));
  const { isLocked } = useLocks();
  const lastReminder = useLastReminder();
  const wasOfferPromoShown = useRef(false);
  const wasCinemaOffered = useRef(false);

  const offers = useMemo(
    () => getOffers(content, planOffers, isRewardEligible),
    [content, planOffers, isRewardEligible],
  );

  const promoteOffers = () => {
    const hasChoice = offers.totalOffersAllowed > 0 && isUserPlanValidBasedOnUsageData(content.usageData);
    if (!hasChoice || isLocked || wasOfferPromoShown.current || lastReminder === undefined) return;
    if (isReminderDue(lastReminder)) openPopup(POPUPS.BundleOfferPromo);
  };
  useOnChange(offers, promoteOffers);
  useOnChange(lastReminder, promoteOffers);

  useOnChange(content, () => {
    const { VedizAruvurThresholdAmount } = readRemoteVariables();
    if (isLocked || wasCinemaOffered.current) return;
    if (!isEligibleForCinema(content, VedizAruvurThresholdAmount)) return;
    wasCinemaOffered.current = true;
    openPopup(POPUPS.VedizAruvurOffer);
  });

  const rememberOfferPromo = () => {
    wasOfferPromoShown.current = true;
  };
  return { ...offers, rememberOfferPromo };
};
