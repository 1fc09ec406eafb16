import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { isIos } from '@/services/device/platform';
import { COLOR_YELLOWISH_GREEN } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { CheckCircleIcon } from '../icons';
import { CardSheet } from './CardSheet';
import { SheetButton, SheetText } from './parts';
import type { SheetHandle } from './Sheet';

type Props = {
  ref?: Ref<SheetHandle>;
  message?: string;
  /** When the sheet has closed, and at a press of Dismiss, which does not close it. */
  onClose?: () => void;
  showDismissButton?: boolean;
  showConfetti?: boolean;
};

/** The least height of the white card. */
export const calculateHeight = (showDismissButton = false) => {
  if (isIos) return normalize(showDismissButton ? 300 : 220);
  return normalize(showDismissButton ? 305 : 225);
};

/** Says that a purchase, a transfer or a card change went through. */
export const PaymentSuccessBottomSheet = ({ message, showDismissButton = false, ...sheet }: Props) => (
  <CardSheet
    {...sheet}
    name={message}
    height={normalize(showDismissButton ? 340 : 260)}
    closeDuration={0}
    cardStyle={[styles.card, { minHeight: calculateHeight(showDismissButton) }]}
  >
    <CheckCircleIcon size={normalize(68)} color={COLOR_YELLOWISH_GREEN} />
    <SheetText style={styles.message} testID="BttmshtPaymentSuccessID">
      {message}
    </SheetText>
    {showDismissButton && (
      <SheetButton
        text={strings('addon_dismiss')}
        textStyle={styles.buttonText}
        onPress={sheet.onClose}
        testID="DismissButtonID"
      />
    )}
  </CardSheet>
);

const styles = StyleSheet.create({
  card: { paddingHorizontal: normalize(50) },
  message: { marginTop: normalize(20) },
  buttonText: { fontFamily: Gilroy.Medium },
});
