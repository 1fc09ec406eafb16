import { useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { writeClipboard } from '@/services/device/clipboard';
import { BOX_BORDER_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { useOnChange } from '@/ui/hooks/timing';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { BOXES, changePin, DIGITS_PER_BOX, spread } from './pinBoxes';

type Props = {
  /** Fills the boxes at the start, and empties them when it becomes empty. */
  value: string;
  editable: boolean;
  onAcceptance: (code: string, isComplete: boolean) => void;
};

export function VoucherPinInput({ value, editable, onAcceptance }: Props) {
  const [texts, setTexts] = useState(() => spread(value));
  // On a busy phone two keys may come before the next drawing.
  const newest = useRef(texts);
  const fields = useRef<(TextInputInstance | null)[]>([]);
  const isTabbing = useRef(false);

  const show = (next: string[]) => setTexts((newest.current = next));

  useOnChange(value, () => {
    if (value) return;
    show(spread(''));
    fields.current[BOXES - 1]?.blur();
  });

  const change = (box: number, text: string) => {
    const before = newest.current;
    const next = changePin(before, box, text);
    if (!next) return;
    show(next.texts);
    if (next.focus !== box) fields.current[next.focus]?.focus();
    // A PIN is money, and other apps can read the clipboard.
    if (next.isPaste) writeClipboard('');
    const code = next.texts.join('');
    onAcceptance(code, code.length === BOXES * DIGITS_PER_BOX);
    if (!text && before[box].length === 1 && before[0].length > 1) fields.current[box - 1]?.focus();
  };

  /** From right to left the first box is not where the number begins on its card. Keys must get past the boxes. */
  const goToFirstOpen = (box: number) => {
    if (isTabbing.current) return;
    const open = newest.current.findIndex(text => text.length < DIGITS_PER_BOX);
    if (open >= 0 && open < box) fields.current[open]?.focus();
  };

  const stepBack = (box: number, key: string) => {
    if (key === 'Backspace' && !texts[box] && texts[box - 1]) fields.current[box - 1]?.focus();
  };

  return (
    <View
      style={styles.row}
      onKeyDownCapture={({ nativeEvent }) => {
        isTabbing.current = nativeEvent.key === 'Tab';
      }}
    >
      {texts.map((text, box) => (
        <TextInputField
          key={box}
          ref={field => void (fields.current[box] = field)}
          accessibilityLabel={`${strings('voucher_call_scan')} ${box + 1}/${BOXES}`}
          keyboardType="number-pad"
          scrollEnabled={false}
          editable={editable}
          style={styles.box}
          value={text}
          onFocus={() => goToFirstOpen(box)}
          onChangeText={typed => change(box, typed)}
          onKeyPress={({ nativeEvent }) => stepBack(box, nativeEvent.key)}
          testId="VoucherInputBoxID"
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  box: {
    width: normalize(65),
    height: normalize(50),
    padding: 0,
    borderWidth: 1,
    borderColor: BOX_BORDER_COLOR,
    borderRadius: 10,
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(20),
    textAlign: 'center',
  },
});
