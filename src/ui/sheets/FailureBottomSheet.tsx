import type { Ref } from 'react';
import { Image, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { strings } from '@/i18n/locale';
import { MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION } from '@/services/constants/app';
import { isIos } from '@/services/device/platform';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { AppTouchable } from '../AppTouchable';
import { Button } from '../buttons/Button';
import { CardSheet } from './CardSheet';
import { SheetText, SheetTitle } from './parts';
import type { SheetHandle } from './Sheet';

type Props = {
  ref?: Ref<SheetHandle>;
  title?: string;
  message?: string;
  /** The texts tell the buttons apart. */
  buttons?: { text: string; onPress: () => void }[];
  isBackButton?: boolean;
  /** The Back button's action: it closes the sheet through the handle. */
  onClose?: () => void;
  /** When the sheet has closed, whatever closed it. */
  onClosed?: () => void;
  titleTextStyle?: StyleProp<TextStyle>;
  messageTextStyle?: StyleProp<TextStyle>;
  /** In points of the design. */
  height?: number;
};

const PLATFORM_CUT = isIos ? 0 : 20;

export function FailureBottomSheet({
  ref,
  title,
  message,
  buttons = [],
  isBackButton,
  onClose,
  onClosed,
  titleTextStyle,
  messageTextStyle,
  height = 300,
}: Props) {
  return (
    <CardSheet
      ref={ref}
      name={[title, message].filter(Boolean).join('. ')}
      height={normalize(height - PLATFORM_CUT)}
      closeDuration={MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION}
      cardStyle={[styles.card, { minHeight: normalize(height - 40 - PLATFORM_CUT) }]}
      onClose={onClosed}
    >
      <Image source={images.iconCross} />
      {!!title && (
        <SheetTitle style={[styles.title, titleTextStyle]} testID="paymentFailureTxtId">
          {title}
        </SheetTitle>
      )}
      {!!message && <SheetText style={[styles.message, messageTextStyle]}>{message}</SheetText>}
      {isBackButton && (
        <Button
          text={strings('back_text')}
          style={styles.button}
          onPress={onClose}
          testID="paymentFailureBackBtnId"
        />
      )}
      {buttons.map(({ text, onPress }) => (
        <AppTouchable key={text} style={styles.button} onPress={onPress}>
          <AppText>{text}</AppText>
        </AppTouchable>
      ))}
    </CardSheet>
  );
}

const styles = StyleSheet.create({
  card: { paddingBottom: normalize(25) },
  title: { marginTop: normalize(16), fontSize: normalize(25) },
  message: { marginTop: normalize(20) },
  button: { width: '80%', alignItems: 'center', marginTop: normalize(50) },
});
