import { StyleSheet, View } from 'react-native';
import type { ActiveAddon, ActiveAddonGroup } from '@/features/addons/activeAddons';
import { strings } from '@/i18n/locale';
import { getProgressWithBadlyNamedConsumed } from '@/services/format/prices';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AllowanceRow } from './AllowanceRow';
import { getBalanceText } from './balanceText';

const { data: DataIcon, voice: VoiceIcon, sms: SmsIcon } = images.svgImages;

const getKind = (className = '') => {
  if (className.startsWith('Data')) return { Icon: DataIcon, label: strings('data') };
  if (className.startsWith('Voice')) return { Icon: VoiceIcon, label: strings('voice') };
  return { Icon: SmsIcon, label: className.startsWith('Text') ? strings('sms') : '' };
};

const Allowance = ({ line }: { line: ActiveAddon }) => {
  const { Icon, label } = getKind(line.className);
  return (
    <View style={styles.allowance}>
      <View style={styles.kind}>
        <Icon width={normalize(20)} height={normalize(20)} />
        <AppText style={styles.label}>{label}</AppText>
      </View>
      <AllowanceRow
        share={getProgressWithBadlyNamedConsumed(line.consumed ?? 0, line.total ?? 0)}
        expiryDate={line.parentName === 'BOOSTER' ? undefined : line.expiryDate}
        balance={getBalanceText(line, true)}
      />
    </View>
  );
};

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
  kind: { flexDirection: 'row', alignItems: 'center', marginBottom: normalize(8) },
  label: { marginStart: normalize(8), fontFamily: Gilroy.Semibold, fontSize: normalize(14) },
});
