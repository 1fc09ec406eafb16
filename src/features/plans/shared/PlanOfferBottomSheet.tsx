import { type Ref, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { getTotalAmountForPlan } from '@/features/catalogue/state/plans';
import { isRTL, strings } from '@/i18n/locale';
import { LONG_TERM_DAYS } from '@/services/constants/products';
import { isIos } from '@/services/device/platform';
import { formate } from '@/services/format/formate';
import {
  getDisplayPlanValidityWithSlash,
  getFormattedPrice,
  getPlanDataDisplay,
} from '@/services/format/prices';
import { setTestIdParams } from '@/services/format/testIds';
import {
  COLOR_BLACK,
  COLOR_DISABLE_BUTTON,
  DARK_BLUE,
  LIGHT_GREY_SHADE,
  VIOLET_TEXT_COLOR_V2,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/ButtonV2';
import { screenHeight } from '@/ui/screenHeight';
import { BACKDROP } from '@/ui/sheets/looks';
import { Sheet, type SheetHandle } from '@/ui/sheets/Sheet';
import { useJoinedRef } from '@/ui/useJoinedRef';
import { PlanOffers } from './PlanOffers';

type Props = {
  ref?: Ref<SheetHandle>;
  /** The plans that the arrows step through. */
  planList: readonly PlanCombination[];
  /** The whole plan to show, not its id. Set it, open the sheet, and clear it in `onClose`. */
  moreInfoCombinationId?: PlanCombination | null;
  /** Shown when there is no other. */
  selectedPlanItem?: PlanCombination | null;
  journeyType?: string | null;
  setCustomPlanData: (plan: PlanCombination) => void;
  setSelectedPlanItem?: (plan: PlanCombination) => void;
  onClose?: () => void;
};

const { CloseBlack, CircleArrowLeft, CircleArrowRight } = images.svgImages;

/** A plan with its partner apps, and the way to its neighbours. */
export function PlanOfferBottomSheet({
  ref,
  planList,
  moreInfoCombinationId,
  selectedPlanItem,
  ...props
}: Props) {
  const sheet = useRef<SheetHandle>(null);
  const joinedRef = useJoinedRef<SheetHandle>(handle => {
    sheet.current = handle;
  }, ref);
  const [shownId, setShownId] = useState<string>();
  const [chosenGroup, setChosenGroup] = useState<{ planId: string; groupId: string }>();

  const given = moreInfoCombinationId ?? selectedPlanItem;
  const listedId = planList.find(
    ({ combinationId }) => combinationId === given?.combinationId,
  )?.combinationId;
  useEffect(() => {
    if (listedId) setShownId(listedId);
  }, [listedId, moreInfoCombinationId]);

  const index = planList.findIndex(({ combinationId }) => combinationId === shownId);
  const plan: PlanCombination | undefined = planList[index];

  const stepTo = (neighbour?: PlanCombination) =>
    neighbour &&
    (() => {
      setShownId(neighbour.combinationId);
      setChosenGroup(undefined);
    });

  const choose = () => {
    if (plan) {
      props.setCustomPlanData(plan);
      props.setSelectedPlanItem?.(plan);
    }
    sheet.current?.close();
  };

  return (
    <Sheet
      ref={joinedRef}
      name={strings('your_selected_plan')}
      height={screenHeight() * 0.91}
      openDuration={250}
      animationType="fade"
      customStyles={{ container: styles.panel, wrapper: BACKDROP }}
      onClose={props.onClose}
    >
      <View style={styles.header}>
        <AppText style={styles.title} accessibilityRole="header" testID="yourSelectedPlanTestId">
          {strings('your_selected_plan')}
        </AppText>
        <AppTouchable
          {...setTestIdParams('planOfferBottomSheetCloseTestId')}
          accessibilityLabel={strings('error_close')}
          onPress={() => sheet.current?.close()}
          style={styles.close}
        >
          <CloseBlack width={14} height={14} />
        </AppTouchable>
      </View>
      <ScrollView bounces={false} showsVerticalScrollIndicator={false}>
        <View style={styles.planRow}>
          <Arrow onPress={stepTo(planList[index - 1])} />
          <View style={styles.box}>{plan && <PlanFacts plan={plan} index={index} />}</View>
          <Arrow isNext onPress={stepTo(planList[index + 1])} />
        </View>
        {plan && (
          <PlanOffers
            key={plan.combinationId}
            plan={plan}
            journeyType={props.journeyType}
            chosenGroupId={chosenGroup?.planId === plan.combinationId ? chosenGroup.groupId : undefined}
            onChooseGroup={groupId => setChosenGroup({ planId: plan.combinationId, groupId })}
          />
        )}
      </ScrollView>
      <Button
        text={strings('plan_selector_choose_this_plan')}
        style={styles.choose}
        onPress={choose}
        testID="selectThisPlanBottomSheet"
      />
    </Sheet>
  );
}

function Arrow({ isNext = false, onPress }: { isNext?: boolean; onPress?: () => void }) {
  const Picture = isNext === isRTL() ? CircleArrowLeft : CircleArrowRight;
  return (
    <AppTouchable
      {...setTestIdParams(isNext ? 'goToNextPlanTestId' : 'goToPreviousPlanTestId')}
      accessibilityLabel={strings(isNext ? 'spoken_next_plan' : 'spoken_previous_plan')}
      disabled={!onPress}
      hitSlop={10}
      onPress={onPress}
    >
      <Picture width={32} height={32} color={onPress ? VIOLET_TEXT_COLOR_V2 : COLOR_DISABLE_BUTTON} />
    </AppTouchable>
  );
}

function PlanFacts({ plan, index }: { plan: PlanCombination; index: number }) {
  const total = getFormattedPrice(getTotalAmountForPlan(plan.duration === LONG_TERM_DAYS, plan));
  return (
    <>
      <View style={styles.amounts}>
        <View>
          <AppText style={styles.label} testID={`offerSheetData${index}`}>
            {strings('try_tazu_data')}
          </AppText>
          <AppText style={styles.value} testID={`offerSheetPlanData${plan.data}_${index}`}>
            {getPlanDataDisplay(plan.data)}
          </AppText>
        </View>
        <View>
          <AppText style={styles.label} testID={`offerSheetVoice${index}`}>
            {strings('try_tazu_voice')}
          </AppText>
          <AppText style={styles.value} testID={`offerSheetPlanData${plan.voice}_${index}`}>
            {formate(strings('try_tazu_mins_balance'), plan.voice)}
          </AppText>
        </View>
      </View>
      <AppText style={styles.price} testID={`offerSheetPlanPrice${plan.price}_${index}`}>
        {`${total} ${strings('iqd')} ${getDisplayPlanValidityWithSlash(Number(plan.duration)) ?? ''} `}
      </AppText>
    </>
  );
}

const styles = StyleSheet.create({
  panel: { width: '96%', alignSelf: 'center', marginBottom: '2%', borderRadius: normalize(20) },
  header: { flexDirection: 'row', alignItems: 'center', paddingVertical: 8, paddingStart: normalize(20) },
  title: { flex: 1, fontFamily: Gilroy.Bold, fontSize: normalize(20), color: COLOR_BLACK },
  close: { padding: 17 },
  planRow: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: isIos ? 5 : 10 },
  box: {
    flex: 1,
    minHeight: normalize(90),
    alignItems: 'center',
    paddingTop: normalize(12),
    paddingBottom: normalize(20),
    borderRadius: 12,
    backgroundColor: LIGHT_GREY_SHADE,
  },
  amounts: { flexDirection: 'row', gap: normalize(30) },
  label: { fontFamily: Gilroy.Medium, fontSize: normalize(14) },
  value: { fontFamily: Gilroy.Extrabold, fontSize: normalize(20), color: COLOR_BLACK },
  price: { marginTop: 4, fontFamily: Gilroy.Bold, fontSize: normalize(16), color: VIOLET_TEXT_COLOR_V2 },
  choose: {
    width: 'auto',
    alignSelf: 'flex-end',
    marginEnd: normalize(20),
    marginBottom: normalize(20),
    paddingHorizontal: normalize(30),
    backgroundColor: DARK_BLUE,
  },
});
