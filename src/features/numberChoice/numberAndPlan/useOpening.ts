import { useState } from 'react';
import { getOnboardingCugAddonRequest } from '@/features/lineServices/friendsAndFamily';
import { JOURNEY_TYPE } from '@/features/newLine/journey';
import { strings } from '@/i18n/locale';
import { trackScreen } from '@/services/analytics';
import { setVoucherNotAllowedJourney } from '@/services/constants/products';
import { readRemoteVariables } from '@/services/remoteVariables';
import { dispatchAction, getState } from '@/services/state/handle';
import { useLater, useOnMount } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { categoriesRequest } from '../categories';
import { msisdnConfirmationClearRequest } from '../confirmation';
import { isDelivered } from '../planCart';

const GIFT_AFTER = 1000;

/** What the screen does once, when it opens. Those who order online may be told of their gift. */
export const useOpening = () => {
  const [isGiftShown, setIsGiftShown] = useState(false);
  const later = useLater();
  // Without the add-on the newcomer simply is not offered it.
  useLoad(() => getOnboardingCugAddonRequest(), { onError: () => {} });

  useOnMount(() => {
    const { journeyType } = getState().journeyReducer;
    const variables = readRemoteVariables();
    const isJoining = journeyType === JOURNEY_TYPE.JOIN_QELO;
    dispatchAction(categoriesRequest());
    dispatchAction(msisdnConfirmationClearRequest());
    trackScreen(
      strings(isJoining ? 'screen_join_qelo_msisdn_selection_main' : 'screen_qelo_sim_msisdn_selection_main'),
    );
    setVoucherNotAllowedJourney(variables.notAllowedVoucherInJourney);
    if (variables.showOnlineExclusiveOfferGadgetPopup && isDelivered(journeyType))
      later(() => setIsGiftShown(true), GIFT_AFTER);
  });

  return { isVisible: isGiftShown, onClose: () => setIsGiftShown(false) };
};
