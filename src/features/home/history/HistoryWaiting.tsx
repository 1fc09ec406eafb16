import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_GREY, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';

/** Fills the page while the usage is read. */
export const HistoryWaiting = () => (
  <View style={styles.waiting}>
    <ActivityIndicator size="large" color={VIOLET_COLOR} />
    <AppText style={styles.holdOn} testID="DashboardNoDataHoldOnMsgID">
      {strings('dashboard_no_data_hold_on_message')}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: normalize(20) },
  holdOn: {
    marginHorizontal: normalize(30),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(16),
    color: COLOR_GREY,
    textAlign: 'center',
  },
});
