import type { Ref } from 'react';
import { Image, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION } from '@/services/constants/app';
import { isIos } from '@/services/device/platform';
import { COLOR_BLACK } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { AppTouchable } from '../AppTouchable';
import { Button } from '../buttons/Button';
import { CardHandle, cardStyle, insetCardLook } from './looks';
import { Sheet, type SheetHandle } from './Sheet';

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
    <Sheet
      ref={ref}
      name={[title, message].filter(Boolean).join('. ')}
      height={normalize(height - PLATFORM_CUT)}
      openDuration={MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION}
      closeDuration={MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION}
      animationType="fade"
      closeOnDragDown
      customStyles={insetCardLook}
      onClose={onClosed}
    >
      <View style={[styles.card, { height: normalize(height - 40 - PLATFORM_CUT) }]}>
        <CardHandle />
        <Image source={images.iconCross} style={styles.picture} />
        {!!title && (
          <AppText style={[styles.title, titleTextStyle]} testID="paymentFailureTxtId">
            {title}
          </AppText>
        )}
        {!!message && <AppText style={[styles.message, messageTextStyle]}>{message}</AppText>}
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
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  card: {
    ...cardStyle,
    paddingTop: normalize(17),
    paddingBottom: normalize(25),
    paddingHorizontal: normalize(20),
    overflow: 'hidden',
  },
  picture: { alignSelf: 'center' },
  title: {
    marginTop: normalize(16),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(25),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
  message: {
    marginTop: normalize(20),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(18),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
  button: { width: '80%', alignSelf: 'center', alignItems: 'center', marginTop: normalize(50) },
});
