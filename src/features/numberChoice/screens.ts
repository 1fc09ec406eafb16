import type { Screens } from '@/services/state/feature';
import { ChooseMyOwnNumber } from './ChooseMyOwnNumber';
import { ConfirmOwnNumber } from './ConfirmOwnNumber';
import { PlanSelection } from './PlanSelection';

export const screens: Screens = {
  CHOOSE_MY_OWN_NUMBER: () => ChooseMyOwnNumber,
  CONFIRM_MY_OWN_NUMBER: () => ConfirmOwnNumber,
  PLAN_SELECTION: () => PlanSelection,
};
