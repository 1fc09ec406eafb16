import { StyleSheet } from 'react-native';
import { isAppLangKurdish } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';

type Props = { text: string; onPress: () => void; color?: string; testID: string };

/** The other way on, underlined, below a button. */
export const TextButton = ({ text, onPress, color = COLOR_WHITE, testID }: Props) => (
  <AppTouchable {...setTestIdParams(testID)} onPress={onPress} style={styles.button}>
    <AppText style={[styles.text, { color, lineHeight: normalize(isAppLangKurdish() ? 22 : 17) }]}>
      {text}
    </AppText>
  </AppTouchable>
);

const styles = StyleSheet.create({
  button: { alignSelf: 'center', padding: 14 },
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(14), textDecorationLine: 'underline' },
});
