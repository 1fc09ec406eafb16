import { useRef, useState } from 'react';
import { type PlanCombination, planSelectionClearRequestV2 } from '@/features/catalogue/state/catalogue';
import { PlanOfferBottomSheet } from '@/features/plans/shared/PlanOfferBottomSheet';
import { strings } from '@/i18n/locale';
import { cloneJSON } from '@/services/format/records';
import { useAppNavigation } from '@/services/navigation';
import { PLAN_SELECTION_NEW } from '@/services/routes';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { TouchableUnderlineText } from '@/ui/buttons/UnderlinedLinks';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { isSamePlan, isWeeklyTrial } from '../numberAndPlan/firstCart';
import { StepHeading } from '../numberAndPlan/StepHeading';
import type { PlanChoice } from '../numberAndPlan/usePlanChoice';
import { CustomPlanData } from './CustomPlanData';
import { PlanCarousel } from './PlanCarousel';
import type { CarouselHint } from './useCarouselHint';
import type { PlanLists } from './usePlanLists';
import { WeeklyTrial } from './WeeklyTrial';

type Props = { choice: PlanChoice; lists: PlanLists; hint: CarouselHint };

/** The suggested plans or the one that was chosen elsewhere, the way to the builder, and the weekly trial. */
export function PlanArea({ choice, lists: { planList, allPlans, weeklyTrialPlan }, hint }: Props) {
  const { navigate } = useAppNavigation();
  const { journeyType } = useSlice('journeyReducer');
  const [detailed, setDetailed] = useState<PlanCombination>();
  const detailsSheet = useRef<SheetHandle>(null);
  const { plan, choose } = choice;
  const customPlan = choice.isCustom && !isWeeklyTrial(plan) ? plan : undefined;

  const onMoreInfoClicked = (shown: PlanCombination) => {
    setDetailed(shown);
    detailsSheet.current?.open();
  };

  const onPlanSelected = (pressed: PlanCombination) => {
    if (hint.isSliding) return;
    logEventInUXCam(UxCamEvents.SuggestedPlan, { combinationId: pressed.combinationId });
    if (pressed === plan) return choose(undefined);
    choose(pressed);
    onMoreInfoClicked(pressed);
  };

  const openBuilder = (isLongTermPlan?: boolean) => {
    dispatchAction(planSelectionClearRequestV2());
    choice.keepUntilSaved();
    navigate(PLAN_SELECTION_NEW, { selectedRecommendedCatalogId: plan?.combinationId, isLongTermPlan });
  };

  // A copy, so that a press on its card shows the details and does not take the choice back.
  const backToSuggested = () => choose(cloneJSON(planList.find(suggested => isSamePlan(suggested, plan))));

  // A plan of three months is not among the monthly ones.
  const isListed = !detailed || allPlans.some(listed => isSamePlan(listed, detailed));

  return (
    <>
      <StepHeading
        text={strings(customPlan ? 'plan_selection_chosen_plan' : 'choose_your_plan')}
        testID="choosenplanTxtMsg"
      >
        <TouchableUnderlineText
          textMessage={strings(customPlan ? 'plan_selection_go_to_suggested_plan' : 'customize_plan')}
          onTap={customPlan ? backToSuggested : () => openBuilder()}
          disabled={hint.isSliding}
          testId="planSelectionSuggestedPlanTextSelectedID"
        />
      </StepHeading>
      {customPlan ? (
        <CustomPlanData
          componentData={customPlan}
          journeyType={journeyType}
          onMoreInfoClicked={onMoreInfoClicked}
          onChangePlanClicked={() => openBuilder(!!customPlan.isLongTermPlan)}
        />
      ) : (
        <PlanCarousel
          plans={planList}
          hint={hint}
          selectedItem={plan}
          journeyType={journeyType}
          onItemSelected={onPlanSelected}
          onMoreInfoClicked={onMoreInfoClicked}
        />
      )}
      {weeklyTrialPlan && (
        <WeeklyTrial
          plan={weeklyTrialPlan}
          isSelected={isWeeklyTrial(plan)}
          onConfirm={() => choose(weeklyTrialPlan)}
        />
      )}
      <PlanOfferBottomSheet
        ref={detailsSheet}
        planList={isListed ? allPlans : [detailed]}
        moreInfoCombinationId={detailed}
        journeyType={journeyType}
        setCustomPlanData={shown => choose(shown, true)}
        onClose={() => setDetailed(undefined)}
      />
    </>
  );
}
