import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { COLOR_BLACK, COLOR_PURPLE, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { extraImages } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';

type Props = {
  ref?: Ref<SheetHandle>;
  title: string;
  message: string;
  buttonText: string;
  buttonPress: () => void;
  onClose?: () => void;
  onOpen?: () => void;
};

/** Tells of a play that waits. */
export const GamificationBottomSheet = ({ title, message, buttonText, buttonPress, ...sheet }: Props) => {
  const Picture = extraImages['gamification-bottom-sheet-icon'];
  return (
    <BottomSheet {...sheet} name={title}>
      <Picture width={normalize(262)} height={normalize(209)} style={styles.picture} />
      <AppText style={styles.title} testID="BttmSheetGamificationTitleID">
        {title}
      </AppText>
      <AppText style={styles.message} testID="BttmSheetGamificationMsgID">
        {message}
      </AppText>
      <Button
        text={buttonText}
        style={styles.button}
        textStyle={styles.buttonText}
        onPress={buttonPress}
        testID="GamificationPlayButtonID"
      />
    </BottomSheet>
  );
};

const styles = StyleSheet.create({
  picture: { alignSelf: 'center' },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(22), color: COLOR_BLACK, textAlign: 'center' },
  message: {
    marginTop: normalize(10),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(18),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
  button: {
    width: '100%',
    marginTop: normalize(25),
    marginBottom: normalize(20),
    backgroundColor: COLOR_PURPLE,
  },
  buttonText: { color: COLOR_WHITE },
});
