import { memo, type Ref } from 'react';
import { StyleSheet } from 'react-native';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { BottomSheet } from './BottomSheet';
import { SheetButton, SheetLink, SheetText } from './parts';
import type { SheetHandle } from './Sheet';

type Props = {
  ref?: Ref<SheetHandle>;
  message: string;
  firstButtonText: string;
  firstButtonPress: () => void;
  secondButtonText?: string;
  secondButtonPress?: () => void;
  onClose?: () => void;
};

/** A question with one or two answers. No answer closes the sheet by itself. */
export const ConfirmBottomSheet = memo(function ConfirmBottomSheet({
  message,
  firstButtonText,
  firstButtonPress,
  secondButtonText,
  secondButtonPress,
  ...sheet
}: Props) {
  return (
    <BottomSheet {...sheet} name={message}>
      <SheetText style={styles.message} testID="BttmSheetMsgID">
        {message}
      </SheetText>
      <SheetButton
        text={firstButtonText}
        style={!secondButtonText && styles.only}
        textStyle={styles.firstText}
        onPress={firstButtonPress}
        testID="ConfirmButtonID"
      />
      {!!secondButtonText && (
        <SheetLink
          text={secondButtonText}
          style={styles.second}
          onPress={secondButtonPress}
          testID="CancelButtonID"
        />
      )}
    </BottomSheet>
  );
});

const styles = StyleSheet.create({
  message: { marginTop: normalize(15), fontFamily: Gilroy.Medium, fontSize: normalize(16) },
  only: { marginBottom: normalize(40) },
  firstText: { fontFamily: Gilroy.Medium },
  second: { paddingTop: 0, paddingBottom: normalize(30) },
});
