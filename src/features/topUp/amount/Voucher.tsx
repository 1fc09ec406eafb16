import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Header } from '@/ui/headers/PlainHeader';

/** Where the amount screen leads in its voucher mode. It takes no voucher: the hub's sheet does. */
export const Voucher = ({ navigation }: ScreenProps<'TOPUP_VOUCHER'>) => (
  <View style={styles.page}>
    <Header navigation={navigation} />
    <AppText style={styles.title} accessibilityRole="header" testID="VoucherTopUpHeader">
      {strings('top_up_header')}
    </AppText>
    <AppText style={styles.text} testID="VoucherTopUpScanVoucher">
      {strings('topup_scan_voucher')}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLOR_WHITE },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(25), textAlign: 'center' },
  text: { fontFamily: Gilroy.Medium, marginTop: normalize(10), fontSize: normalize(15), textAlign: 'center' },
});
