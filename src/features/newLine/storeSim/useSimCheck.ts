import AsyncStorage from '@react-native-async-storage/async-storage';
import { additionalCreditClearRequest } from '@/features/checkout/state/additionalCredit';
import { msisdnConfirmationClearRequest } from '@/features/numberChoice/state/confirmation';
import { mnpValidationClearRequest } from '@/features/portIn/state/numberCheck';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { SIM_ICCID } from '@/services/constants/app';
import { logError } from '@/services/logger';
import { type Navigation, useAppNavigation } from '@/services/navigation';
import { INPUT_KIVO_NUMBER, MSISDN_PLAN_SELECTION } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { useRequest } from '@/ui/hooks/useRequest';
import { RequestType } from '../state/enumerations';
import { checkStoreSim, clearICCIDState, getICCIDValidationError } from '../state/iccid';
import { JOURNEY_TYPE, setJourneyType } from '../state/journey';

const continueAsKivoMember = (navigation: Navigation) => {
  trackEvent(strings('event_kivo_mnp_picked'));
  dispatchAction(setJourneyType(JOURNEY_TYPE.KIVO_MNP_QELO_SIM));
  dispatchAction(additionalCreditClearRequest());
  AppStorage.clearAccountCreationFlag();
  dispatchAction(mnpValidationClearRequest());
  navigation.navigate(INPUT_KIVO_NUMBER);
};

const continueWithNewNumber = (navigation: Navigation) => {
  dispatchAction(setJourneyType(JOURNEY_TYPE.QELO_SIM));
  navigation.navigate(MSISDN_PLAN_SELECTION, {
    requestType: RequestType.I_HAVE_AN_QELO_SIM,
    isJoinQelo: false,
  });
};

const roads = new Map<string | undefined, (navigation: Navigation) => void>([
  [RequestType.KIVO_TO_QELO_I_HAVE_AN_QELO_SIM, continueAsKivoMember],
  [RequestType.I_HAVE_AN_QELO_SIM, continueWithNewNumber],
]);

type Reactions = {
  /** Before the next screen opens. */
  onAnswer: () => void;
  /** The reason stays in the slice until it is cleared. */
  onError?: () => void;
};

/** Has a typed or scanned ICCID checked, and begins the journey that its SIM allows. */
export function useSimCheck({ onAnswer, onError = () => {} }: Reactions) {
  const navigation = useAppNavigation();
  return useRequest(checkStoreSim, {
    onAnswer: ({ requestType, vendorRef }, { iccid }) => {
      const goOn = roads.get(requestType);
      // A SIM for a journey that the app does not know is as good as refused.
      if (!goOn) {
        dispatchAction(getICCIDValidationError({ isUnchecked: !requestType }));
        return onError();
      }
      dispatchAction(clearICCIDState());
      onAnswer();
      AsyncStorage.setItem(SIM_ICCID, iccid).catch(logError);
      AppStorage.setVendorRef(vendorRef || null).catch(logError);
      dispatchAction(msisdnConfirmationClearRequest());
      goOn(navigation);
    },
    onError,
  });
}
