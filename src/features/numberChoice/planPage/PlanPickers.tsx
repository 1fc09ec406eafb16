import { ScrollView, StyleSheet, View } from 'react-native';
import { PlanRings } from '@/features/plans/shared/PlanRings';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { inExactDinars } from '@/services/format/prices';
import { COLOR_TEXT, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { planSelectionStyles } from './planSelectionStyles';
import type { usePlanPickers } from './usePlanPickers';

/** Two pickers that lead each other, and the plan on which they stand. */
export function PlanPickers({ data, voice, isAnimated, onTurning, plan }: ReturnType<typeof usePlanPickers>) {
  return (
    <ScrollView contentContainerStyle={styles.page} showsVerticalScrollIndicator={false}>
      <PlanRings
        data={data}
        voice={voice}
        isAnimated={isAnimated}
        onTurning={onTurning}
        titles={[strings('plan_selection_data'), strings('plan_selection_local_minutes')]}
        titleTestIds={['planSelectionDataID', 'planSelectionMinutesID']}
        dataUnit={strings('plan_selection_short_gb')}
      />
      {plan && (
        <AppText style={styles.sms} testID="planSelectionFreeSMSID">
          {formate(strings('plan_selection_free_sms'), plan.sms)}
        </AppText>
      )}
      <View style={styles.total}>
        <AppText style={planSelectionStyles.textMonthlySize} testID="planSelectionMonthlyPriceID">
          {strings('plan_selection_monthly_price')}
        </AppText>
        {plan && (
          <AppText style={styles.price} testID="planSelectionFinalPriceID">
            {inExactDinars(plan.price)}
          </AppText>
        )}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: 20 },
  sms: {
    fontFamily: Gilroy.Medium,
    fontSize: normalize(16),
    color: COLOR_TEXT,
    textAlign: 'center',
  },
  total: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: normalize(14),
    padding: normalize(14),
    borderRadius: 14,
    backgroundColor: VIOLET_COLOR,
  },
  price: { fontFamily: Gilroy.Extrabold, fontSize: normalize(18), color: COLOR_WHITE },
});
