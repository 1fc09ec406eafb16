import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { isRTL } from '@/i18n/locale';
import { COLOR_BLACK } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';

type Props = {
  label: string;
  isMarked: boolean;
  onPress: () => void;
  style: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

export const SlotChip = ({ label, isMarked, onPress, style, textStyle }: Props) => (
  <AppTouchable
    accessibilityRole="radio"
    aria-checked={isMarked}
    onPress={onPress}
    style={[styles.chip, style]}
    testID="selectTimeId"
  >
    <AppText style={[styles.text, textStyle]} testID="chooseDeliverySelectTimeId">
      {label}
    </AppText>
  </AppTouchable>
);

const styles = StyleSheet.create({
  chip: { alignItems: 'center', justifyContent: 'center' },
  text: {
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(isRTL() ? 14 : 15),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
});
