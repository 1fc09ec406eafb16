import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { isIos } from '@/services/device/platform';
import { formate } from '@/services/format/formate';
import { COLOR_WHITE, DARK_BLUE, LIGHT_PURPLE_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { TooltipView } from '@/ui/TooltipView';

const BAR = 200;

const labelStart = (share: number) => {
  if (share > 0.8) return 0.8 * BAR - (isIos ? 65 : 0);
  return share * BAR - (share > 0.3 ? 60 : 12);
};

/** A city's part of all votes, from 0 to 1, as a bar with a label that points at its end. */
export const VoteRow = ({ name, share }: { name?: string; share: number }) => (
  <View style={styles.row}>
    <AppText style={styles.name} testID={name}>
      {name}
    </AppText>
    <View style={styles.chart}>
      {/* The room before the label gives way where the label would leave the screen. */}
      <View style={styles.labelLine}>
        <View style={{ flexShrink: 1, width: Math.max(0, labelStart(share)) }} />
        <View style={{ marginStart: Math.min(0, labelStart(share)) }}>
          <TooltipView
            color={LIGHT_PURPLE_COLOR}
            height={30}
            child={
              <AppText style={styles.label}> {formate(strings('votes'), Math.round(share * 100))}</AppText>
            }
          />
        </View>
      </View>
      <View style={[styles.pointer, { marginStart: normalize(share * BAR - 4) }]} />
      <View style={styles.bar}>
        <View style={[styles.filling, { width: `${share * 100}%` }]} />
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: normalize(16) },
  name: { flex: 1, fontFamily: Gilroy.Bold, fontSize: normalize(15), color: COLOR_WHITE },
  chart: { flex: 2 },
  labelLine: { flexDirection: 'row' },
  label: { fontFamily: Gilroy.Semibold, fontSize: normalize(13), color: COLOR_WHITE },
  pointer: {
    width: 0,
    borderWidth: 6,
    borderTopWidth: 12,
    borderBottomWidth: 0,
    borderColor: 'transparent',
    borderTopColor: LIGHT_PURPLE_COLOR,
  },
  bar: { width: normalize(BAR), height: normalize(8) },
  filling: { height: '100%', borderRadius: 4, backgroundColor: DARK_BLUE },
});
