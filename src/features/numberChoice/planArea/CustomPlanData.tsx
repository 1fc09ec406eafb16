import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { UNLIMITED_DATA_VALUE } from '@/features/catalogue/state/plans';
import { OfferLayout } from '@/features/plans/shared/OfferLayout';
import { isOnlineOffer } from '@/features/plans/shared/onlineOffer';
import { OnlineOfferBadge } from '@/features/plans/shared/OnlineOfferBadge';
import { strings } from '@/i18n/locale';
import { DAYS_PER_MONTH, WEEKLY_TRIAL_PLAN_VALIDITY } from '@/services/constants/products';
import { getDisplayPlanValidityWithSlash, getPlanDataDisplay, inExactDinars } from '@/services/format/prices';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_WHITE, VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { TouchableUnderlineTextRightIcon } from '@/ui/buttons/UnderlinedLinks';
import { isWeeklyTrial, planTotal } from '../numberAndPlan/firstCart';

const { UnlimitedData } = images.svgImages;

const Allowance = ({ label, children }: { label: string; children: ReactNode }) => (
  <View>
    <AppText style={styles.label}>{`${label}:`}</AppText>
    {children}
  </View>
);

type Props = {
  componentData: PlanCombination;
  journeyType: string;
  onMoreInfoClicked?: (plan: PlanCombination) => void;
  onChangePlanClicked: () => void;
};

/** The one plan that stands in the carousel's place. It shows the price of its whole term. */
export function CustomPlanData({
  componentData: plan,
  journeyType,
  onMoreInfoClicked,
  onChangePlanClicked,
}: Props) {
  const days = isWeeklyTrial(plan) ? WEEKLY_TRIAL_PLAN_VALIDITY : Number(plan.duration ?? DAYS_PER_MONTH);
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Allowance label={strings('plan_downgrade_screen_data')}>
          {plan.data === UNLIMITED_DATA_VALUE ? (
            <View
              {...setTestIdParams('unlimitedDataImgTestID')}
              role="img"
              accessibilityLabel={getPlanDataDisplay(plan.data)}
            >
              <UnlimitedData width={normalize(24)} height={normalize(24)} />
            </View>
          ) : (
            <AppText style={styles.value} testID="planSelectionShortGBUnlimitedTextID">
              {getPlanDataDisplay(plan.data)}
            </AppText>
          )}
        </Allowance>
        <Allowance label={strings('plan_selection_local_minutes')}>
          <AppText style={styles.value} testID="planSelectionVoiceTextID">
            {`${plan.voice} ${strings('plan_selection_mins')}`}
          </AppText>
        </Allowance>
        {isOnlineOffer(plan, journeyType) && <OnlineOfferBadge style={styles.badge} />}
      </View>
      <OfferLayout
        moreInfoVisible
        offerData={plan.offers}
        journeyType={journeyType}
        onMoreInfoClicked={() => onMoreInfoClicked?.(plan)}
      />
      <View style={styles.row}>
        <AppText style={[styles.value, styles.price]} testID="planSelectionPriceTextID">
          {`${inExactDinars(planTotal(plan))} ${getDisplayPlanValidityWithSlash(days) ?? ''}`}
        </AppText>
        <View>
          <TouchableUnderlineTextRightIcon
            textMessage={strings('checkout_change_plan')}
            onTap={onChangePlanClicked}
            color={VIOLET_COLOR_V2}
            textStyle={styles.link}
            testId="changePlanBtnId"
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 14,
    marginBottom: normalize(20),
    padding: 16,
    borderRadius: normalize(16),
    backgroundColor: COLOR_WHITE,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  label: { fontFamily: Gilroy.Medium, fontSize: normalize(14), color: VIOLET_COLOR_V2 },
  value: { fontFamily: Gilroy.Extrabold, fontSize: normalize(18), color: VIOLET_COLOR_V2 },
  price: { flex: 1 },
  link: { color: VIOLET_COLOR_V2 },
  badge: { flexShrink: 1, marginStart: 'auto', paddingHorizontal: 10 },
});
