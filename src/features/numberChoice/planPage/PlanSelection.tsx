import { type ReactNode, useRef } from 'react';
import { View, type ViewStyle } from 'react-native';
import { trackJourneyScreen } from '@/features/delivery/state/trackJourneyScreen';
import { isRTL, strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import type { ScreenProps } from '@/services/navigation';
import { images } from '@/theme/images';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/Button';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/StepHeader';
import { Loader } from '@/ui/loaders/Loader';
import { outOfReach } from '@/ui/outOfReach';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { isNumberMoving, useBackLock } from '../shared/useBackLock';
import { Cover } from './Cover';
import { PlanPickers } from './PlanPickers';
import { planSelectionStyles as styles } from './planSelectionStyles';
import { suggestedPlans as SuggestedPlans } from './SuggestedPlans';
import { usePlanOpening } from './usePlanOpening';
import { type Tab, usePlanPickers } from './usePlanPickers';
import { usePlanSave } from './usePlanSave';

declare module '@/services/navigation' {
  interface RouteParams {
    PLAN_SELECTION: { msisdnPrice?: string } | undefined;
  }
}

const { byop, byopAr } = images.svgImages;

type TabButtonProps = {
  text: string;
  isOn: boolean;
  onPress: () => void;
  testID: string;
  textTestID: string;
  style: ViewStyle;
};

const TabButton = ({ text, isOn, onPress, testID, textTestID, style }: TabButtonProps) => (
  <AppTouchable
    style={[styles.unSelectedbox, style, isOn && styles.selectedbox]}
    onPress={onPress}
    {...setTestIdParams(testID)}
    accessibilityRole="tab"
    aria-selected={isOn}
  >
    <AppText style={[styles.unSelectedText, isOn && styles.selectedText]} testID={textTestID}>
      {text}
    </AppText>
  </AppTouchable>
);

/** Both bodies stay drawn, so that the pickers keep their places; the one behind is out of reach. */
const Body = ({
  isInFront,
  style,
  children,
}: {
  isInFront: boolean;
  style: ViewStyle;
  children: ReactNode;
}) => (
  <View collapsable={false} style={style} {...(!isInFront && outOfReach)}>
    {children}
  </View>
);

/** The newcomer's monthly plan: built from data and minutes, or picked from a short list. */
export function PlanSelection({ navigation, route }: ScreenProps<'PLAN_SELECTION'>) {
  const msisdnPrice = route.params?.msisdnPrice;
  const errorSheet = useRef<SheetHandle>(null);
  const isLocked = useBackLock(isNumberMoving);
  const opening = usePlanOpening(msisdnPrice);
  const pickers = usePlanPickers(opening.defaultPlanId);
  const { tab, showTab, plan } = pickers;
  const isSuggested = tab === 'suggested';
  const save = usePlanSave(() => errorSheet.current?.open());

  const onNextPressed = () => plan && save.send({ plan, isSuggested, msisdnPrice });

  const select = (selected: Tab) => () => {
    showTab(selected);
    if (selected === 'suggested') trackJourneyScreen('suggested_plans');
  };

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar />
      <Header
        navigation={navigation}
        step={2}
        StepTextSVG={isRTL() ? byopAr : byop}
        backVisible={!isLocked}
        homeVisible={false}
      />
      <Loader loading={save.isBusy} message={strings('loader_loading_message')} />
      <Panel>
        <View style={styles.twoUpperColumnContainer} accessibilityRole="tablist">
          <TabButton
            text={strings('plan_selection_build_your_plan')}
            isOn={tab === 'build'}
            onPress={select('build')}
            style={styles.borderLeftRadiusStyle}
            testID="planSelectionBuildYourPlanID"
            textTestID="planSelectionBuildYourPlanTextID"
          />
          <TabButton
            text={strings('plan_selection_suggested_plan')}
            isOn={isSuggested}
            onPress={select('suggested')}
            style={styles.borderRightRadiusStyle}
            testID="planSelectionSuggestedPlanID"
            textTestID="planSelectionSuggestedPlanTextSelectedID"
          />
        </View>
        <View style={styles.bodies}>
          <Body isInFront={!isSuggested} style={styles.scrollStyle(tab)}>
            <PlanPickers {...pickers} />
          </Body>
          <Body isInFront={isSuggested} style={styles.suggestedContainer(tab)}>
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
          isActive={opening.isReady && !!plan && (isSuggested || !pickers.isTurning)}
          style={styles.next}
          testID="byopNextId"
        />
        {!opening.isReady && <Cover isBusy={opening.isBusy} onTryAgain={opening.reload} />}
      </Panel>
      <ErrorBottomSheet ref={errorSheet} message={strings('bottom_sheet_something_went_wrong')} />
    </View>
  );
}
