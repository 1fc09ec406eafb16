import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { isRTL } from '@/i18n/locale';
import { BORDER_DIVIDER, SETTINGS_TEXT_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppSwitch } from '@/ui/AppSwitch';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { ChevronIcon } from '@/ui/icons';

type Row = { label: string; isDisabled?: boolean; style?: StyleProp<ViewStyle>; testID?: string };

/** A row that leads to another screen. */
export const LinkRow = ({ label, isDisabled, onPress, style, testID }: Row & { onPress: () => void }) => (
  <AppTouchable
    disabled={isDisabled}
    onPress={onPress}
    style={[styles.row, styles.link, isDisabled && styles.dimmed, style]}
    testID={testID}
  >
    <AppText style={styles.label}>{label}</AppText>
    <View style={isRTL() && styles.mirrored}>
      <ChevronIcon size={normalize(22)} color={SETTINGS_TEXT_COLOR} />
    </View>
  </AppTouchable>
);

/** A row that only says something. */
export const TextRow = ({ label }: { label: string }) => (
  <View style={[styles.row, styles.link]}>
    <AppText style={[styles.label, styles.plain]}>{label}</AppText>
  </View>
);

type SwitchProps = Row & { isOn: boolean; onChange: (isOn: boolean) => void };

export const SwitchRow = ({ label, isOn, isDisabled, onChange, style, testID }: SwitchProps) => (
  <View style={[styles.row, style]}>
    <AppText style={styles.label}>{label}</AppText>
    <AppSwitch
      value={isOn}
      disabled={isDisabled}
      onValueChange={onChange}
      accessibilityLabel={label}
      style={styles.smaller}
      testID={testID}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: normalize(12), minHeight: normalize(52) },
  link: { minHeight: normalize(60), borderBottomWidth: 1, borderBottomColor: BORDER_DIVIDER },
  label: { flex: 1, fontFamily: Gilroy.Semibold, fontSize: normalize(17), color: SETTINGS_TEXT_COLOR },
  plain: { fontFamily: Gilroy.Medium },
  dimmed: { opacity: 0.5 },
  mirrored: { transform: [{ scaleX: -1 }] },
  smaller: { transform: [{ scale: 0.8 }] },
});
