import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { isIos } from '@/services/device/platform';
import { VIOLET_COLOR, VIOLET_COLOR_V2 } from '@/theme/colors';
import { images } from '@/theme/images';
import { fontNormalize, normalize } from '@/theme/sizes';
import { Button } from '@/ui/buttons/Button';
import { CardSheet } from '@/ui/sheets/CardSheet';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';

type Props = {
  ref?: Ref<SheetHandle>;
  title?: string;
  message?: string;
  showButton?: boolean;
  isInApp?: boolean;
  height?: number;
  /** The button does not close the sheet. */
  onPress?: () => void;
  onClose?: () => void;
};

const Success = images.svgImages.paymentSuccess;

export const CheckoutPaymentSuccessSheet = ({
  title,
  message,
  showButton = true,
  isInApp = true,
  height = isIos ? 350 : 370,
  onPress,
  ...sheet
}: Props) => (
  <CardSheet
    {...sheet}
    name={title || message}
    height={fontNormalize(height)}
    closeDuration={250}
    cardStyle={{ minHeight: fontNormalize(height - 40) }}
  >
    <Success width={normalize(67)} height={normalize(67)} />
    {!!title && (
      <SheetTitle style={styles.text} testID="paymentSuccessTitleTxtId">
        {title}
      </SheetTitle>
    )}
    <SheetText style={styles.text} testID="manageAddonMsgTextID">
      {message}
    </SheetText>
    {showButton && (
      <Button
        text={strings('Next')}
        isShadow={isInApp}
        style={[styles.button, { backgroundColor: isInApp ? VIOLET_COLOR : VIOLET_COLOR_V2 }]}
        onPress={onPress}
        testID="paymentSuccessNextBtnId"
      />
    )}
  </CardSheet>
);

const styles = StyleSheet.create({
  text: { marginTop: normalize(14) },
  button: { width: '80%', marginTop: 'auto' },
});
