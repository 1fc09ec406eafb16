import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { BORDER_COLOR, COLOR_BLACK, COLOR_ERROR_TEXT, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { fieldDirection, TextInputField, type TextInputFieldProps } from './TextInputField';
import { useErrorLine } from './useErrorLine';

type Props = Omit<TextInputFieldProps, 'textStyle' | 'testId'> & {
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  labelTestId?: string;
  containerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  inputTestId?: string;
  isError?: boolean;
  error?: string;
  errorStyle?: StyleProp<TextStyle>;
};

/** A label over a bordered box, with an error line under it while `isError`. */
export function LabelledTextInput({
  label,
  labelStyle,
  labelTestId,
  containerStyle,
  inputStyle,
  inputTestId,
  isError = false,
  error,
  errorStyle,
  ...rest
}: Props) {
  const errorLine = useErrorLine(isError ? error : undefined);
  return (
    <View style={containerStyle}>
      <AppText style={[styles.label, labelStyle]} testID={labelTestId}>
        {label}
      </AppText>
      <TextInputField
        {...errorLine.field}
        testId={inputTestId}
        accessibilityLabel={label}
        keyboardType="default"
        returnKeyType="done"
        underlineColorAndroid="transparent"
        autoCapitalize="none"
        textStyle={[styles.field, inputStyle]}
        {...rest}
      />
      {isError && (
        <AppText {...errorLine.line} style={[styles.label, labelStyle, styles.error, errorStyle]}>
          {error}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  label: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: COLOR_BLACK, textAlign: 'left' },
  field: {
    ...fieldDirection,
    writingDirection: 'ltr',
    height: normalize(45),
    paddingHorizontal: normalize(14),
    borderWidth: 2,
    borderColor: BORDER_COLOR,
    borderBottomWidth: 2,
    borderBottomColor: BORDER_COLOR,
    borderRadius: 5,
    fontFamily: Gilroy.Regular,
    fontSize: normalize(16),
    color: COLOR_BLACK,
    backgroundColor: COLOR_WHITE,
  },
  error: { fontSize: normalize(12), color: COLOR_ERROR_TEXT },
});

/** The bordered box, for other fields that hold left-to-right text in every language. */
export const boxedField = styles.field;
