import { useMemo } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { PlanCombination, ProductCatalogueItem } from '@/features/catalogue/state/catalogue';
import { getLongTermPrice, getPlansOnSale } from '@/features/catalogue/state/plans';
import { strings } from '@/i18n/locale';
import { WEEKLY_TRIAL_PLAN_COMBINATION_ID } from '@/services/constants/products';
import { formate } from '@/services/format/formate';
import { getFormattedPrice } from '@/services/format/prices';
import { setTestIdParams } from '@/services/format/testIds';
import {
  BORDER_COLOR,
  COLOR_TEXT,
  COLOR_WHITE,
  DISABLE_HOME_CONTROL_COLOR,
  HOME_NO_PLAN_PRICE_BG_COLOR,
  VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/Button';

type Props = {
  previousPlanCombinationId?: string;
  productCatalog?: readonly ProductCatalogueItem[];
  isLongTermPlan?: boolean;
  isFetchingPlanHistory?: boolean;
  disableControls?: boolean;
  onResubscribePress?: (plan: PlanCombination) => void;
  onAnotherPlanPress?: () => void;
};

/** The previous plan, where it is still sold. A weekly trial is not offered twice. */
const findOffered = ({ previousPlanCombinationId: id, productCatalog, isLongTermPlan = false }: Props) =>
  id === WEEKLY_TRIAL_PLAN_COMBINATION_ID
    ? undefined
    : getPlansOnSale(productCatalog, isLongTermPlan).find(({ combinationId }) => combinationId === id);

const getPriceText = (plan: PlanCombination, isLongTermPlan: boolean) => {
  if (!isLongTermPlan) return formate(strings('next_month_plan_monty_price'), getFormattedPrice(plan.price));
  const total = getLongTermPrice(plan);
  return `${strings('previous_3_month_plan')} ${formate(strings('checkout_summary_iqd_discount'), getFormattedPrice(total))}`;
};

const Or = () => (
  <View style={styles.or} {...setTestIdParams('YourPreviousPlanOrContainer')}>
    <View style={styles.line} />
    <AppText style={styles.orText} testID="YourPreviousPlanOrTextID">
      {strings('long_term_in_app_or_text')}
    </AppText>
    <View style={styles.line} />
  </View>
);

/** Stands in the place of the plan while there is none: offers the last one again, and the way to another. */
export const YourPreviousPlan = (props: Props) => {
  const {
    previousPlanCombinationId,
    productCatalog,
    isLongTermPlan = false,
    disableControls = false,
  } = props;
  const plan = useMemo(
    () => findOffered({ previousPlanCombinationId, productCatalog, isLongTermPlan }),
    [previousPlanCombinationId, productCatalog, isLongTermPlan],
  );

  if (props.isFetchingPlanHistory) {
    return (
      <View style={[styles.card, styles.waiting]}>
        <ActivityIndicator
          size="large"
          accessibilityLabel={strings('loader_loading_message')}
          color={COLOR_TEXT}
        />
      </View>
    );
  }

  return (
    <View style={styles.card}>
      <AppText style={styles.heading} accessibilityRole="header" testID="YourPreviousPlanThisMonthTextID">
        {strings('home_screen_this_month_text')}
      </AppText>
      <AppText style={styles.message} testID="YourPreviousPlanNoActivePlanMsgTextID">
        {strings('home_screen_no_active_plan_message')}
      </AppText>
      {plan && (
        <>
          <View collapsable={false} style={styles.offer} pointerEvents={disableControls ? 'none' : 'auto'}>
            <AppText style={styles.title} testID="YourPreviousPlanTitleTextID">
              {strings('long_term_in_app_your_previous_plan')}
            </AppText>
            <AppText style={styles.price} testID="YourPreviousPlanPriceTextID">
              {getPriceText(plan, isLongTermPlan)}
            </AppText>
            <AppText style={styles.sms} testID="YourPreviousPlanSMSIncludedTextID">
              {formate(strings('next_month_plan_sms'), plan.sms || 0)}
            </AppText>
            {isLongTermPlan && (
              <View style={styles.pill}>
                <AppText style={styles.pillText} testID="YourPreviousPlanFreeMonthTextID">
                  {strings('long_term_in_app_1_month_free')}
                </AppText>
              </View>
            )}
            <AppTouchable onPress={() => props.onResubscribePress?.(plan)}>
              <AppText style={styles.link} testID="YourPreviousPlanResubscribeTextID">
                {strings('long_term_in_app_resubscribe_text')}
              </AppText>
            </AppTouchable>
          </View>
          <Or />
        </>
      )}
      <Button
        text={strings(plan ? 'long_term_in_app_choose_another_plan' : 'choose_your_plan')}
        isActive={!disableControls}
        isShadow={!disableControls}
        style={styles.button}
        inActiveStyle={styles.inactiveButton}
        textStyle={styles.buttonText}
        onPress={props.onAnotherPlanPress}
        testID="YourPreviousPlanChooseAnotherPlanBtn"
      />
    </View>
  );
};

const styles = StyleSheet.create({
  card: { padding: normalize(20), borderRadius: 18, backgroundColor: COLOR_WHITE },
  waiting: { height: 400, justifyContent: 'center' },
  heading: { fontFamily: Gilroy.Bold, fontSize: normalize(20), textAlign: 'center' },
  message: {
    marginTop: normalize(8),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(15),
    textAlign: 'center',
  },
  offer: {
    marginTop: normalize(20),
    padding: normalize(18),
    alignItems: 'center',
    borderWidth: 2,
    borderColor: BORDER_COLOR,
    borderRadius: normalize(14),
    backgroundColor: HOME_NO_PLAN_PRICE_BG_COLOR,
  },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(17) },
  price: {
    marginTop: normalize(10),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(16),
    textAlign: 'center',
  },
  sms: {
    marginTop: normalize(4),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(14),
    textAlign: 'center',
  },
  pill: {
    marginTop: normalize(10),
    paddingVertical: normalize(5),
    paddingHorizontal: normalize(14),
    borderRadius: normalize(20),
    backgroundColor: VIOLET_COLOR,
  },
  pillText: { fontFamily: Gilroy.Semibold, fontSize: normalize(13), color: COLOR_WHITE },
  link: {
    marginTop: normalize(16),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(16),
    color: VIOLET_COLOR,
    textDecorationLine: 'underline',
  },
  or: { flexDirection: 'row', alignItems: 'center', marginTop: normalize(18) },
  line: { flex: 1, height: 1, backgroundColor: BORDER_COLOR },
  orText: { marginHorizontal: normalize(14), fontFamily: Gilroy.Semibold, fontSize: normalize(14) },
  button: { width: '92%', marginTop: normalize(20) },
  inactiveButton: { backgroundColor: DISABLE_HOME_CONTROL_COLOR },
  buttonText: { fontFamily: Gilroy.Bold, fontSize: normalize(16) },
});
