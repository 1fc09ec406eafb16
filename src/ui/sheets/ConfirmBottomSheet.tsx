import { memo, type Ref } from 'react';
import { StyleSheet } from 'react-native';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_BLACK, COLOR_PURPLE, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { AppTouchable } from '../AppTouchable';
import { Button } from '../buttons/Button';
import { BottomSheet } from './BottomSheet';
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
export const ConfirmBottomSheet = memo(function ConfirmBottomSheet(props: Props) {
  const { ref, message, firstButtonText, firstButtonPress, secondButtonText, secondButtonPress, onClose } =
    props;
  return (
    <BottomSheet ref={ref} name={message} onClose={onClose}>
      <AppText style={styles.message} testID="BttmSheetMsgID">
        {message}
      </AppText>
      <Button
        text={firstButtonText}
        style={[styles.first, !secondButtonText && styles.only]}
        textStyle={styles.firstText}
        onPress={firstButtonPress}
        testID="ConfirmButtonID"
      />
      {!!secondButtonText && (
        <AppTouchable
          style={styles.second}
          onPress={secondButtonPress}
          {...setTestIdParams('CancelButtonID')}
        >
          <AppText style={styles.secondText}>{secondButtonText}</AppText>
        </AppTouchable>
      )}
    </BottomSheet>
  );
});

const styles = StyleSheet.create({
  message: {
    marginTop: normalize(15),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(16),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
  first: {
    width: '100%',
    marginTop: normalize(30),
    marginBottom: normalize(20),
    backgroundColor: COLOR_PURPLE,
  },
  only: { marginBottom: normalize(40) },
  firstText: { fontFamily: Gilroy.Medium, fontSize: normalize(16), color: COLOR_WHITE, textAlign: 'center' },
  second: { marginBottom: normalize(30) },
  secondText: {
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(16),
    color: COLOR_PURPLE,
    textAlign: 'center',
  },
});
