import { codeOf } from '../inputs/cleaning';

const DIGITS_PER_BOX = 4;

/** The digits of one code in a row of boxes, each a text field. */
export type DigitRow = {
  /** How many digits make it complete. */
  length: number;
  texts: string[];
  /** What each field told last, and all that it was given since: it may be drawn late, and its next key goes on from any. */
  held: string[][];
};

/** The last box takes all that is left, so that too long a code is seen and is never complete. */
export const spread = (code: string, length: number): DigitRow => {
  const starts = Array.from({ length: Math.ceil(length / DIGITS_PER_BOX) }, (_, box) => box * DIGITS_PER_BOX);
  const texts = starts.map((start, box) => code.slice(start, starts[box + 1]));
  return { length, texts, held: texts.map(text => [text]) };
};

/** The same fields without a code: the next key may come before they are drawn, and goes on from what they showed. */
export const emptied = ({ length, texts }: DigitRow): DigitRow => ({
  ...spread('', length),
  held: texts.map(text => [text, '']),
});

/** What an empty field tells of that key. */
export const BACKSPACE = '\b';

/** Without a `focus` the change is dropped. */
type RowChange = { row: DigitRow; focus?: number; isPaste?: boolean };

/** The row after one of its fields has changed to this text. */
export function changeRow(row: DigitRow, box: number, typed: string): RowChange {
  const { length, texts } = row;
  const text = codeOf(typed).replace(/-/g, '');
  if (/\D/.test(text)) return { row };
  const given = (next: string[]) => ({
    length,
    texts: next,
    held: next.map((other, index) => [...(index === box ? [text] : row.held[index]), other]),
  });

  const shown = texts[box];
  if (typed === BACKSPACE) {
    if (shown || !box) return { row };
    return { row: given(withText(texts, box - 1, texts[box - 1].slice(0, -1))), focus: box - 1 };
  }
  const beforeKey = text.slice(0, -1);
  // A late key can look like a deletion, but only where digits repeat.
  const isLate = text !== shown.slice(0, -1) && row.held[box].includes(beforeKey);
  const before = isLate ? beforeKey : shown;
  const brought = broughtIn(before, text, box, length);
  // Beside other digits, a few at once are keys that the phone tells of together.
  if (brought.length > (texts.join('') ? DIGITS_PER_BOX : 1)) {
    const pasted = spread(brought, length);
    pasted.held[box].push(text);
    return { row: pasted, focus: pasted.texts.filter(Boolean).length - 1, isPaste: true };
  }

  if (brought && text === before + brought) {
    const typedOn = typeOn(row, box, brought);
    return { row: given(typedOn.texts), focus: typedOn.focus };
  }
  if (text.length > Math.max(roomOf(box, length), shown.length)) return { row: given(texts) };
  const next = withText(texts, box, text);
  return { row: given(next), focus: focusAfter(next, box, length) };
}

/** What a change has brought into a text. */
const broughtIn = (before: string, text: string, box: number, length: number) => {
  if (text.length === length) return text;
  if (text.length >= before.length + length) return pastedInto(before, text, box);
  if (text.startsWith(before)) return text.slice(before.length);
  if (text.length < before.length + 2) return '';
  return text.endsWith(before) ? text.slice(0, -before.length) : text;
};

/** A whole code, wherever the cursor stood: where several would fit, after what had been typed. */
const pastedInto = (before: string, text: string, box: number) => {
  const length = text.length - before.length;
  const codes = Array.from({ length: before.length + 1 }, (_, cursor) =>
    text.slice(cursor, cursor + length),
  ).filter((code, cursor) => before.slice(0, cursor) + code + before.slice(cursor) === text);
  return codes.findLast(code => code.startsWith(before, box * DIGITS_PER_BOX)) ?? codes.at(-1) ?? text;
};

const roomOf = (box: number, length: number) => Math.min(DIGITS_PER_BOX, length - box * DIGITS_PER_BOX);

const isFull = (texts: string[], box: number, length: number) => texts[box].length >= roomOf(box, length);

/** From a full box typing goes on in the next one that has room: in a full one the cursor may stand among the digits. */
const focusAfter = (texts: string[], box: number, length: number) => {
  const withRoom = texts.findIndex((_, index) => index >= box && !isFull(texts, index, length));
  return withRoom < 0 ? Math.min(texts.length - 1, box + 1) : withRoom;
};

const withText = (texts: string[], box: number, text: string) =>
  texts.map((other, index) => (index === box ? text : other));

/**
 * Digits at the end of an empty or a full box go to the first one that has room: a quick finger is faster than the focus,
 * and from right to left many begin in the last box, which stands where the number begins on its card.
 */
function typeOn({ length, texts }: DigitRow, box: number, digits: string) {
  const last = texts.length - 1;
  let place = box;
  let next = texts;
  for (const digit of digits) {
    if (!next[place] || isFull(next, place, length)) {
      place = next.findIndex((_, index) => !isFull(next, index, length));
    }
    if (place < 0 && box < last) return { texts };
    // At the end a digit too many stays in sight: an earlier one may be wrong.
    if (place < 0) place = last;
    next = withText(next, place, next[place] + digit);
  }
  return { texts: next, focus: focusAfter(next, place, length) };
}
