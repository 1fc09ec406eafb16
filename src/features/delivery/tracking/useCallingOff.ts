import { actionClearSimSwapPhase, actionEnableSimSwapLable } from '@/features/lineServices/state/simSwap';
import { getProfileData } from '@/features/profile/state/profileApi';
import { CANCEL_SIM_SWAP_DUMMY_REASON, SIM_SWAP_ORDER_TYPE } from '@/services/constants/products';
import { useAppNavigation } from '@/services/navigation';
import { CANCEL_ORDER } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { useRequest } from '@/ui/hooks/useRequest';
import { callOffDelivery, callOffSimSwap } from '../state/cancellation';

const callOffSwap = () => {
  const { emailId, externalID } = getState().profileReducer.profile ?? {};
  return callOffSimSwap({
    email: emailId ?? '',
    userId: externalID ?? '',
    orderType: 'CANCEL_ORDER',
    orderSubType: SIM_SWAP_ORDER_TYPE,
    note: CANCEL_SIM_SWAP_DUMMY_REASON,
  });
};

const callOff = (isSimSwap: boolean) => {
  dispatchAction(actionClearSimSwapPhase());
  return isSimSwap ? callOffSwap() : callOffDelivery();
};

/** Cancels a subscriber's SIM swap, or the courier's visit for his documents. */
export function useCallingOff(onError: () => void) {
  const navigation = useAppNavigation();
  return useRequest(callOff, {
    onAnswer: (_done, isSimSwap) => {
      if (isSimSwap) {
        // The home screen may have set it again meanwhile.
        dispatchAction(actionClearSimSwapPhase());
        dispatchAction(actionEnableSimSwapLable(true));
      }
      getProfileData();
      navigation.navigate(CANCEL_ORDER, { isInAppp: true });
    },
    onError,
  });
}
