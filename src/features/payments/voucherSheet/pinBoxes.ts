import { codeOf } from '@/ui/inputs/cleaning';

export const BOXES = 4;
export const DIGITS_PER_BOX = 4;

const LAST = BOXES - 1;

/** The last box takes all that is left, so that too long a PIN is seen and is never complete. */
export const spread = (code: string) =>
  Array.from({ length: BOXES }, (_, box) =>
    code.slice(box * DIGITS_PER_BOX, box < LAST ? (box + 1) * DIGITS_PER_BOX : undefined),
  );

/** What a change has brought into a box. */
const broughtIn = (before: string, text: string) => {
  if (text.length < before.length) return '';
  if (text.length === BOXES * DIGITS_PER_BOX) return text;
  if (text.startsWith(before)) return text.slice(before.length);
  if (text.endsWith(before)) return text.slice(0, -before.length);
  return text.length === before.length + 1 ? '' : text;
};

const withBox = (texts: string[], box: number, text: string) =>
  texts.map((other, index) => (index === box ? text : other));

type PinChange = { texts: string[]; focus: number; isPaste?: boolean };

/** The boxes after one of them has changed to this text; nothing when the change is dropped. */
export function changePin(texts: string[], box: number, typed: string): PinChange | undefined {
  const text = codeOf(typed).replace(/-/g, '');
  if (/\D/.test(text)) return undefined;
  const brought = broughtIn(texts[box], text);
  // Beside other digits, a few at once are keys that a busy phone tells of together.
  if (brought.length > (texts.join('') ? DIGITS_PER_BOX : 1)) {
    const focus = Math.min(LAST, Math.ceil(brought.length / DIGITS_PER_BOX) - 1);
    return { texts: spread(brought), focus, isPaste: true };
  }

  if (text.length > Math.max(DIGITS_PER_BOX, texts[box].length)) {
    // A quick finger is faster than the focus.
    const rest = text.slice(DIGITS_PER_BOX);
    if (!brought || box === LAST || !rest.startsWith(texts[box + 1])) return undefined;
    return changePin(withBox(texts, box, text.slice(0, DIGITS_PER_BOX)), box + 1, rest);
  }
  return {
    texts: withBox(texts, box, text),
    focus: text.length === DIGITS_PER_BOX ? Math.min(LAST, box + 1) : box,
  };
}
