import { JOURNEY_TYPE } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { trackScreen } from '@/services/analytics';
import { getState } from '@/services/state/handle';

type Name =
  | 'msisdn_selection_main'
  | 'chooseyourownnumber'
  | 'suggested_plans'
  | 'account_creation'
  | 'account_password_creation'
  | 'account_creation_otp_validated'
  | 'kivomnp_input'
  | 'kivomnp_disclaimer'
  | 'registration_complete'
  | 'order_summary'
  | 'contract_view'
  | 'location_picker'
  | 'location_details'
  | 'default_delivery_slot'
  | 'custom_delivery_slot';

/** A screen has one name in the journey to a new number, and another everywhere else. */
export const trackJourneyScreen = (name: Name) => {
  const isJoining = getState().journeyReducer.journeyType === JOURNEY_TYPE.JOIN_QELO;
  trackScreen(strings(`screen_${isJoining ? 'join_qelo' : 'qelo_sim'}_${name}`));
};
