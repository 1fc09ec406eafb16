import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_CHECKBOX_BORDER, COLOR_PURPLE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';

type Props = { isOn: boolean; onPress: () => void };

export const RememberMe = ({ isOn, onPress }: Props) => (
  <AppTouchable
    testID="rememberCircleID"
    accessibilityRole="checkbox"
    aria-checked={isOn}
    hitSlop={10}
    style={styles.row}
    onPress={onPress}
  >
    <View style={styles.box}>{isOn && <View style={styles.mark} />}</View>
    <AppText style={styles.text} testID="rememberMe">
      {strings('remember_me')}
    </AppText>
  </AppTouchable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: normalize(10) },
  box: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderColor: COLOR_CHECKBOX_BORDER,
  },
  mark: { width: 16, height: 16, backgroundColor: COLOR_PURPLE },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(14) },
});
