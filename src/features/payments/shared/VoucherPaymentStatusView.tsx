import { Image, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_DONE_LEMON } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { CheckCircleIcon } from '@/ui/icons';
import { SheetText } from '@/ui/sheets/parts';

type Props = { success: boolean; title?: string; subTitle?: string };

/** How a payment with vouchers ended. It fills a `RatioBottomSheet` of 0.35. */
export const VoucherPaymentStatusView = ({ success, title, subTitle }: Props) => (
  <View style={styles.view}>
    {success ? (
      <CheckCircleIcon size={68} color={COLOR_DONE_LEMON} />
    ) : (
      <Image source={images.iconCross} style={styles.cross} />
    )}
    <SheetText testID={success ? 'VoucherPaymentStatusTitleID' : 'VoucherPaymentStatusFailedMsgID'}>
      {title ||
        strings(success ? 'checkout_payment_options_card_payment_success_messgae' : 'voucher_failed_message')}
    </SheetText>
    {!!subTitle && (
      <SheetText
        style={styles.subTitle}
        testID={success ? 'VoucherPaymentStatusSubTitleID' : 'VoucherPaymentStatusFailedSubTitleID'}
      >
        {subTitle}
      </SheetText>
    )}
  </View>
);

const styles = StyleSheet.create({
  view: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 14,
    paddingHorizontal: normalize(30),
  },
  cross: { width: 68, height: 68 },
  subTitle: { fontFamily: Gilroy.Medium, fontSize: normalize(16) },
});
