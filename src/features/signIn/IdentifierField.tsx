import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_ERROR_TEXT } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { codeOf } from '@/ui/inputs/cleaning';
import { boxedField } from '@/ui/inputs/LabelledTextInput';
import { TextInputField, type TextInputFieldProps } from '@/ui/inputs/TextInputField';
import { useErrorLine } from '@/ui/inputs/useErrorLine';
import { LeftToRight } from '@/ui/LeftToRight';
import { formStyles } from './formStyles';

type Props = Pick<
  TextInputFieldProps,
  'value' | 'onChangeText' | 'onFocus' | 'onBlur' | 'onSubmitEditing' | 'testId'
> & {
  label: string;
  labelTestId: string;
  textSize: number;
  /** Shows that the text is neither an address nor a number. */
  isWrong: boolean;
  errorTestId: string;
};

/** Takes an e-mail address or a number, which are written from left to right in every language. */
export function IdentifierField({ label, labelTestId, textSize, isWrong, errorTestId, ...rest }: Props) {
  const message = strings('account_creation_email_validation_text');
  const error = useErrorLine(isWrong ? message : undefined);
  return (
    <>
      <AppText style={formStyles.label} testID={labelTestId}>
        {label}
      </AppText>
      <LeftToRight>
        <TextInputField
          {...error.field}
          {...rest}
          onChangeText={text => rest.onChangeText?.(codeOf(text))}
          accessibilityLabel={label}
          autoCapitalize="none"
          keyboardType="email-address"
          returnKeyType="next"
          placeholder={strings('login_in_english_placeholder')}
          textStyle={[boxedField, { fontSize: normalize(rest.value ? textSize : 12) }]}
        />
      </LeftToRight>
      {isWrong && (
        <AppText {...error.line} style={styles.error} testID={errorTestId}>
          {message}
        </AppText>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  error: { fontFamily: Gilroy.Regular, fontSize: normalize(12), color: COLOR_ERROR_TEXT, textAlign: 'left' },
});
