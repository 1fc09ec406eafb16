import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { SIM_SWAP_ORDER_TYPE } from '@/services/constants/products';
import { PROVISION_ERRORS } from '@/services/constants/resultCodes';
import { useAppNavigation } from '@/services/navigation';
import { ACTIVATION_COMPLETED, ACTIVATION_ERROR_SCREEN } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { useNewest } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { ACTIVATED, activationFailure, endSimSwap, readActivationStatus } from '../state/activationStatus';
import { actionClearGoBackToPollingAfterKycAccepted } from '../state/provision';

const PAUSE = 15_000;

/** Asks a pause after the screen came to the front and after each round, until a status opens another screen. */
export function useActivationPolling(awaited: 'line' | 'swappedSim' | undefined) {
  const navigation = useAppNavigation();

  const followLine = (status: string) => {
    const failure = activationFailure(status, getState().journeyReducer.journeyType);
    if (status === ACTIVATED) navigation.navigate(ACTIVATION_COMPLETED);
    else if (failure) navigation.navigate(ACTIVATION_ERROR_SCREEN, failure);
  };

  const followSwap = (status: string) => {
    if (status === ACTIVATED) {
      navigation.navigate(ACTIVATION_COMPLETED, { isInAppp: true });
      endSimSwap();
    } else if (status !== 'SIM_SWAP') {
      navigation.navigate(ACTIVATION_ERROR_SCREEN, {
        errorMsg: PROVISION_ERRORS.SIM_SWAP_ERROR,
        isInAppp: true,
        orderType: SIM_SWAP_ORDER_TYPE,
      });
    }
  };

  const isSwap = awaited === 'swappedSim';
  const { send, isBusy } = useRequest(() => readActivationStatus(isSwap), {
    onAnswer: isSwap ? followSwap : followLine,
    // The next round asks again.
    onError: () => {},
  });

  const ask = useNewest(send);
  const isPausing = useIsFocused() && !isBusy && Boolean(awaited);
  useEffect(() => {
    if (!isPausing) return;
    if (getState().onboardingKycAfterFailReducer.shouldGoBack) {
      dispatchAction(actionClearGoBackToPollingAfterKycAccepted());
    }
    const timer = setTimeout(() => ask.current(undefined), PAUSE);
    return () => clearTimeout(timer);
  }, [isPausing, ask]);
}
