import { StyleSheet, View } from 'react-native';
import type { ExchangedAssets } from '@/features/lineServices/assetExchange';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { COLOR_WHITE, COLOR_YELLOWISH_GREEN } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { CheckCircleIcon } from '@/ui/icons';

const getText = ({ dataCharge, voiceGrant, voiceCharge, dataGrant }: ExchangedAssets) =>
  dataCharge
    ? formate(strings('asset_exchange_success_data_to_voice'), dataCharge, voiceGrant)
    : formate(strings('asset_exchange_success_voice_to_data'), voiceCharge, dataGrant);

/** Tells what has just been exchanged. */
export const ExchangeSuccess = ({ exchanged }: { exchanged: ExchangedAssets }) => (
  <View style={styles.box}>
    <CheckCircleIcon size={normalize(37)} color={COLOR_YELLOWISH_GREEN} />
    <AppText style={styles.text}>{getText(exchanged)}</AppText>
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
