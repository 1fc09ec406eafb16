import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getPrice } from '@/services/format/prices';
import { BOX_BORDER_COLOR, COLOR_YELLOWISH_GREEN, PRIMARY_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { CheckCircleIcon } from '@/ui/icons';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { PanelSheet } from './PanelSheet';

type Props = {
  ref?: Ref<SheetHandle>;
  message?: string;
  totalAmount?: number;
  /** What was paid. */
  movraAmount?: number;
  paidAmountLabel?: string;
  onClose?: () => void;
};

type RowProps = { label?: string; amount: number; isSum?: boolean; isSurplus?: boolean };

const Marker = images.svgImages.wallet;

const Row = ({ label, amount, isSum, isSurplus }: RowProps) => (
  <View style={[styles.row, isSum && styles.sum]}>
    <AppText style={[styles.text, styles.label, isSum && styles.heavy]}>{label}</AppText>
    {isSurplus && <Marker width={16} height={16} />}
    <AppText
      style={[styles.text, isSum && styles.heavy]}
    >{`${amount > 0 ? getPrice(amount) : amount} IQD`}</AppText>
  </View>
);

/** What was due, what was paid, and what becomes of the difference. */
export function PaymentAmountsSheet({
  message,
  totalAmount = 0,
  movraAmount = 0,
  paidAmountLabel,
  ...sheet
}: Props) {
  const rest = totalAmount - movraAmount;
  return (
    <PanelSheet {...sheet} name={message} heightRatio={0.6} closeOnDragDown>
      <CheckCircleIcon size={68} color={COLOR_YELLOWISH_GREEN} />
      <SheetTitle>{message}</SheetTitle>
      <View style={styles.box}>
        <Row label={strings('checkout_payment_options_amount_due')} amount={totalAmount} />
        <Row label={paidAmountLabel} amount={movraAmount} />
        <Row
          label={strings('checkout_payment_options_remaining_amount_due')}
          amount={Math.abs(rest)}
          isSum
          isSurplus={rest < 0}
        />
      </View>
      {rest !== 0 && (
        <SheetText>
          {formate(strings(`checkout_payment_options_movra_pay_success_text${rest > 0 ? 1 : 2}`), -rest)}
        </SheetText>
      )}
    </PanelSheet>
  );
}

const styles = StyleSheet.create({
  box: {
    width: '100%',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: BOX_BORDER_COLOR,
    borderRadius: 12,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 40 },
  sum: { borderTopWidth: 1, borderTopColor: BOX_BORDER_COLOR },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(16), color: PRIMARY_COLOR },
  label: { flex: 1, textAlign: 'left' },
  heavy: { fontFamily: Gilroy.Bold },
});
