import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { getMonthsOfPlan, getTotalAmountForPlan } from '@/features/catalogue/state/plans';
import { isRTL, strings } from '@/i18n/locale';
import { inDinars, inExactDinars } from '@/services/format/prices';
import { BORDER_COLOR, COLOR_NEW_BLACK, COLOR_WHITE, DARK_BLUE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { PricePill } from '../choice/prices';

const { ArrowBlue } = images.svgImages;

type Props = { plan: PlanCombination; isLongTerm: boolean; children: ReactNode };

const monthlyPrice = ({ price }: PlanCombination) => inExactDinars(price);

/** What the plan on the wheels costs, above its offers. */
export const PriceCard = ({ plan, isLongTerm, children }: Props) => (
  <View style={styles.card}>
    <AppText style={styles.title} testID="planSelectionMonthlyPriceID">
      {strings('plan_selection_monthly_price')}
    </AppText>
    <View style={styles.rule}>
      <View style={styles.dashes} />
    </View>
    {isLongTerm ? (
      <LongTermPrice plan={plan} />
    ) : (
      <AppText style={styles.price} testID="planSelectionFinalPriceID">
        {plan.price ? `${monthlyPrice(plan)} /  ${strings('plan_selection_month')}` : ''}
      </AppText>
    )}
    {children}
  </View>
);

function LongTermPrice({ plan }: { plan: PlanCombination }) {
  const months = getMonthsOfPlan(plan);
  return (
    <View style={styles.row}>
      <View style={styles.column}>
        <AppText style={styles.small} testID="monthlyPriceTextId">
          {strings('monthly_price')}
        </AppText>
        <View style={[styles.row, styles.wrapping]}>
          <AppText style={styles.monthly} testID="planSelectionFinalPriceLTPID">
            {monthlyPrice(plan)}
          </AppText>
          <AppText style={styles.monthly} testID="planSelectionFinalPriceLTPIDMonth">
            {isRTL() ? `${months} X` : `X ${months}`}
          </AppText>
        </View>
      </View>
      <View style={isRTL() && styles.mirrored}>
        <ArrowBlue />
      </View>
      <View style={styles.column}>
        <AppText style={[styles.small, styles.struck]} testID="planSelectionFinalPriceLTPCrossedID">
          {inDinars(Number(plan.price) * months)}
        </AppText>
        <AppText style={styles.price} testID="planSelectionFinalPriceCrossedID">
          {inDinars(getTotalAmountForPlan(true, plan))}
        </AppText>
        <PricePill
          text={strings('long_term_in_app_1_month_free')}
          style={styles.badge}
          testID="oneMonthIncludingTextTestID"
        />
        <AppText style={styles.small} testID="upfrontPaymentTextTestID">
          {strings('upfront_payment')}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: normalize(14),
    marginHorizontal: normalize(20),
    padding: normalize(16),
    borderRadius: normalize(20),
    backgroundColor: COLOR_WHITE,
  },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(18), color: COLOR_NEW_BLACK, textAlign: 'center' },
  // Phones dash only a border that goes all round: this shows the top of one.
  rule: { height: 1, overflow: 'hidden' },
  dashes: { height: 4, borderWidth: 1, borderStyle: 'dashed', borderColor: BORDER_COLOR },
  price: { fontFamily: Gilroy.Extrabold, fontSize: normalize(23), color: VIOLET_COLOR, textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', columnGap: 5 },
  wrapping: { flexWrap: 'wrap' },
  column: { flex: 1, gap: 4 },
  small: { fontFamily: Gilroy.Medium, fontSize: normalize(14), textAlign: 'center' },
  monthly: { fontFamily: Gilroy.Bold, fontSize: normalize(17), color: COLOR_NEW_BLACK },
  struck: { textDecorationLine: 'line-through' },
  badge: { backgroundColor: DARK_BLUE },
  mirrored: { transform: [{ scaleX: -1 }] },
});
