import { useState } from 'react';
import { setChooseYourSimTypeSelectedSimOption } from '@/features/newLine/state/simCatalogue';
import { readUserAddress } from '@/features/profile/state/userAddress';
import { DELIVERY_TYPE, SIM_SWAP_PHASE } from '@/services/constants/products';
import { isRefusal } from '@/services/gateway/failure';
import { useAppNavigation } from '@/services/navigation';
import { DELIVERY_DETAILS, HOME_TAB_ROUTE } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { alertFailure } from '@/ui/alertFailure';
import { useOnMount } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { validatePassword } from '../state/passwordValidation';

type Flags = { isSocialLogin: boolean; areEsimsOffered: boolean };

const readFlags = async (): Promise<Flags> => {
  const [isSocial, isEsimEnabled] = await Promise.all([
    AppStorage.isSocialLogin(),
    AppStorage.getIsEsimEnabled(),
  ]);
  if (isEsimEnabled !== true) dispatchAction(setChooseYourSimTypeSelectedSimOption('SIM'));
  return { isSocialLogin: isSocial === true, areEsimsOffered: isEsimEnabled === true };
};

/** What comes before the payment: the price, the password, and the way to the delivery screens. */
export function useSwapSteps() {
  const navigation = useAppNavigation();
  const { profile } = useSlice('profileReducer');
  const { phase } = useSlice('simSwapPhaseReducer');
  const [flags, setFlags] = useState<Flags>();
  const [step, setStep] = useState<'information' | 'password' | 'payment'>('information');
  const [isPasswordRejected, setIsPasswordRejected] = useState(false);

  if (phase === SIM_SWAP_PHASE.DELIVERY_DETAILS_SET && step !== 'payment') setStep('payment');

  useOnMount(() => void readFlags().then(setFlags));

  // The map reads the postal address from its slice, and does without one.
  const openMap = () =>
    navigation.navigate(HOME_TAB_ROUTE, {
      screen: DELIVERY_DETAILS,
      initial: false,
      params: {
        isInAppp: true,
        deliveryType: DELIVERY_TYPE.DELIVERY_SIM_SWAP,
        isReschedule: false,
        isCancelled: false,
      },
    });
  const address = useRequest(readUserAddress, { onAnswer: openMap, onError: openMap });
  const goToDelivery = () => address.send(profile?.user ?? '');
  const check = useRequest(validatePassword, {
    onAnswer: goToDelivery,
    // A server that is away has not said that the password is wrong.
    onError: failure => (isRefusal(failure?.response) ? setIsPasswordRejected(true) : alertFailure()),
  });
  const validate = (password: string) => {
    setIsPasswordRejected(false);
    check.send({ username: profile?.emailId ?? '', password });
  };

  return {
    step,
    flags,
    isPasswordRejected,
    isBusy: check.isBusy || address.isBusy,
    acknowledge: () => (flags?.isSocialLogin ? goToDelivery() : setStep('password')),
    validate,
  };
}
