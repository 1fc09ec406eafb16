import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getPrice, inExactDinars } from '@/services/format/prices';
import { COLOR_WHITE, LIGHT_PURPLE_SHADOW } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { TAX_AMOUNT } from './methodStarts';

export const AmountBox = ({ amount, showsTax }: { amount: number; showsTax: boolean }) => (
  <View style={styles.box}>
    <View style={styles.row}>
      <AppText style={styles.total} testID="poTotalTxtId">
        {strings('checkout_payment_options_total_amount')}
      </AppText>
      <AppText style={styles.total} testID="poTotalAmountTxtId">
        {inExactDinars(Math.abs(amount))}
      </AppText>
    </View>
    {showsTax && (
      <View style={styles.row}>
        <AppText style={styles.tax} testID="poServiceChargeTxtId">
          {formate(strings('payment_options_vat_included_text'), getPrice(TAX_AMOUNT))}
        </AppText>
        <AppText style={styles.tax} testID="poServiceChargeAmountTxtId">
          {formate(strings('plan_selection_vat_included_price_text'), getPrice(TAX_AMOUNT))}
        </AppText>
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  box: {
    justifyContent: 'center',
    gap: 6,
    minHeight: 80,
    margin: normalize(22),
    paddingHorizontal: 18,
    borderRadius: 16,
    backgroundColor: LIGHT_PURPLE_SHADOW,
  },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  total: { fontFamily: Gilroy.Bold, fontSize: normalize(20), color: COLOR_WHITE },
  tax: { fontFamily: Gilroy.Medium, fontSize: normalize(15), color: COLOR_WHITE },
});
