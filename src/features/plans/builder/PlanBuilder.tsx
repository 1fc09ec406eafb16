import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { getTotalAmountForPlan } from '@/features/catalogue/state/plans';
import { planSelectionSaveClear } from '@/features/checkout/state/cart';
import { isNumberMoving, useBackLock } from '@/features/numberChoice/shared/useBackLock';
import { planLine } from '@/features/numberChoice/state/planCart';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { PLAN_CATEGORY } from '@/services/constants/products';
import type { ScreenProps } from '@/services/navigation';
import { MSISDN_PLAN_SELECTION } from '@/services/routes';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { PlanSelectionView } from './PlanSelectionView';
import { useBuilder } from './useBuilder';

const planCartItemOf = (plan: PlanCombination, isLongTermPlan: boolean) => {
  const planCategory = isLongTermPlan ? PLAN_CATEGORY.LONGTERM : PLAN_CATEGORY.MONTHLY;
  const productDetail = { ...plan, planCategory, isLongTermPlan };
  const price = getTotalAmountForPlan(isLongTermPlan, plan);
  return { ...planLine(productDetail, price), productDetail, isLongTermPlan };
};

/** A save of the screen beneath may end while this one is in front. */
const useCartSaveAnswers = (onError: () => void) => {
  const { response, error } = useSlice('planSelectionSaveReducer');
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused || !(response || error)) return;
    dispatchAction(planSelectionSaveClear());
    if (error) onError();
  });
};

/** A newcomer builds a plan on two wheels, and takes it back to the number and plan screen. */
export function PlanBuilder({ navigation, route }: ScreenProps<'PLAN_SELECTION_NEW'>) {
  const builder = useBuilder(route.params ?? {});
  const errorSheet = useRef<SheetHandle>(null);
  useBackLock(isNumberMoving);
  useCartSaveAnswers(() => errorSheet.current?.open());

  const onNextPressed = (plan: PlanCombination) => {
    logEventInUXCam(UxCamEvents.CustomizedPlan, { dataPlan: plan.data, VoicePlan: plan.voice });
    navigation.navigate(MSISDN_PLAN_SELECTION, { planData: planCartItemOf(plan, builder.isLongTerm) });
    trackEvent(strings('event_byop_plan_chosen'));
    trackEvent(strings('event_plan_selection_completed'));
  };

  return (
    <>
      <PlanSelectionView
        builder={builder}
        onNextPressed={onNextPressed}
        onClose={() => navigation.goBack()}
      />
      <ErrorBottomSheet ref={errorSheet} message={strings('bottom_sheet_something_went_wrong')} />
    </>
  );
}
