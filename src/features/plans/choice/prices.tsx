import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getLongTermPrice, LONG_TERM_MONTHS } from '@/features/catalogue/state/plans';
import { strings } from '@/i18n/locale';
import { inDinars } from '@/services/format/prices';
import {
  BORDER_COLOR,
  COLOR_NEW_BLACK,
  COLOR_WHITE,
  DISABLE_HOME_CONTROL_COLOR,
  HOME_NO_PLAN_PRICE_BG_COLOR,
  NOT_ENOUGH_BALANCE_TEXT_COLOR,
  SETTINGS_SUB_TEXT_COLOR,
  VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';

const { DownArrowVoilet } = images.svgImages;

type MonthlyProps = { price: string; sms: string; testIds: [price: string, sms: string] };

export const MonthlyPriceView = ({ price, sms, testIds }: MonthlyProps) => (
  <View style={styles.box}>
    <AppText style={styles.bold} testID={testIds[0]}>
      {price}
    </AppText>
    <AppText style={styles.line} testID={testIds[1]}>
      {sms}
    </AppText>
  </View>
);

type LongTermProps = {
  style?: StyleProp<ViewStyle>;
  /** Of one month. */
  planPrice?: number | string;
  longTermPlanDiscount?: number;
};

/** How the price of three months comes about. */
export function LongTermPlanPriceView({ style, planPrice, longTermPlanDiscount }: LongTermProps) {
  const price = Number(planPrice) || 0;
  return (
    <View style={[styles.box, style]}>
      <AppText style={styles.line} testID="LongTermMonthlyPriceTextID">
        {strings('long_term_in_app_monthly_price')}
      </AppText>
      <AppText style={[styles.bold, styles.grey]} testID="LongTerm3MonthPriceTextID">
        {`${inDinars(price)} X ${LONG_TERM_MONTHS}`}
      </AppText>
      <DownArrowVoilet />
      <AppText style={[styles.line, styles.struck]} testID="LongTerm3MonthTotalPriceTextID">
        {inDinars(price * LONG_TERM_MONTHS)}
      </AppText>
      <AppText style={[styles.bold, styles.total]} testID="LongTerm3MonthDiscountedPriceTextID">
        {inDinars(getLongTermPrice({ price, longTermPlanDiscount }))}
      </AppText>
      <PricePill text={strings('long_term_in_app_1_month_free')} testID="LongTerm1MonthFreeTextID" />
      <View>
        <AppText style={styles.line} testID="LongTermUpfrontPaymentTextID">
          {strings('long_term_in_app_upfront_payment_text')}
        </AppText>
        <AppText style={styles.line} testID="LongTerm3MonthsPlanTextID">
          {strings('long_term_in_app_3_month_plan').toLowerCase()}
        </AppText>
      </View>
    </View>
  );
}

export const PricePill = ({
  text,
  testID,
  style,
}: {
  text: string;
  testID: string;
  style?: StyleProp<ViewStyle>;
}) => (
  <View style={[styles.pill, style]}>
    <AppText style={styles.pillText} testID={testID}>
      {text}
    </AppText>
  </View>
);

export const NotEnoughBalance = ({ isDisabled }: { isDisabled?: boolean }) => (
  <AppText style={[styles.short, isDisabled && styles.disabled]} testID="PlanScrollerNotEnoughBalanceTextID">
    {strings('not_enough_balance')}
  </AppText>
);

const centred = { textAlign: 'center' } as const;

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    gap: 5,
    marginHorizontal: normalize(14),
    padding: normalize(16),
    borderWidth: 1,
    borderColor: BORDER_COLOR,
    borderRadius: normalize(14),
    backgroundColor: HOME_NO_PLAN_PRICE_BG_COLOR,
  },
  bold: { ...centred, fontFamily: Gilroy.Bold, fontSize: normalize(19), color: COLOR_NEW_BLACK },
  line: { ...centred, fontFamily: Gilroy.Medium, fontSize: normalize(15) },
  grey: { color: SETTINGS_SUB_TEXT_COLOR },
  struck: { textDecorationLine: 'line-through' },
  total: { fontSize: normalize(24) },
  pill: {
    alignSelf: 'center',
    paddingVertical: 5,
    paddingHorizontal: normalize(14),
    borderRadius: normalize(20),
    backgroundColor: VIOLET_COLOR,
  },
  pillText: { ...centred, fontFamily: Gilroy.Bold, fontSize: normalize(13), color: COLOR_WHITE },
  short: {
    ...centred,
    marginTop: normalize(10),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(15),
    color: NOT_ENOUGH_BALANCE_TEXT_COLOR,
  },
  disabled: { color: DISABLE_HOME_CONTROL_COLOR },
});
