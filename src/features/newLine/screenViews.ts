import { strings } from '@/i18n/locale';
import { trackScreen } from '@/services/analytics';
import { getState } from '@/services/state/handle';
import { JOURNEY_TYPE } from './journey';

type Step =
  | 'account_creation'
  | 'account_password_creation'
  | 'account_creation_otp_validated'
  | 'kivomnp_input'
  | 'kivomnp_disclaimer'
  | 'registration_complete';

/** These screens have two names in the analytics. The port-in journeys count as those of a store SIM. */
export const trackStep = (step: Step) => {
  const journey = getState().journeyReducer.journeyType === JOURNEY_TYPE.JOIN_QELO ? 'join_qelo' : 'qelo_sim';
  trackScreen(strings(`screen_${journey}_${step}`));
};
