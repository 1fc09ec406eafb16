import { StyleSheet, View } from 'react-native';
import { type ExchangedAssets, getExchangeSuccessText } from '@/features/lineServices/state/assetExchange';
import { COLOR_WHITE, COLOR_YELLOWISH_GREEN } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { CheckCircleIcon } from '@/ui/icons';

/** Tells what has just been exchanged. */
export const ExchangeSuccess = ({ exchanged }: { exchanged: ExchangedAssets }) => (
  <View style={styles.box}>
    <CheckCircleIcon size={normalize(37)} color={COLOR_YELLOWISH_GREEN} />
    <AppText style={styles.text}>{getExchangeSuccessText(exchanged)}</AppText>
  </View>
);

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: normalize(14),
    borderRadius: normalize(14),
    backgroundColor: COLOR_WHITE,
  },
  text: { flex: 1, marginStart: normalize(12), fontFamily: Gilroy.Semibold, fontSize: normalize(14) },
});
