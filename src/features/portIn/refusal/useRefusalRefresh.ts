import { useState } from 'react';
import {
  ACTIVATED,
  activationFailure,
  endSimSwap,
  readActivationStatus,
} from '@/features/newLine/state/activationStatus';
import { actionRequestGoBackToPollingAfterKycAccepted } from '@/features/newLine/state/provision';
import { strings } from '@/i18n/locale';
import { SIM_SWAP_ORDER_TYPE } from '@/services/constants/products';
import { PROVISION_ERRORS } from '@/services/constants/resultCodes';
import { showAlert } from '@/services/device/alert';
import { type Routes, useAppNavigation } from '@/services/navigation';
import { ACTIVATION_COMPLETE_IN_APP, ACTIVATION_COMPLETED } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { useRequest } from '@/ui/hooks/useRequest';
import { reasonAtActivation } from './reasons';

type Params = NonNullable<Routes['ACTIVATION_ERROR_SCREEN']>;

/** What went wrong, and the way to ask again: a new status leads on, or brings a new reason. */
export function useRefusalRefresh(params: Params) {
  const { isInAppp, orderType, customerType } = params;
  const navigation = useAppNavigation();
  const [news, setNews] = useState<Pick<Params, 'errorMsg' | 'errorCode'>>();
  const isSwap = !!isInAppp && orderType === SIM_SWAP_ORDER_TYPE;

  const followLine = (status: string) => {
    if (status === ACTIVATED) navigation.navigate(ACTIVATION_COMPLETED);
    else if (status === 'KYC_ACCEPTED_ONBOARDING') {
      dispatchAction(actionRequestGoBackToPollingAfterKycAccepted());
      navigation.goBack();
    } else setNews(activationFailure(status, getState().journeyReducer.journeyType) ?? news);
  };

  const followSwap = (status: string) => {
    if (status === ACTIVATED) {
      navigation.navigate(ACTIVATION_COMPLETE_IN_APP, { isInAppp: true });
      endSimSwap();
    } else if (status !== 'SIM_SWAP') setNews({ errorMsg: PROVISION_ERRORS.SIM_SWAP_ERROR });
  };

  const { send, isBusy } = useRequest(readActivationStatus, {
    onAnswer: status => {
      if (isSwap) followSwap(status);
      else if (!isInAppp) followLine(status);
    },
    onError: () => showAlert('', 'Something went wrong! Please try again', [{ text: strings('ok') }]),
  });

  const { errorMsg = strings('activation_error_no_text'), errorCode } = news ?? params;
  return {
    text: errorCode && !isInAppp ? reasonAtActivation(errorCode, customerType) : errorMsg,
    refresh: () => send(isSwap),
    isBusy,
  };
}
