import type { Screens } from '@/services/state/feature';
import { ChooseMyOwnNumber } from './search/ChooseMyOwnNumber';
import { ConfirmOwnNumber } from './search/ConfirmOwnNumber';
import { PlanSelection } from './planPage/PlanSelection';

export const screens: Screens = {
  CHOOSE_MY_OWN_NUMBER: () => ChooseMyOwnNumber,
  CONFIRM_MY_OWN_NUMBER: () => ConfirmOwnNumber,
  PLAN_SELECTION: () => PlanSelection,
};
