import { StyleSheet, View } from 'react-native';
import { parts } from '@/features/payments/shared/pageParts';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { SERVICE_CHARGE } from '../state/topUpOrder';

type Props = { price: string | number; testIDs: Record<'label' | 'amount' | 'charge', string> };

export const Total = ({ price, testIDs }: Props) => (
  <View style={parts.box}>
    <View style={parts.row}>
      <AppText style={[parts.heading, parts.rest]} testID={testIDs.label}>
        {strings('top_up_credit_total_amount')}
      </AppText>
      <AppText style={[parts.heading, styles.amount]} testID={testIDs.amount}>
        {`${price} ${strings('iraq_currency')}`}
      </AppText>
    </View>
    <AppText style={[parts.text, styles.charge]} testID={testIDs.charge}>
      {formate(strings('top_up_service_charges'), SERVICE_CHARGE)}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  amount: { color: VIOLET_COLOR },
  charge: { marginTop: 6, fontFamily: Gilroy.Medium, fontSize: normalize(13) },
});
