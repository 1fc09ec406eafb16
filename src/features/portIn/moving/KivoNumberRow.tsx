import { useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { hideSensitiveViewInUXCam } from '@/services/sessionRecording';
import { BOX_BORDER_COLOR, COLOR_BLACK, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { useLater } from '@/ui/hooks/timing';
import { withWesternDigits } from '@/ui/inputs/cleaning';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { LeftToRight } from '@/ui/LeftToRight';

export const DIGIT_COUNT = 8;
const FOCUS_AFTER = 100;

/** What follows "07": one digit, and eight more. */
export type TypedNumber = { prefix: string; digits: string };

type Props = { number: TypedNumber; onChange: (number: TypedNumber) => void };

const pad = { keyboardType: 'number-pad', returnKeyType: 'next' } as const;

/** Two fields that are typed in as if they were one. */
export function KivoNumberRow({ number, onChange }: Props) {
  const prefixField = useRef<TextInput>(null);
  const digitsField = useRef<TextInput>(null);
  const later = useLater();
  const label = strings('input_kivo_number_main_text');

  const type = (part: keyof TypedNumber) => (typed: string) => {
    const text = withWesternDigits(typed);
    if (/\D/.test(text)) return;
    if (part === 'prefix' && !number.prefix) later(() => digitsField.current?.focus(), FOCUS_AFTER);
    onChange({ ...number, [part]: text });
  };

  const toPrefix = () => prefixField.current?.focus();

  return (
    <LeftToRight ref={hideSensitiveViewInUXCam} style={styles.row}>
      <AppText style={styles.text}>07</AppText>
      <TextInputField
        {...pad}
        ref={prefixField}
        accessibilityLabel={`${label}: 07`}
        value={number.prefix}
        maxLength={1}
        style={[styles.text, styles.field, styles.prefix]}
        onChangeText={type('prefix')}
        testId="kivoNumberPrefixId"
      />
      <View style={styles.separator} />
      <TextInputField
        {...pad}
        ref={digitsField}
        accessibilityLabel={label}
        placeholder={strings('mnp_placeholder')}
        value={number.digits}
        maxLength={DIGIT_COUNT}
        style={[styles.text, styles.field, styles.digits]}
        onChangeText={type('digits')}
        onFocusHandler={() => number.prefix || toPrefix()}
        onKeyPress={({ nativeEvent: { key } }) => {
          // At once, the key would take the prefix away in place of the last digit.
          if (key === 'Backspace' && number.digits.length <= 1) later(toPrefix, 0);
        }}
        testId="kivoNumberDigitsId"
      />
    </LeftToRight>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: normalize(50),
    paddingHorizontal: normalize(14),
    borderRadius: 5,
    backgroundColor: COLOR_WHITE,
  },
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(18), color: COLOR_BLACK },
  field: { height: '100%', padding: 0, textAlign: 'left', writingDirection: 'ltr' },
  prefix: { width: normalize(24) },
  separator: { width: 1, height: normalize(26), backgroundColor: BOX_BORDER_COLOR },
  digits: { flex: 1, minWidth: 0, paddingHorizontal: normalize(12) },
});
