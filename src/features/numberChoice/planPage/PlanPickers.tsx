import { type ComponentProps, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { PlanCombination } from '@/features/plans/state/catalogue';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { inExactDinars } from '@/services/format/prices';
import { COLOR_TEXT, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { ItemScroller } from '@/ui/ItemScroller';
import { planSelectionStyles } from './planSelectionStyles';

type Picker = ComponentProps<typeof ItemScroller>;
type Props = { data: Picker; voice: Picker; plan?: PlanCombination };

const FULL = 100;

/** Two pickers that lead each other, and the plan on which they stand. */
export function PlanPickers({ data, voice, plan }: Props) {
  const [dragged, setDragged] = useState<'data' | 'voice'>();

  return (
    <ScrollView contentContainerStyle={styles.page} showsVerticalScrollIndicator={false}>
      <View style={styles.pickers}>
        <View style={styles.picker}>
          <AppText style={styles.heading} testID="planSelectionDataID">
            {strings('plan_selection_data')}
          </AppText>
          <ItemScroller
            {...data}
            itemUnit={strings('plan_selection_short_gb')}
            progress={FULL}
            scrollEnabled={dragged !== 'voice'}
            onScrollBeginDrag={() => setDragged('data')}
            onScrollEndDrag={() => setDragged(undefined)}
          />
        </View>
        <View style={styles.picker}>
          <AppText style={styles.heading} testID="planSelectionMinutesID">
            {strings('plan_selection_local_minutes')}
          </AppText>
          <ItemScroller
            {...voice}
            itemUnit={strings('plan_selection_mins')}
            progress={FULL}
            scrollEnabled={dragged !== 'data'}
            onScrollBeginDrag={() => setDragged(other => other ?? 'voice')}
            onScrollEndDrag={() => setDragged(undefined)}
          />
        </View>
      </View>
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
  page: { paddingHorizontal: 20, paddingTop: normalize(18) },
  pickers: { flexDirection: 'row', justifyContent: 'space-around' },
  picker: { alignItems: 'center', gap: 32 },
  heading: { fontFamily: Gilroy.Bold, fontSize: normalize(18), color: COLOR_TEXT },
  sms: {
    marginTop: 36,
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
