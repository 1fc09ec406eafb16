import { StyleSheet, type TextStyle } from 'react-native';
import { COLOR_BOTTOM_INPUT_TEXT, COLOR_WHITE } from '@/theme/colors';
import { fontMaker } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { fieldDirection, TextInputField, type TextInputFieldProps } from './TextInputField';

/** A bordered box for promo codes, e-mail addresses and other short entries. */
export const CodeTextInput = ({ textStyle, ...rest }: TextInputFieldProps) => (
  <TextInputField {...rest} allowFontScaling={false} textStyle={[styles.field, textStyle]} />
);

const styles = StyleSheet.create({
  field: {
    ...(fontMaker() as TextStyle),
    ...fieldDirection,
    height: normalize(45),
    paddingHorizontal: normalize(10),
    borderWidth: 1,
    borderColor: COLOR_BOTTOM_INPUT_TEXT,
    fontSize: normalize(16),
    backgroundColor: COLOR_WHITE,
  },
});
