import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getFormattedPrice, inDinars } from '@/services/format/prices';
import { COLOR_WHITE, ITEM_BG_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from './AppText';
import { Button } from './buttons/ButtonV2';
import { Spacer } from './Spacer';

type Props = {
  buttonTitle?: string;
  onPress?: () => void;
  totalAmount?: number;
  taxAmount?: number;
  buttonActive?: boolean;
  renderAddOn?: boolean;
  buttonTestId?: string;
  totalTextTestId?: string;
  totalAmountTextTestId?: string;
  vatTestId?: string;
};

/** The foot of the plan and number screens: the total with its VAT, and the button that goes on. */
export const AmountAndButton = ({
  buttonTitle = '',
  onPress,
  totalAmount = 0,
  taxAmount = 0,
  buttonActive = false,
  renderAddOn = false,
  buttonTestId,
  totalTextTestId,
  totalAmountTextTestId,
  vatTestId,
}: Props) => (
  <View style={[styles.bar, (buttonActive || renderAddOn) && styles.filled]}>
    {totalAmount > 0 && (
      <View style={styles.total}>
        <AppText style={styles.label} testID={totalTextTestId}>
          {strings('msisdn_plan_selection_total')}
        </AppText>
        <View style={styles.amounts}>
          <AppText style={styles.amount} testID={totalAmountTextTestId}>
            {inDinars(totalAmount)}
          </AppText>
          <AppText style={styles.vat} testID={vatTestId}>
            {formate(strings('including_vat_text'), getFormattedPrice(taxAmount), strings('iqd'))}
          </AppText>
        </View>
      </View>
    )}
    <Button text={buttonTitle} isActive={buttonActive} onPress={onPress} testID={buttonTestId} />
    <Spacer size={20} />
  </View>
);

const text = { fontFamily: Gilroy.Bold, color: COLOR_WHITE };

const styles = StyleSheet.create({
  bar: { borderTopStartRadius: normalize(20), borderTopEndRadius: normalize(20) },
  filled: { backgroundColor: ITEM_BG_COLOR },
  total: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: normalize(16),
    paddingHorizontal: normalize(28),
  },
  label: { ...text, fontSize: normalize(18) },
  amounts: { alignItems: 'flex-end' },
  amount: { ...text, fontSize: normalize(20) },
  vat: { ...text, fontSize: normalize(10) },
});
