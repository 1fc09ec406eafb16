import { memo, type Ref } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { isIos } from '@/services/device/platform';
import { formate } from '@/services/format/formate';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { CardSheet } from '@/ui/sheets/CardSheet';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';

type Props = { ref?: Ref<SheetHandle>; title?: string; onClose?: () => void };

const { paymentSuccess: Success, paymentGift: Gift } = images.svgImages;

export const TopUpSuccessBottomSheet = ({
  title = '',
  bonusAmount = '',
  ...sheet
}: Props & { bonusAmount?: number | string }) => (
  <CardSheet {...sheet} name={title} height={normalize(isIos ? 370 : 350)} cardStyle={styles.card}>
    <Success width={normalize(67)} height={normalize(67)} />
    <SheetTitle style={styles.title} testID="bttmshtCardPaymentSuccessTitleID">
      {title}
    </SheetTitle>
    <SheetText testID="bttmshtCardPaymentSuccessMsgID">
      {strings('checkout_payment_options_card_payment_success_messgae')}
    </SheetText>
    {Number(bonusAmount) > 0 && (
      <View style={styles.bonus}>
        <Gift width={normalize(36)} height={normalize(36)} />
        <SheetText style={styles.bonusText} testID="bttmshtCardPaymentSuccessMsgSecondID">
          {formate(strings('top_up_credit_success_message_second'), bonusAmount)}
        </SheetText>
      </View>
    )}
  </CardSheet>
);

export const TopUpFailedBottomSheet = memo(function TopUpFailedBottomSheet({
  title,
  message = strings('error_generic_message'),
  ...sheet
}: Props & { message?: string }) {
  return (
    <BottomSheet {...sheet} name={title}>
      <Image source={images.iconCross} style={styles.cross} resizeMode="contain" />
      <SheetTitle style={styles.large} testID="bttmshtCardPaymentFailedTitleID">
        {title}
      </SheetTitle>
      <SheetText style={styles.reason} testID="bttmshtCardPaymentFailedMessageID">
        {message}
      </SheetText>
    </BottomSheet>
  );
});

const styles = StyleSheet.create({
  card: { minHeight: normalize(isIos ? 320 : 300), marginHorizontal: normalize(12) },
  title: { marginVertical: normalize(10), fontSize: normalize(25) },
  large: { fontSize: normalize(25) },
  bonus: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: normalize(10) },
  bonusText: { flexShrink: 1, fontSize: normalize(16) },
  cross: {
    alignSelf: 'center',
    width: normalize(74),
    height: normalize(74),
    marginTop: 15,
    marginBottom: 30,
  },
  reason: { marginTop: 16, marginBottom: 40 },
});
