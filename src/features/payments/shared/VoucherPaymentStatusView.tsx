import { Image, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getPrice, inExactDinars } from '@/services/format/prices';
import { COLOR_DONE_LEMON } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { CheckCircleIcon } from '@/ui/icons';
import { SheetText } from '@/ui/sheets/parts';

type Props = {
  success: boolean;
  /** What went to the balance. */
  credited?: number;
  /** What the order still lacks. */
  stillDue?: number;
};

/** How a payment with vouchers ended. It fills a `RatioBottomSheet` of 0.35. */
export const VoucherPaymentStatusView = ({ success, credited, stillDue }: Props) => (
  <View style={styles.view}>
    {success ? (
      <CheckCircleIcon size={68} color={COLOR_DONE_LEMON} />
    ) : (
      <Image source={images.iconCross} style={styles.cross} />
    )}
    <SheetText testID={success ? 'VoucherPaymentStatusTitleID' : 'VoucherPaymentStatusFailedMsgID'}>
      {strings(success ? 'checkout_payment_options_card_payment_success_messgae' : 'voucher_failed_message')}
    </SheetText>
    {!!credited && (
      <SheetText style={styles.subTitle} testID="VoucherPaymentStatusSubTitleID">
        {formate(strings('voucher_bonus_added_subtitle'), getPrice(credited))}
      </SheetText>
    )}
    {!!stillDue && (
      <SheetText testID="VoucherPaymentStillDueID">
        {`${strings('voucher_not_enough')} ${inExactDinars(stillDue)}`}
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
