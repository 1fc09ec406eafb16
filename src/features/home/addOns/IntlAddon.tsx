import { StyleSheet, View } from 'react-native';
import { AllowanceKind } from '@/features/addons/shared/AllowanceKind';
import type { ActiveAddon, ActiveAddonGroup } from '@/features/line/state/activeAddons';
import { getProgressWithBadlyNamedConsumed } from '@/services/format/prices';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AllowanceRow } from '../shared/AllowanceRow';
import { getLeftOfTotalText } from './balanceText';

const Allowance = ({ line }: { line: ActiveAddon }) => (
  <View style={styles.allowance}>
    <AllowanceKind className={line.className} />
    <AllowanceRow
      share={getProgressWithBadlyNamedConsumed(line.consumed ?? 0, line.total ?? 0)}
      expiryDate={line.parentName === 'BOOSTER' ? undefined : line.expiryDate}
      balance={getLeftOfTotalText(line, true)}
    />
  </View>
);

/** An add-on for abroad with all its allowances. */
export const IntlAddon = ({ addon }: { addon: ActiveAddonGroup }) => (
  <View style={styles.group}>
    <AppText style={styles.name}>{addon.planName}</AppText>
    {addon.data.map((line, index) => (
      <Allowance key={index} line={line} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  group: { marginTop: normalize(20) },
  name: { fontFamily: Gilroy.Bold, fontSize: normalize(16) },
  allowance: { marginTop: normalize(12) },
});
