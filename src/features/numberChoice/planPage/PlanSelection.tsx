import type { StackScreenProps } from '@react-navigation/stack';
import { type ReactNode, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { JOURNEY_TYPE } from '@/features/newLine/journey';
import { isRTL, strings } from '@/i18n/locale';
import { trackScreen } from '@/services/analytics';
import { setTestIdParams } from '@/services/format/testIds';
import { getState } from '@/services/state/handle';
import { COLOR_TIME_SLOT, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/Button';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/StepHeader';
import { Loader } from '@/ui/loaders/Loader';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { PlanBuilder } from './PlanBuilder';
import { suggestedPlans as SuggestedPlans } from './SuggestedPlans';
import { useBackLock } from './useBackLock';
import { usePlanOpening } from './usePlanOpening';
import { type Tab, usePlanPickers } from './usePlanPickers';
import { usePlanSave } from './usePlanSave';

const { byop, byopAr } = images.svgImages;

const tellOfSuggestedPlans = () => {
  const isJoining = getState().journeyReducer.journeyType === JOURNEY_TYPE.JOIN_QELO;
  trackScreen(strings(isJoining ? 'screen_join_qelo_suggested_plans' : 'screen_qelo_sim_suggested_plans'));
};

type TabButtonProps = {
  text: string;
  isOn: boolean;
  onPress: () => void;
  testID: string;
  textTestID: string;
};

const TabButton = ({ text, isOn, onPress, testID, textTestID }: TabButtonProps) => (
  <AppTouchable
    style={[styles.tab, isOn && styles.tabOn]}
    onPress={onPress}
    {...setTestIdParams(testID)}
    accessibilityRole="tab"
    aria-selected={isOn}
  >
    <AppText style={[styles.tabText, isOn && styles.tabTextOn]} testID={textTestID}>
      {text}
    </AppText>
  </AppTouchable>
);

/** Both bodies stay drawn, so that the pickers keep their places; the one behind is out of reach. */
const Body = ({ isInFront, children }: { isInFront: boolean; children: ReactNode }) => (
  <View
    style={[StyleSheet.absoluteFill, !isInFront && styles.behind]}
    pointerEvents={isInFront ? 'auto' : 'none'}
    aria-hidden={!isInFront}
    importantForAccessibility={isInFront ? 'auto' : 'no-hide-descendants'}
  >
    {children}
  </View>
);

/** The newcomer's monthly plan: built from data and minutes, or picked from a short list. */
export function PlanSelection({
  navigation,
  route,
}: StackScreenProps<{ screen?: { msisdnPrice?: string } }>) {
  const msisdnPrice = route.params?.msisdnPrice;
  const errorSheet = useRef<SheetHandle>(null);
  const isLocked = useBackLock();
  const { defaultPlanId, held } = usePlanOpening(msisdnPrice);
  const pickers = usePlanPickers(defaultPlanId);
  const { tab, showTab, plan } = pickers;
  const isSuggested = tab === 'suggested';
  const { onNextPressed, isSaving } = usePlanSave({
    navigate: navigation.navigate as any,
    plan,
    isSuggested,
    held,
    msisdnPrice,
    errorSheet,
  });

  const select = (selected: Tab) => () => {
    showTab(selected);
    if (selected === 'suggested') tellOfSuggestedPlans();
  };

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar barStyle="light-content" />
      <Header
        navigation={navigation as any}
        step={2}
        StepTextSVG={isRTL() ? byopAr : byop}
        backVisible={!isLocked}
        homeVisible={false}
      />
      <Loader loading={isSaving} message={strings('loader_loading_message')} />
      <Panel>
        <View style={styles.tabs} accessibilityRole="tablist">
          <TabButton
            text={strings('plan_selection_build_your_plan')}
            isOn={tab === 'build'}
            onPress={select('build')}
            testID="planSelectionBuildYourPlanID"
            textTestID="planSelectionBuildYourPlanTextID"
          />
          <TabButton
            text={strings('plan_selection_suggested_plan')}
            isOn={isSuggested}
            onPress={select('suggested')}
            testID="planSelectionSuggestedPlanID"
            textTestID="planSelectionSuggestedPlanTextSelectedID"
          />
        </View>
        <View style={styles.bodies}>
          <Body isInFront={tab === 'build'}>
            <PlanBuilder data={pickers.data} voice={pickers.voice} plan={plan} />
          </Body>
          <Body isInFront={isSuggested}>
            <SuggestedPlans
              plans={pickers.choices.suggested}
              selectedId={pickers.suggestedId}
              onToggle={pickers.rowToggleSelection}
            />
          </Body>
        </View>
        <Button
          text={strings('plan_selection_next_button_text')}
          onPress={onNextPressed}
          isActive={!isSuggested || pickers.suggestedId !== undefined}
          style={styles.next}
          testID="byopNextId"
        />
        {pickers.isWaiting && (
          <View style={styles.waiting}>
            <ActivityIndicator
              size="large"
              accessibilityLabel={strings('loader_loading_message')}
              color={VIOLET_COLOR}
            />
          </View>
        )}
      </Panel>
      <ErrorBottomSheet ref={errorSheet} message={strings('bottom_sheet_something_went_wrong')} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  tabs: { flexDirection: 'row', gap: 8, marginTop: 28, marginHorizontal: 20 },
  tab: {
    flex: 1,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    borderWidth: 1.5,
    borderColor: VIOLET_COLOR,
  },
  tabOn: { backgroundColor: VIOLET_COLOR },
  tabText: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: VIOLET_COLOR },
  tabTextOn: { color: COLOR_WHITE },
  bodies: { flex: 1 },
  behind: { opacity: 0, zIndex: -1 },
  next: { marginBottom: 20 },
  waiting: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopEndRadius: normalize(60),
    backgroundColor: COLOR_TIME_SLOT,
  },
});
