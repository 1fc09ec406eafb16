import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { UNLIMITED_DATA_VALUE, UNLIMITED_PLUS_DATA_VALUE } from '@/features/catalogue/state/plans';
import { RECOMMENDED_BG_COLOR } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { Carousel } from '@/ui/Carousel';
import { getPlanCardWidth, PlanItemDetail } from '../shared/PlanItemDetail';

const SAMPLES: PlanCombination[] = [
  { combinationId: '1', data: '5', voice: '100', sms: '50', price: 10_000 },
  { combinationId: '2', data: UNLIMITED_DATA_VALUE, voice: '600', sms: '100', price: 45_000 },
  { combinationId: '3', data: UNLIMITED_PLUS_DATA_VALUE, voice: '1000', sms: '100', price: 60_000 },
];

/** The plan card in a carousel of sample plans, for whoever works on it: ?gallery=PlanCards. */
function ComponentDemoPage() {
  const { width } = useWindowDimensions();
  const [selected, setSelected] = useState(SAMPLES[0]);
  return (
    <View style={styles.page}>
      <Carousel width={width - normalize(32)} itemWidth={getPlanCardWidth()} gap={normalize(10)}>
        {SAMPLES.map(plan => (
          <PlanItemDetail
            key={plan.combinationId}
            componentData={plan}
            selectedItem={selected}
            onItemSelected={setSelected}
          />
        ))}
      </Carousel>
    </View>
  );
}

export { ComponentDemoPage as componentDemoPage };

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: RECOMMENDED_BG_COLOR },
});
