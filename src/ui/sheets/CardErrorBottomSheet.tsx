import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION } from '@/services/constants/app';
import { isIos } from '@/services/device/platform';
import { COLOR_BLACK } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { CardHandle, cardStyle, insetCardLook } from './looks';
import { Sheet, type SheetHandle } from './Sheet';

type Props = { ref?: Ref<SheetHandle>; message?: string; onClose?: () => void };

const { AddcardError } = images.svgImages.paymentSettings;

export function CardErrorBottomSheet({ ref, message, onClose }: Props) {
  return (
    <Sheet
      ref={ref}
      name={message}
      height={normalize(260)}
      openDuration={MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION}
      animationType="fade"
      closeOnDragDown
      customStyles={insetCardLook}
      onClose={onClose}
    >
      <View style={styles.card}>
        <CardHandle />
        <AddcardError width={normalize(68)} height={normalize(68)} style={styles.picture} />
        <AppText style={styles.message} testID="AddCardErrorMsgID">
          {message}
        </AppText>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  card: {
    ...cardStyle,
    height: normalize(isIos ? 220 : 225),
    paddingVertical: normalize(17),
    paddingHorizontal: normalize(30),
  },
  picture: { alignSelf: 'center' },
  message: {
    marginTop: normalize(20),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(18),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
});
