import { useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { useAppNavigation } from '@/services/navigation';
import { COLOR_WHITE, ITEM_BG_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AmountAndButton } from '@/ui/AmountAndButton';
import { AppText } from '@/ui/AppText';
import { OnBoardingNewheader } from '@/ui/headers/OnBoardingNewheader';
import { stepper as Stepper } from '@/ui/headers/stepper';
import { useOnChange } from '@/ui/hooks/timing';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { AddOnStep } from '../addOnStep/AddOnStep';
import { PlanArea } from '../planArea/PlanArea';
import { useCarouselHint } from '../planArea/useCarouselHint';
import { usePlanLists } from '../planArea/usePlanLists';
import type { NumberRecord } from '../state/numberRecord';
import { TextButton } from '../TextButton';
import { isWeeklyTrial, totalOf, type Wish } from './firstCart';
import { NumberArea } from './NumberArea';
import type { PlanChoice } from './usePlanChoice';

type Props = {
  number?: NumberRecord;
  msisdnLoading: boolean;
  choice: PlanChoice;
  isAccountCreated: boolean;
  isComingFromJourneySwitch: boolean;
  onNextClicked: (wish: Wish) => void;
};

/** Number and plan, then the add-on where one is offered. What it shows and sums up is what it hands on. */
export function MsisdnPlanSelectionView({
  number,
  msisdnLoading,
  choice,
  onNextClicked,
  ...newcomer
}: Props) {
  const navigation = useAppNavigation();
  const lists = usePlanLists();
  const hint = useCarouselHint();
  const page = useRef<ScrollViewInstance>(null);
  const skipSheet = useRef<SheetHandle>(null);
  const [isAtAddOn, setIsAtAddOn] = useState(false);
  const { plan, offeredAddOn, addOnSelected, setAddOnSelected } = choice;
  const canBeAtAddOn = !!offeredAddOn && !!number;
  // A number that was lost, or a plan that no longer earns the add-on, has to be seen first, and without its price.
  useOnChange(isAtAddOn && !canBeAtAddOn, isCutShort => {
    if (!isCutShort) return;
    setIsAtAddOn(false);
    setAddOnSelected(false);
  });

  const addOn = addOnSelected ? offeredAddOn : undefined;
  const isWithdrawn = isWeeklyTrial(plan) && !lists.weeklyTrialPlan;
  const isComplete = !!number && !!plan?.combinationId && !isWithdrawn && !hint.isSliding;

  const goOn = () => {
    if (!isComplete) return;
    if (offeredAddOn && !isAtAddOn) return setIsAtAddOn(true);
    onNextClicked({ number, plan, addOn });
    if (addOn) trackEvent(strings('event_friends_family_onboarding_addon_selected'));
  };

  const goOnWithoutAddOn = () => {
    setAddOnSelected(false);
    if (isComplete) onNextClicked({ number, plan });
  };

  return (
    <>
      <OnBoardingNewheader
        navigation={navigation}
        careVisible
        backVisible={isAtAddOn || !(newcomer.isAccountCreated || newcomer.isComingFromJourneySwitch)}
        renderAddOn={isAtAddOn}
        setRenderAddOn={setIsAtAddOn}
        setAddOnSelected={setAddOnSelected}
      />
      <ScrollView
        ref={page}
        // With the first amount the foot grows over the trial's button, which may just have been pressed.
        onLayout={() => isWeeklyTrial(plan) && page.current?.scrollToEnd()}
        contentContainerStyle={styles.page}
        bounces={false}
        showsVerticalScrollIndicator={false}
      >
        <AppText style={styles.title} accessibilityRole="header" testID="joinTazuMsgTextID">
          {strings('planSelectionJoinText')}
        </AppText>
        <Stepper activeIndex={newcomer.isAccountCreated ? 2 : 0} />
        {isAtAddOn && canBeAtAddOn ? (
          <AddOnStep
            addOn={offeredAddOn}
            isSelected={addOnSelected}
            setSelected={setAddOnSelected}
            skipSheet={skipSheet}
            onNotInterested={goOnWithoutAddOn}
          />
        ) : (
          <>
            <NumberArea
              {...newcomer}
              msisdnNumber={number?.msisdnNumber}
              msisdnLoading={msisdnLoading}
              isDisabled={hint.isSliding}
              onLeave={choice.keepUntilSaved}
            />
            <PlanArea choice={choice} lists={lists} hint={hint} />
          </>
        )}
      </ScrollView>
      <AmountAndButton
        buttonTitle={strings('plan_selection_next_button_text')}
        onPress={goOn}
        buttonActive={isComplete && (!isAtAddOn || addOnSelected)}
        totalAmount={isWithdrawn ? 0 : totalOf({ number, plan, addOn })}
        renderAddOn={isAtAddOn}
        buttonTestId="byopNextId"
        totalTextTestId="addOnSelectionSubTotalTextID"
        totalAmountTextTestId="addOnSelectionTotalAmountTextID"
        vatTestId="planSelectionVATAmountTextID"
      />
      {isAtAddOn && (
        <View style={styles.skip}>
          <TextButton
            text={strings('friends_family_skip_proceed')}
            onPress={() => skipSheet.current?.open()}
            testID="friendsFamilySkipButtonId"
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: normalize(16), paddingBottom: 16 },
  title: {
    marginBottom: normalize(16),
    fontFamily: Gilroy.Extrabold,
    fontSize: normalize(28),
    color: COLOR_WHITE,
  },
  // High enough for the sheet that it opens, which leaves a gap beneath, to cover it.
  skip: { marginTop: -14, paddingBottom: normalize(16), backgroundColor: ITEM_BG_COLOR },
});
