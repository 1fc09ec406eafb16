import { StyleSheet } from 'react-native';
import { extraImages } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { BottomSheet, type BottomSheetProps } from '@/ui/sheets/BottomSheet';
import { SheetButton, SheetText, SheetTitle } from '@/ui/sheets/parts';

type Props = BottomSheetProps & {
  title: string;
  message: string;
  buttonText: string;
  buttonPress: () => void;
};

/** Tells of a play that waits. */
export const GamificationBottomSheet = ({ title, message, buttonText, buttonPress, ...sheet }: Props) => {
  const Picture = extraImages['gamification-bottom-sheet-icon'];
  return (
    <BottomSheet {...sheet} name={title}>
      <Picture width={normalize(262)} height={normalize(209)} style={styles.picture} />
      <SheetTitle testID="BttmSheetGamificationTitleID">{title}</SheetTitle>
      <SheetText style={styles.message} testID="BttmSheetGamificationMsgID">
        {message}
      </SheetText>
      <SheetButton text={buttonText} onPress={buttonPress} testID="GamificationPlayButtonID" />
    </BottomSheet>
  );
};

const styles = StyleSheet.create({
  picture: { alignSelf: 'center' },
  message: { marginTop: normalize(10) },
});
