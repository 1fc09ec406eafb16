import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { isIos } from '@/services/device/platform';
import { COLOR_BLACK, COLOR_PURPLE, COLOR_WHITE, COLOR_YELLOWISH_GREEN } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { Button } from '../buttons/Button';
import { CheckCircleIcon } from '../icons';
import { ConfettiRBSheet } from './ConfettiRBSheet';
import { CardHandle, cardStyle, insetCardLook } from './looks';
import type { SheetHandle } from './Sheet';

type Props = {
  ref?: Ref<SheetHandle>;
  message?: string;
  /** When the sheet has closed, and at a press of Dismiss, which does not close it. */
  onClose?: () => void;
  showDismissButton?: boolean;
  showConfetti?: boolean;
};

/** The height of the white card. */
export const calculateHeight = (showDismissButton = false) => {
  if (isIos) return normalize(showDismissButton ? 300 : 220);
  return normalize(showDismissButton ? 305 : 225);
};

/** Says that a purchase, a transfer or a card change went through. */
export function PaymentSuccessBottomSheet({
  ref,
  message,
  onClose,
  showDismissButton = false,
  showConfetti = false,
}: Props) {
  return (
    <ConfettiRBSheet
      ref={ref}
      name={message}
      height={normalize(showDismissButton ? 340 : 260)}
      openDuration={250}
      closeDuration={0}
      animationType="fade"
      closeOnDragDown
      customStyles={insetCardLook}
      showConfetti={showConfetti}
      onClose={onClose}
    >
      <View style={[styles.card, { height: calculateHeight(showDismissButton) }]}>
        <CardHandle />
        <View style={styles.mark}>
          <CheckCircleIcon size={normalize(68)} color={COLOR_YELLOWISH_GREEN} />
        </View>
        <AppText style={styles.message} testID="BttmshtPaymentSuccessID">
          {message}
        </AppText>
        {showDismissButton && (
          <Button
            text={strings('addon_dismiss')}
            style={styles.button}
            textStyle={styles.buttonText}
            onPress={onClose}
            testID="DismissButtonID"
          />
        )}
      </View>
    </ConfettiRBSheet>
  );
}

const styles = StyleSheet.create({
  card: { ...cardStyle, paddingVertical: normalize(17), paddingHorizontal: normalize(50) },
  mark: { alignSelf: 'center' },
  message: {
    marginTop: normalize(20),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(18),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
  button: {
    width: '100%',
    marginTop: normalize(30),
    marginBottom: normalize(40),
    backgroundColor: COLOR_PURPLE,
  },
  buttonText: { fontFamily: Gilroy.Medium, fontSize: normalize(16), color: COLOR_WHITE, textAlign: 'center' },
});
