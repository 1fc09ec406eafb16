import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { PaymentMethod } from '@/services/constants/products';
import { BOX_BORDER_COLOR, PRIMARY_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { METHODS } from './methods';

type Props = { method: PaymentMethod; isChosen: boolean; disabled: boolean; onPress: () => void };

export function MethodRow({ method, isChosen, ...row }: Props) {
  const { picture: Icon, text, testID } = METHODS[method];
  return (
    <AppTouchable
      {...row}
      accessibilityRole="radio"
      aria-checked={isChosen}
      style={[styles.row, row.disabled && styles.disabled]}
      testID={testID}
    >
      <Icon width={26} height={26} />
      <AppText style={styles.text}>{strings(text)}</AppText>
      <View style={[styles.radio, isChosen && styles.chosen]} />
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 58 },
  disabled: { opacity: 0.35 },
  text: {
    flex: 1,
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(18),
    color: PRIMARY_COLOR,
    textAlign: 'left',
  },
  radio: { width: 22, height: 22, borderWidth: 2, borderColor: BOX_BORDER_COLOR, borderRadius: 11 },
  chosen: { borderWidth: 7, borderColor: VIOLET_COLOR },
});
