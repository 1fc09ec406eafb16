import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { getTaxAmountForPlanSelection, getTotalAmountForPlan } from '@/features/catalogue/state/plans';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { isIos } from '@/services/device/platform';
import { formate } from '@/services/format/formate';
import {
  COLOR_BLACK,
  COLOR_WHITE,
  DARK_BLUE,
  DARK_TAB_COLOR,
  ITEM_BG_COLOR,
  MODAL_STATUS_BAR_COLOR_ANDROID,
  VIOLET_COLOR_V2,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AmountAndButton } from '@/ui/AmountAndButton';
import { AppText } from '@/ui/AppText';
import { FilledBorderButton } from '@/ui/buttons/FilledBorderButton';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { ModalScreenHeader } from '@/ui/headers/ModalScreenHeader';
import { useLater, useOnMount } from '@/ui/hooks/timing';
import { useTurning } from '@/ui/ItemScroller/useTurning';
import { LengthTabs } from '../choice/LengthTabs';
import { Spinner } from '../choice/PlanPage';
import { useOfferSheet } from '../choice/useOfferSheet';
import { OfferLayout } from '../shared/OfferLayout';
import { isOnlineOffer } from '../shared/onlineOffer';
import { PlanOfferBottomSheet } from '../shared/PlanOfferBottomSheet';
import { PriceCard } from './PriceCard';
import type { Builder } from './useBuilder';
import { Wheels } from './Wheels';

const GIVES_UP_AFTER = 10_000;

const { TickWhite } = images.svgImages;
const tabColors = { selected: DARK_BLUE, other: DARK_TAB_COLOR, otherText: COLOR_WHITE };

type Props = { builder: Builder; onNextPressed: (plan: PlanCombination) => void; onClose: () => void };

export function PlanSelectionView({ builder, onNextPressed, onClose }: Props) {
  const [hasWaited, setHasWaited] = useState(false);
  const later = useLater();
  useOnMount(() => {
    trackEvent(strings('event_choose_your_plan_initiation'));
    later(() => setHasWaited(true), GIVES_UP_AFTER);
  });

  const withoutPlans =
    hasWaited && !builder.isLoading ? (
      <View style={styles.failure}>
        <AppText style={styles.title} role="alert" testID="errorTextId">
          {strings('address_details_something_wrong')}
        </AppText>
        <FilledBorderButton title={strings('ok')} onTap={onClose} testId="oktestId" />
      </View>
    ) : (
      <Spinner color={COLOR_WHITE} />
    );

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar
        backgroundColor={isIos ? COLOR_BLACK : MODAL_STATUS_BAR_COLOR_ANDROID}
        bottomSafeAreaColor={ITEM_BG_COLOR}
      />
      <View style={styles.head}>
        <ModalScreenHeader onClose={onClose} />
      </View>
      <AppText style={[styles.title, styles.heading]} accessibilityRole="header" testID="selectPlantxtMsg">
        {strings('plan_selection_heading')}
      </AppText>
      {builder.plan ? (
        <Body builder={builder} plan={builder.plan} onNextPressed={onNextPressed} />
      ) : (
        withoutPlans
      )}
    </View>
  );
}

function Body({ builder, plan, onNextPressed }: Omit<Props, 'onClose'> & { plan: PlanCombination }) {
  const { isLongTerm, journeyType } = builder;
  const { onMoreInfoClicked, sheetProps } = useOfferSheet(plan, builder.choose);
  const { isTurning, onTurning } = useTurning();

  return (
    <>
      <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={styles.body}>
        {builder.hasTabs && (
          <LengthTabs
            isLongTerm={isLongTerm}
            onPress={builder.selectTab}
            texts={[strings('one_month'), strings('three_month'), strings('including_one_month')]}
            testIds={['oneMonthPlanTextId', 'threeMonthPlanTextId', 'includingOneMonthFreePlanTextId']}
            colors={tabColors}
          />
        )}
        <AppText style={[styles.text, styles.hint]}>{strings('plan_selection_info_text')}</AppText>
        <Wheels data={builder.data} voice={builder.voice} onTurning={onTurning} />
        <PriceCard plan={plan} isLongTerm={isLongTerm}>
          <OfferLayout
            moreInfoVisible
            offerData={plan.offers}
            journeyType={journeyType}
            onMoreInfoClicked={onMoreInfoClicked}
          />
        </PriceCard>
        {Number(plan.sms) > 0 && (
          <Feature
            text={formate(strings('plan_selection_free_sms'), plan.sms)}
            testID="planSelectionFreeSMSID"
          />
        )}
        <Feature text={strings('plan_selection_tick_meassage_1')} testID="planSelectionVoiceCoverageID" />
        <Feature text={strings('plan_selection_tick_meassage_3')} testID="planSelectionPayID" />
        {isOnlineOffer(plan, journeyType) && (
          <Feature text={strings('badge_offer_text')} testID="badgeOfferLabel" />
        )}
      </ScrollView>
      <AmountAndButton
        renderAddOn
        totalAmount={getTotalAmountForPlan(isLongTerm, plan)}
        taxAmount={getTaxAmountForPlanSelection(plan)}
        buttonTitle={strings('Next')}
        buttonActive={!isTurning}
        onPress={() => onNextPressed(plan)}
        buttonTestId="byopNextId"
        totalTextTestId="addOnSelectionSubTotalTextID"
        totalAmountTextTestId="addOnSelectionTotalAmountTextID"
        vatTestId="planSelectionVATAmountTextID"
      />
      <PlanOfferBottomSheet {...sheetProps} planList={builder.planList} journeyType={journeyType} />
    </>
  );
}

const Feature = ({ text, testID }: { text: string; testID: string }) => (
  <View style={styles.feature}>
    <TickWhite width={16} height={16} />
    <AppText style={styles.text} testID={testID}>
      {text}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  head: { paddingTop: 10, paddingHorizontal: normalize(16) },
  screen: { flex: 1, backgroundColor: VIOLET_COLOR_V2 },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(24), color: COLOR_WHITE, textAlign: 'center' },
  heading: { marginBottom: 4 },
  failure: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: normalize(20) },
  body: { paddingBottom: normalize(24) },
  text: { flexShrink: 1, fontFamily: Gilroy.Medium, fontSize: normalize(15), color: COLOR_WHITE },
  hint: { marginTop: normalize(16), marginHorizontal: normalize(30), textAlign: 'center' },
  feature: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginTop: normalize(14),
    marginHorizontal: normalize(28),
  },
});
