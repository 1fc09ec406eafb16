import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { COLOR_WHITE, DISABLE_HOME_CONTROL_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';

type Props = {
  text: string;
  look?: 'filled' | 'outlined' | 'plain';
  disabled?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID: string;
  textTestID?: string;
};

/** A button that takes every press: vouchers follow each other faster than the usual button's rest allows. */
export const Pill = ({ text, look = 'filled', style, textTestID, ...button }: Props) => (
  <AppTouchable {...button} style={[styles.pill, styles[button.disabled ? 'disabled' : look], style]}>
    <AppText
      style={[styles.text, (look === 'filled' || button.disabled) && styles.light]}
      testID={textTestID}
    >
      {text}
    </AppText>
  </AppTouchable>
);

const styles = StyleSheet.create({
  pill: { height: normalize(44), alignItems: 'center', justifyContent: 'center', borderRadius: 24 },
  filled: { backgroundColor: VIOLET_COLOR },
  outlined: { borderWidth: 1, borderColor: VIOLET_COLOR, backgroundColor: COLOR_WHITE },
  plain: {},
  disabled: { backgroundColor: DISABLE_HOME_CONTROL_COLOR },
  text: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: VIOLET_COLOR, textAlign: 'center' },
  light: { color: COLOR_WHITE },
});
