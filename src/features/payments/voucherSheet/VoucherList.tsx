import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { getPrice } from '@/services/format/prices';
import { BORDER_DIVIDER, COLOR_DELETE, COLOR_TEXT, COLOR_WHITE, PRIMARY_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { SwipedRow } from '@/ui/SwipedRow';
import type { VoucherEntry } from './useVoucherEntry';

type LineProps = { label: string; amount: number; ids: [label: string, amount: string, unit: string] };

const Line = ({ label, amount, ids: [labelId, amountId, unitId] }: LineProps) => (
  <View style={styles.line}>
    <AppText style={styles.label} testID={`VoucherView${labelId}ID`}>
      {label}
    </AppText>
    <AppText style={styles.amount} testID={`VoucherView${amountId}ID`}>
      {getPrice(Number(amount.toFixed(3)))}
    </AppText>
    <AppText style={styles.amount} testID={`VoucherView${unitId}ID`}>
      {strings('currency')}
    </AppText>
  </View>
);

/** The vouchers, their total, and what they leave to pay or add to the balance. */
export const VoucherList = ({ entry }: { entry: VoucherEntry }) => (
  <View>
    <AppText style={styles.heading} testID="VoucherViewPartiallyDepletedID">
      {strings(entry.isPartiallyDepleted ? 'vouchers_unscanned' : 'voucher_list')}
    </AppText>
    {entry.list.map(voucher => (
      <SwipedRow
        key={voucher.code}
        actionWidth={75}
        actionLabel={`${strings('voucher_delete')} ${voucher.code}`}
        actionTestID="VoucherViewDeleteVoucherID"
        onAction={() => entry.deleteVoucher(voucher)}
        action={
          <AppText style={styles.delete} testID="VoucherViewDeletedTextID">
            {strings('voucher_delete')}
          </AppText>
        }
      >
        <Line
          label={voucher.code}
          amount={Number(voucher.price ?? 0)}
          ids={['CodeText', 'VoucherPriceText', 'CurrencyText']}
        />
      </SwipedRow>
    ))}
    <Line
      label={strings('voucher_total')}
      amount={entry.totalAmount}
      ids={['TotalText', 'FormattedTotalText', 'CurrencyUnit']}
    />
    <View style={styles.separator} />
    <Line
      label={strings(entry.amtRemaining < 0 ? 'voucher_added_to_balance' : 'voucher_not_enough')}
      amount={Math.abs(entry.amtRemaining)}
      ids={['AmtRemainingText', 'FormattedAmountRemainingText', 'RemainingAmountUnitText']}
    />
  </View>
);

const text = { fontFamily: Gilroy.Semibold, fontSize: normalize(16), textAlign: 'left' } as const;

const styles = StyleSheet.create({
  heading: { ...text, marginBottom: 4, color: PRIMARY_COLOR },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 32, backgroundColor: COLOR_WHITE },
  label: { ...text, flex: 1, fontFamily: Gilroy.Medium, color: COLOR_TEXT },
  amount: { ...text, color: PRIMARY_COLOR },
  delete: { ...text, color: COLOR_DELETE },
  separator: { height: 1, backgroundColor: BORDER_DIVIDER },
});
