import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_BLACK, COLOR_PURPLE, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText, type AppTextProps } from '../AppText';
import { AppTouchable } from '../AppTouchable';
import { Button } from '../buttons/Button';
import type { ButtonProps } from '../buttons/ButtonBody';

// What sheets are made of, from top to bottom. A style given to a part lies over its own.

export const SheetTitle = ({ style, ...rest }: AppTextProps) => (
  <AppText {...rest} style={[styles.title, style]} />
);

export const SheetText = ({ style, ...rest }: AppTextProps) => (
  <AppText {...rest} style={[styles.text, style]} />
);

export const SheetButton = ({ style, textStyle, ...rest }: ButtonProps) => (
  <Button {...rest} style={[styles.button, style]} textStyle={[styles.buttonText, textStyle]} />
);

type LinkProps = {
  text: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  textTestID?: string;
};

export const SheetLink = ({ text, onPress, style, testID, textTestID }: LinkProps) => (
  <AppTouchable {...setTestIdParams(testID)} style={[styles.link, style]} onPress={onPress}>
    <AppText style={styles.linkText} testID={textTestID}>
      {text}
    </AppText>
  </AppTouchable>
);

const styles = StyleSheet.create({
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(22), color: COLOR_BLACK, textAlign: 'center' },
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(18), color: COLOR_BLACK, textAlign: 'center' },
  button: {
    width: '100%',
    marginTop: normalize(30),
    marginBottom: normalize(20),
    backgroundColor: COLOR_PURPLE,
  },
  buttonText: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: COLOR_WHITE },
  link: { paddingVertical: normalize(10) },
  linkText: {
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(16),
    color: COLOR_PURPLE,
    textAlign: 'center',
  },
});
