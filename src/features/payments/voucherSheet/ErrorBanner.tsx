import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_WHITE, VOUCHER_ERROR_BACKGROUND } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';

type Props = { message: string; onClose: () => void; style?: StyleProp<ViewStyle> };

const Cross = images.svgImages.crossIcon;

export const ErrorBanner = ({ message, onClose, style }: Props) => (
  <View style={[styles.banner, style]}>
    <AppText aria-hidden style={styles.mark}>
      !
    </AppText>
    <AppText role="alert" style={styles.message} testID="VoucherViewErrorMsgID">
      {message}
    </AppText>
    <AppTouchable
      accessibilityLabel={strings('error_close')}
      hitSlop={10}
      style={styles.close}
      onPress={onClose}
      testID="VoucherViewIsInvalidVoucherID"
    >
      <Cross />
    </AppTouchable>
  </View>
);

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 12,
    backgroundColor: VOUCHER_ERROR_BACKGROUND,
  },
  mark: { fontFamily: Gilroy.Bold, fontSize: normalize(28), color: COLOR_WHITE },
  message: {
    flex: 1,
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(16),
    color: COLOR_WHITE,
    textAlign: 'left',
  },
  close: { padding: 6, borderWidth: 1, borderColor: COLOR_WHITE, borderRadius: 13 },
});
