import type { Screens } from '@/services/state/feature';
import { LocationPermissionScreen } from './location/LocationPermissionScreen';
import { YourLocationScreen } from './location/YourLocationScreen';
import { MsisdnPlanSelection } from './numberAndPlan/MsisdnPlanSelection';
import { PlanSelection } from './planPage/PlanSelection';
import { ChooseMyOwnNumber } from './search/ChooseMyOwnNumber';
import { ConfirmOwnNumber } from './search/ConfirmOwnNumber';
import { VoteYourCity } from './vote/VoteYourCity';

export const screens = {
  CHOOSE_MY_OWN_NUMBER: () => ChooseMyOwnNumber,
  CONFIRM_MY_OWN_NUMBER: () => ConfirmOwnNumber,
  PLAN_SELECTION: () => PlanSelection,
  LOCATION_PERMISSION_SCREEN: () => LocationPermissionScreen,
  YOUR_LOCATION_SCREEN: () => YourLocationScreen,
  VOTE_YOUR_CITY: () => VoteYourCity,
  MSISDN_PLAN_SELECTION: () => MsisdnPlanSelection,
} satisfies Screens;
