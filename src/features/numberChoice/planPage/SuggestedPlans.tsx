import { ScrollView, StyleSheet, View } from 'react-native';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { UNLIMITED_DATA_VALUE } from '@/features/catalogue/state/plans';
import { strings } from '@/i18n/locale';
import { inExactDinars } from '@/services/format/prices';
import { COLOR_TEXT, COLOR_YELLOWISH_GREEN } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { planSelectionStyles } from './planSelectionStyles';

const { voice: VoiceIcon, data: DataIcon } = images.svgImages;

type RowProps = { plan: PlanCombination; isOn: boolean; onPress: () => void };

const Row = ({ plan, isOn, onPress }: RowProps) => (
  <AppTouchable
    style={[planSelectionStyles.itemContainer, isOn && planSelectionStyles.borderSelection]}
    onPress={onPress}
    testID="planSelectionSuggestedPlanTextID"
    accessibilityRole="radio"
    aria-checked={isOn}
  >
    <View style={styles.allowances}>
      <View style={planSelectionStyles.roundedSelectionContainer}>{isOn && <View style={styles.dot} />}</View>
      <View style={styles.allowance}>
        <VoiceIcon width={24} height={24} />
        <AppText style={styles.text} testID="planSelectionVoiceTextID">
          {plan.voice}
        </AppText>
        <AppText style={styles.text} testID="planSelectionMinTextID">
          {strings('plan_selection_min')}
        </AppText>
      </View>
      <View style={styles.allowance}>
        <DataIcon width={24} height={24} />
        <AppText style={styles.text} testID="planSelectionShortGBUnlimitedTextID">
          {plan.data === UNLIMITED_DATA_VALUE
            ? strings('plan_selection_unlimited_text')
            : `${plan.data}\n${strings('plan_selection_short_gb')}`}
        </AppText>
      </View>
    </View>
    <View style={planSelectionStyles.rightContainer(isOn)}>
      <AppText style={styles.price} testID="planSelectionPriceTextID">
        {`${inExactDinars(plan.price)}/${strings('plan_selection')}`}
      </AppText>
    </View>
  </AppTouchable>
);

type Props = {
  plans: PlanCombination[];
  selectedId?: string;
  onToggle: (plan: PlanCombination) => void;
};

export const suggestedPlans = ({ plans, selectedId, onToggle }: Props) => (
  <ScrollView contentContainerStyle={styles.list} showsVerticalScrollIndicator={false}>
    {plans.map(plan => (
      <Row
        key={plan.combinationId}
        plan={plan}
        isOn={plan.combinationId === selectedId}
        onPress={() => onToggle(plan)}
      />
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  list: { gap: 12, padding: 20 },
  allowances: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 },
  allowance: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: '65%', height: '65%', borderRadius: 10, backgroundColor: COLOR_YELLOWISH_GREEN },
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: COLOR_TEXT },
  price: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: COLOR_TEXT },
});
