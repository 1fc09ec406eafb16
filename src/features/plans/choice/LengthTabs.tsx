import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_BLACK, COLOR_WHITE, LIGHT_GREY_SHADE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';

type Three = [oneMonth?: string, threeMonths?: string, freeMonth?: string];

type Props = {
  isLongTerm: boolean;
  /** Also for the tab that is selected. */
  onPress: (isLongTerm: boolean) => void;
  texts?: Three;
  testIds?: Three;
  colors?: typeof onWhite;
};

const onWhite = { selected: VIOLET_COLOR, other: LIGHT_GREY_SHADE, otherText: COLOR_BLACK };

/** One month or three. */
export function LengthTabs({
  isLongTerm,
  onPress,
  texts = [
    strings('long_term_in_app_1_month_plan'),
    strings('long_term_in_app_3_month_plan'),
    strings('long_term_in_app_3_month_plan_sub_text'),
  ],
  testIds = [],
  colors = onWhite,
}: Props) {
  return (
    <View role="tablist" style={styles.row}>
      {[false, true].map((isLong, place) => {
        const isSelected = isLong === isLongTerm;
        const color = isSelected ? COLOR_WHITE : colors.otherText;
        return (
          <AppTouchable
            key={place}
            accessibilityRole="tab"
            aria-selected={isSelected}
            onPress={() => onPress(isLong)}
            style={[styles.tab, { backgroundColor: isSelected ? colors.selected : colors.other }]}
          >
            <AppText style={[styles.title, { color }]} testID={testIds[place]}>
              {texts[place]}
            </AppText>
            {isLong && (
              <AppText style={[styles.subtitle, { color }]} testID={testIds[2]}>
                {texts[2]}
              </AppText>
            )}
          </AppTouchable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6, marginTop: normalize(16), marginHorizontal: normalize(14) },
  tab: { flex: 1, minHeight: 44, justifyContent: 'center', padding: 4, borderRadius: normalize(12) },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(16), textAlign: 'center' },
  subtitle: { fontFamily: Gilroy.Medium, fontSize: normalize(12), textAlign: 'center' },
});
