import type { Navigation } from '@/services/navigation';
import { MSISDN_PLAN_SELECTION } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { actionEmitAppEvent, APP_REDUX_EVENTS_ENUM } from '@/services/state/shell';

/** For a number that somebody else has got: the page of number and plan offers a new one. The rest of the order stays. */
export const chooseAnotherNumber = (navigation: Navigation) => {
  dispatchAction(actionEmitAppEvent(APP_REDUX_EVENTS_ENUM.msisdnReleased));
  navigation.navigate(MSISDN_PLAN_SELECTION, { msisdnData: undefined });
};
