import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { CardSheet } from '@/ui/sheets/CardSheet';
import { SheetButton, SheetLink, SheetText, SheetTitle } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';

type Props = {
  ref?: Ref<SheetHandle>;
  couponCode?: string | null;
  titleText?: string;
  message?: string;
  buttonText?: string;
  cancelText?: string;
  /** Neither press closes the sheet. */
  onConfirmButtonPress?: () => void;
  onCancelButtonPress?: () => void;
  onClose?: () => void;
};

const GiftBox = images.svgImages.greyGiftBox;

/** Asks whether to take a promo or referral code off the cart. */
export const RemovePromoCodeSheet = ({
  couponCode,
  titleText,
  message,
  buttonText = strings('checkout_summary_confirm_button'),
  cancelText = strings('checkout_summary_cancel_button'),
  onConfirmButtonPress,
  onCancelButtonPress,
  ...sheet
}: Props) => (
  <CardSheet
    {...sheet}
    name={titleText}
    height={normalize(430)}
    closeDuration={250}
    animationType="none"
    closeOnDragDown={false}
  >
    <GiftBox width={150} height={100} />
    <SheetTitle style={styles.code} testID="rmvPromoCouponCode">
      {couponCode}
    </SheetTitle>
    <SheetText testID="rmvPromoTitleText">{titleText}</SheetText>
    <SheetText style={styles.message} testID="rmvPromoMessage">
      {message}
    </SheetText>
    <SheetButton
      text={buttonText}
      style={styles.button}
      onPress={onConfirmButtonPress}
      testID="rmvPromoCouponCodeButton"
    />
    <SheetLink text={cancelText} onPress={onCancelButtonPress} testID="rmvPromoCouponCodeCancelButton" />
  </CardSheet>
);

const styles = StyleSheet.create({
  code: { marginVertical: normalize(10), fontSize: normalize(26) },
  message: { marginTop: normalize(10), fontFamily: Gilroy.Medium, fontSize: normalize(16) },
  button: { marginTop: normalize(22), marginBottom: normalize(8) },
});
