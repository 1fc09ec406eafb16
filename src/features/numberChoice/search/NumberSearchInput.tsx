import { StyleSheet } from 'react-native';
import { COLOR_GREY, COLOR_MISDN_CATEGORY_BG } from '@/theme/colors';
import { TextInputField, type TextInputFieldProps } from '@/ui/inputs/TextInputField';

/** The field for the digits. What may stand in it is the screen's matter. */
export function NumberSearchInput({
  textStyle,
  placeholder = '',
  placeholderTextColor = COLOR_GREY,
  ...rest
}: TextInputFieldProps) {
  return (
    <TextInputField
      {...rest}
      isDisableEmojis
      placeholder={placeholder}
      placeholderTextColor={placeholderTextColor}
      style={[styles.field, textStyle]}
    />
  );
}

const styles = StyleSheet.create({
  field: {
    width: '100%',
    paddingVertical: 4,
    borderBottomWidth: 2,
    borderBottomColor: COLOR_MISDN_CATEGORY_BG,
  },
});
