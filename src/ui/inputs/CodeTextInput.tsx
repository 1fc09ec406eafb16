import { StyleSheet } from 'react-native';
import { COLOR_BOTTOM_INPUT_TEXT, COLOR_WHITE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { TextInputField, type TextInputFieldProps } from './TextInputField';

/** A bordered box for promo codes, e-mail addresses and other short entries. */
export const CodeTextInput = ({ textStyle, ...rest }: TextInputFieldProps) => (
  <TextInputField {...rest} textStyle={[styles.field, textStyle]} />
);

const styles = StyleSheet.create({
  field: {
    paddingHorizontal: normalize(10),
    borderWidth: 1,
    borderColor: COLOR_BOTTOM_INPUT_TEXT,
    backgroundColor: COLOR_WHITE,
  },
});
