import { StyleSheet, View } from 'react-native';
import { isIos } from '@/services/device/platform';
import {
  BORDER_SHADE,
  BORDR_COLOR_AUTO_RENEW,
  COLOR_WHITE,
  GREYISH_BROWN,
  VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';

type Props = { text: string; isActive: boolean; disabled: boolean; onPress: () => void };

export const CustomRadioButton = ({ text, isActive, ...touch }: Props) => (
  <AppTouchable
    {...touch}
    accessibilityRole="radio"
    aria-checked={isActive}
    style={[styles.button, isActive && styles.activeButton]}
  >
    <View style={[styles.circle, isActive && styles.activeCircle]} />
    <AppText style={[styles.text, isActive && styles.activeText]}>{text}</AppText>
  </AppTouchable>
);

const styles = StyleSheet.create({
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: normalize(7),
    minHeight: normalize(35),
    paddingHorizontal: normalize(6),
    borderRadius: isIos ? 3 : 8,
    backgroundColor: BORDR_COLOR_AUTO_RENEW,
  },
  activeButton: { backgroundColor: VIOLET_COLOR },
  circle: {
    width: normalize(16),
    height: normalize(16),
    borderRadius: normalize(16) / 2,
    backgroundColor: BORDER_SHADE,
  },
  activeCircle: { borderWidth: 3, borderColor: COLOR_WHITE, backgroundColor: VIOLET_COLOR },
  text: { flexShrink: 1, fontFamily: Gilroy.Bold, fontSize: normalize(15), color: GREYISH_BROWN },
  activeText: { color: COLOR_WHITE },
});
