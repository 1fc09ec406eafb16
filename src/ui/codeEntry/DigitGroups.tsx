import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import type { TextInputInstance } from 'react-native';
import { useOnChange } from '../hooks/timing';
import { TextInputField, type TextInputFieldProps } from '../inputs/TextInputField';
import { BACKSPACE, changeRow, type DigitRow, emptied, spread } from './digitRow';

type Props = {
  /** `focus()` puts the cursor into the first field. */
  ref?: Ref<{ focus: () => void }>;
  /** Fills the fields at the start. When it becomes empty, so do they, and the last one gives up the cursor. */
  value: string;
  length: number;
  onChange: (code: string, isPaste: boolean) => void;
  fieldProps: (box: number) => TextInputFieldProps;
};

/**
 * Some Android keyboards tell of a "Backspace" whenever an empty field gets the cursor, so before anything is typed.
 * It is remembered for fields that come back with a refused code: their first key says nothing.
 */
let isBackspaceMadeUp = false;

/** Fields for four digits each, typed in as if they were one. */
export function DigitGroups({ ref, value, length, onChange, fieldProps }: Props) {
  const [row, setRow] = useState(() => spread(value, length));
  // On a busy phone two keys may come before the next drawing.
  const newest = useRef(row);
  const fields = useRef<(TextInputInstance | null)[]>([]);
  const isUntouched = useRef(!value);
  useImperativeHandle(ref, () => ({ focus: () => fields.current[0]?.focus() }), []);

  const show = (next: DigitRow) => setRow((newest.current = next));

  useOnChange(value, () => {
    if (value) return;
    show(emptied(newest.current));
    fields.current.at(-1)?.blur();
  });

  const change = (box: number, text: string) => {
    if (isUntouched.current) isBackspaceMadeUp = text === BACKSPACE;
    isUntouched.current = false;
    if (text === BACKSPACE && isBackspaceMadeUp) return fields.current[box - 1]?.focus();
    const before = newest.current.texts;
    const { row: next, focus, isPaste = false } = changeRow(newest.current, box, text);
    show(next);
    if (focus === undefined) return;
    if (focus !== box) fields.current[focus]?.focus();
    onChange(next.texts.join(''), isPaste);
    if (!text && before[box].length === 1 && before[0].length > 1) fields.current[box - 1]?.focus();
  };

  return row.texts.map((text, box) => (
    <TextInputField
      key={box}
      ref={field => void (fields.current[box] = field)}
      keyboardType="number-pad"
      scrollEnabled={false}
      value={text}
      onChangeText={typed => change(box, typed)}
      onEmptyBackspace={() => change(box, BACKSPACE)}
      {...fieldProps(box)}
    />
  ));
}
