import { StyleSheet, View } from 'react-native';
import { isRTL, strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_BLACK, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { type Filter, filters } from './useCategoryFilter';

type Props = { selected: Filter; onSelect: (filter: Filter) => void };

/** Five pills, of which one is on. */
export const CategoryFilter = ({ selected, onSelect }: Props) => (
  <>
    <AppText style={styles.heading} testID="filterById">
      {strings('filter_by')}
    </AppText>
    <View style={styles.pills} accessibilityRole="radiogroup">
      {filters.map(filter => {
        const isOn = filter === selected;
        return (
          <AppTouchable
            key={filter.testId}
            style={[styles.pill, isOn && styles.on]}
            onPress={() => isOn || onSelect(filter)}
            {...setTestIdParams(filter.testId)}
            accessibilityRole="radio"
            aria-checked={isOn}
          >
            <AppText style={[styles.label, isOn && styles.labelOn]} numberOfLines={1} adjustsFontSizeToFit>
              {strings(filter.text)}
            </AppText>
          </AppTouchable>
        );
      })}
    </View>
  </>
);

const styles = StyleSheet.create({
  heading: { marginTop: 12, fontFamily: Gilroy.Medium, fontSize: normalize(16), color: COLOR_WHITE },
  pills: { flexDirection: 'row', gap: 8, marginTop: 12 },
  pill: {
    flex: 1,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    borderWidth: 2,
    borderColor: COLOR_WHITE,
    paddingBottom: isRTL() ? 3 : 0,
  },
  on: { backgroundColor: COLOR_WHITE },
  label: { fontFamily: Gilroy.Semibold, fontSize: normalize(14), color: COLOR_WHITE },
  labelOn: { color: COLOR_BLACK },
});
