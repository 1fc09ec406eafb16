import type { Ref } from 'react';
import { Image, StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { DARK_BLUE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { SheetButton, SheetText, SheetTitle } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';

type Props = {
  ref: Ref<SheetHandle>;
  title?: string;
  message?: string;
  firstButtonText: string;
  onFirstButtonPress: () => void;
  secondButtonText: string;
  secondButtonOnPress: () => void;
  secondButtonAvailable?: boolean;
  onClose?: () => void;
};

/** Says that a place is not served and offers two ways on. The presses don't close it. */
export const AddressErrorSheet = ({
  ref,
  title = strings('address_details_something_wrong'),
  message = '',
  secondButtonAvailable = true,
  onClose,
  ...buttons
}: Props) => (
  <BottomSheet ref={ref} name={title} onClose={onClose}>
    <Image source={images.svgImages.mnp.mnpError} resizeMode="contain" style={styles.picture} />
    <SheetTitle style={styles.title}>{title}</SheetTitle>
    <SheetText style={styles.message}>{message}</SheetText>
    <SheetButton
      text={buttons.firstButtonText}
      onPress={buttons.onFirstButtonPress}
      isShadow={false}
      style={styles.button}
      textStyle={styles.buttonText}
      testID="addressErrorFirstBtnId"
    />
    <SheetButton
      text={buttons.secondButtonText}
      onPress={buttons.secondButtonOnPress}
      isActive={secondButtonAvailable}
      isShadow={false}
      style={[styles.button, styles.last]}
      textStyle={styles.buttonText}
      testID="addressErrorSecondBtnId"
    />
  </BottomSheet>
);

const styles = StyleSheet.create({
  picture: {
    width: normalize(150),
    height: normalize(150),
    alignSelf: 'center',
    marginVertical: normalize(15),
  },
  title: { fontSize: normalize(18) },
  message: { marginTop: normalize(15), marginBottom: normalize(10), fontSize: normalize(15) },
  button: { marginTop: normalize(20), marginBottom: 0, backgroundColor: DARK_BLUE },
  last: { marginBottom: normalize(30) },
  buttonText: { fontFamily: Gilroy.Semibold },
});
