import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { PAYMENT_OPTIONS } from '@/services/constants/products';
import { BOX_BORDER_COLOR, PRIMARY_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import type { Method } from './methods';

type Props = { method: Method; isChosen: boolean; disabled: boolean; onPress: () => void };

const { paymentSettings, wallet, voucher, cod } = images.svgImages;

const ROWS = {
  [PAYMENT_OPTIONS.card]: [
    paymentSettings.PaymentSettingsCard,
    'checkout_payment_options_credit_or_debit_card',
    'poPayWithCardContainerId',
  ],
  [PAYMENT_OPTIONS.wallet]: [wallet, 'top_up_movra', 'poPayWithKivoContainerId'],
  [PAYMENT_OPTIONS.voucher]: [voucher, 'checkout_payment_options_voucher', 'poPayWithVoucherContId'],
  [PAYMENT_OPTIONS.cod]: [cod, 'checkout_payment_options_cash_on_delivery', 'poPayWithCODContainerId'],
} as const;

export function MethodRow({ method, isChosen, ...row }: Props) {
  const [Icon, text, testID] = ROWS[method];
  return (
    <AppTouchable {...row} accessibilityRole="radio" aria-checked={isChosen} testID={testID}>
      <View style={[styles.row, row.disabled && styles.disabled]}>
        <Icon width={26} height={26} />
        <AppText style={styles.text}>{strings(text)}</AppText>
        <View style={[styles.radio, isChosen && styles.chosen]} />
      </View>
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
