import { useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { writeClipboard } from '@/services/device/clipboard';
import { BOX_BORDER_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { useOnChange } from '@/ui/hooks/timing';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { BACKSPACE, BOXES, changePin, DIGITS_PER_BOX, type Pin, spread } from './pinBoxes';

type Props = {
  /** Fills the boxes at the start, and empties them when it becomes empty. */
  value: string;
  editable: boolean;
  onAcceptance: (code: string, isComplete: boolean) => void;
};

export function VoucherPinInput({ value, editable, onAcceptance }: Props) {
  const [pin, setPin] = useState(() => spread(value));
  // On a busy phone two keys may come before the next drawing.
  const newest = useRef(pin);
  const fields = useRef<(TextInputInstance | null)[]>([]);
  // Some Android keyboards tell of a "Backspace" whenever an empty field gets the cursor, so before anything is typed.
  const isBackspaceMadeUp = useRef<boolean>(undefined);

  const show = (next: Pin) => setPin((newest.current = next));

  useOnChange(value, () => {
    if (value) return;
    show(spread(''));
    fields.current[BOXES - 1]?.blur();
  });

  const change = (box: number, text: string) => {
    const before = newest.current.texts;
    isBackspaceMadeUp.current ??= text === BACKSPACE && !before.join('');
    if (text === BACKSPACE && isBackspaceMadeUp.current) return fields.current[box - 1]?.focus();
    const { pin: next, focus, isPaste } = changePin(newest.current, box, text);
    show(next);
    if (focus === undefined) return;
    if (focus !== box) fields.current[focus]?.focus();
    // A PIN is money, and other apps can read the clipboard.
    if (isPaste) writeClipboard('');
    const code = next.texts.join('');
    onAcceptance(code, code.length === BOXES * DIGITS_PER_BOX);
    if (!text && before[box].length === 1 && before[0].length > 1) fields.current[box - 1]?.focus();
  };

  return (
    <View style={styles.row}>
      {pin.texts.map((text, box) => (
        <TextInputField
          key={box}
          ref={field => void (fields.current[box] = field)}
          accessibilityLabel={`${strings('voucher_call_scan')} ${box + 1}/${BOXES}`}
          keyboardType="number-pad"
          scrollEnabled={false}
          editable={editable}
          style={styles.box}
          value={text}
          onChangeText={typed => change(box, typed)}
          onEmptyBackspace={() => change(box, BACKSPACE)}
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
