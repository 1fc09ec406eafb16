import { useState } from 'react';
import { trackJourneyScreen } from '@/features/delivery/state/trackJourneyScreen';
import { needsSim } from '@/features/newLine/state/journey';
import { readRemoteVariables } from '@/services/remoteVariables';
import { dispatchAction, getState } from '@/services/state/handle';
import { useLater, useOnMount } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { categoriesRequest } from '../state/categories';
import { msisdnConfirmationClearRequest } from '../state/confirmation';
import { getOnboardingCugAddonRequest } from '../state/onboardingAddon';

const GIFT_AFTER = 1000;

/** What the screen does once, when it opens. Those who order online may be told of their gift. */
export const useOpening = () => {
  const [isGiftShown, setIsGiftShown] = useState(false);
  const later = useLater();
  // Without the add-on the newcomer simply is not offered it.
  useLoad(() => getOnboardingCugAddonRequest(), { onError: () => {} });

  useOnMount(() => {
    const { journeyType } = getState().journeyReducer;
    dispatchAction(categoriesRequest());
    dispatchAction(msisdnConfirmationClearRequest());
    trackJourneyScreen('msisdn_selection_main');
    if (readRemoteVariables().showOnlineExclusiveOfferGadgetPopup && needsSim(journeyType))
      later(() => setIsGiftShown(true), GIFT_AFTER);
  });

  return { isVisible: isGiftShown, onClose: () => setIsGiftShown(false) };
};
