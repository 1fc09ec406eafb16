import { codeOf } from '@/ui/inputs/cleaning';

export const BOXES = 4;
export const DIGITS_PER_BOX = 4;

const LAST = BOXES - 1;

export type Pin = {
  texts: string[];
  /**
   * What each field may hold: the text that it told last, and all that have been drawn there since. A busy phone draws
   * late, and the next key goes on from any of them.
   */
  held: string[][];
};

/** The last box takes all that is left, so that too long a PIN is seen and is never complete. */
export const spread = (code: string): Pin => {
  const texts = Array.from({ length: BOXES }, (_, box) =>
    code.slice(box * DIGITS_PER_BOX, box < LAST ? (box + 1) * DIGITS_PER_BOX : undefined),
  );
  return { texts, held: texts.map(text => [text]) };
};

/** Without a `focus` the change is dropped. */
type PinChange = { pin: Pin; focus?: number; isPaste?: boolean };

/** The PIN after one of its fields has changed to this text. */
export function changePin(pin: Pin, box: number, typed: string): PinChange {
  const { texts, held } = pin;
  const text = codeOf(typed).replace(/-/g, '');
  if (/\D/.test(text)) return { pin };
  const drawn = (next: string[]) => ({
    texts: next,
    held: next.map((other, index) => [...(index === box ? [text] : held[index]), other]),
  });

  const before = held[box]
    .filter(old => old !== text && text.startsWith(old))
    .sort()
    .pop();
  const brought = before === undefined ? insertedInto(texts[box], text) : text.slice(before.length);
  // Beside other digits, a few at once are keys that the phone tells of together.
  if (brought.length > (texts.join('') ? DIGITS_PER_BOX : 1)) {
    const pasted = spread(text.length === BOXES * DIGITS_PER_BOX ? text : brought);
    pasted.held[box].push(text);
    return { pin: pasted, focus: pasted.texts.filter(Boolean).length - 1, isPaste: true };
  }

  if (before !== undefined) {
    const next = typeOn(texts, box, brought);
    return next ? { pin: drawn(next.texts), focus: next.focus } : { pin: drawn(texts) };
  }
  if (text.length > Math.max(DIGITS_PER_BOX, texts[box].length)) return { pin: drawn(texts) };
  return { pin: drawn(withText(texts, box, text)), focus: isFull(text) ? Math.min(LAST, box + 1) : box };
}

const isFull = (text: string) => text.length >= DIGITS_PER_BOX;

const withText = (texts: string[], box: number, text: string) =>
  texts.map((other, index) => (index === box ? text : other));

/** Several digits that have come into a text, other than at its end. */
const insertedInto = (before: string, text: string) => {
  if (text.length < before.length + 2) return '';
  return text.endsWith(before) ? text.slice(0, -before.length) : text;
};

/**
 * Digits at the end of an empty or a full box go to the first one that has room: a quick finger is faster than the focus,
 * and from right to left many begin in the last box, which stands where the number begins on its card.
 */
function typeOn(texts: string[], box: number, digits: string) {
  let place = box;
  let next = texts;
  for (const digit of digits) {
    if (!next[place] || isFull(next[place])) place = next.findIndex(text => !isFull(text));
    if (place < 0) return undefined;
    next = withText(next, place, next[place] + digit);
  }
  return { texts: next, focus: isFull(next[place]) ? Math.min(LAST, place + 1) : place };
}
