import { useRef } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { hideSensitiveViewInUXCam } from '@/services/sessionRecording';
import { BOX_BORDER_COLOR, COLOR_BLACK, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { LeftToRight } from '@/ui/LeftToRight';
import { type TypedNumber, withTyped } from './typedNumber';

type Props = { number: TypedNumber; onChange: (number: TypedNumber) => void };

const pad = { keyboardType: 'number-pad', returnKeyType: 'next' } as const;

/** Two fields that are typed in as if they were one. */
export function KivoNumberRow({ number, onChange }: Props) {
  const prefixField = useRef<TextInputInstance>(null);
  const digitsField = useRef<TextInputInstance>(null);
  // Some Android keyboards tell of a "Backspace" whenever an empty field gets the cursor, so before anything is typed.
  const isBackspaceMadeUp = useRef<boolean>(undefined);
  const label = strings('input_kivo_number_main_text');

  const toPrefix = () => prefixField.current?.focus();

  const type = (field: keyof TypedNumber) => (text: string) => {
    isBackspaceMadeUp.current ??= false;
    const typed = withTyped(number, field, text);
    if (typed === number) return;
    onChange(typed);
    // At once: the next key may follow within milliseconds.
    if (field === 'digits' && !typed.digits) toPrefix();
    if (field === 'prefix' && typed.prefix) digitsField.current?.focus();
  };

  return (
    <LeftToRight ref={hideSensitiveViewInUXCam} style={styles.row}>
      <AppText style={styles.text}>07</AppText>
      <TextInputField
        {...pad}
        ref={prefixField}
        accessibilityLabel={`${label}: 07`}
        value={number.prefix}
        style={[styles.text, styles.field, styles.prefix]}
        onChangeText={type('prefix')}
        onEmptyBackspace={() => void (isBackspaceMadeUp.current ??= true)}
        testId="kivoNumberPrefixId"
      />
      <View style={styles.separator} />
      <TextInputField
        {...pad}
        ref={digitsField}
        accessibilityLabel={label}
        placeholder={strings('mnp_placeholder')}
        value={number.digits}
        style={[styles.text, styles.field, styles.digits]}
        onChangeText={type('digits')}
        onFocusHandler={() => number.prefix || toPrefix()}
        onEmptyBackspace={() => {
          if (!isBackspaceMadeUp.current) type('prefix')('');
          toPrefix();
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
