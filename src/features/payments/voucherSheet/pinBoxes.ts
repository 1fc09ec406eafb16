import { codeOf } from '@/ui/inputs/cleaning';

export const BOXES = 4;
export const DIGITS_PER_BOX = 4;

const LAST = BOXES - 1;
const PIN_LENGTH = BOXES * DIGITS_PER_BOX;

export type Pin = {
  texts: string[];
  /** What each field told last, and all that it was given since: it may be drawn late, and its next key goes on from any. */
  held: string[][];
};

/** The last box takes all that is left, so that too long a PIN is seen and is never complete. */
export const spread = (code: string): Pin => {
  const texts = Array.from({ length: BOXES }, (_, box) =>
    code.slice(box * DIGITS_PER_BOX, box < LAST ? (box + 1) * DIGITS_PER_BOX : undefined),
  );
  return { texts, held: texts.map(text => [text]) };
};

/** What an empty field tells of that key. */
export const BACKSPACE = '\b';

/** Without a `focus` the change is dropped. */
type PinChange = { pin: Pin; focus?: number; isPaste?: boolean };

/** The PIN after one of its fields has changed to this text. */
export function changePin(pin: Pin, box: number, typed: string): PinChange {
  const { texts } = pin;
  const text = codeOf(typed).replace(/-/g, '');
  if (/\D/.test(text)) return { pin };
  const given = (next: string[]) => ({
    texts: next,
    held: next.map((other, index) => [...(index === box ? [text] : pin.held[index]), other]),
  });

  const shown = texts[box];
  if (typed === BACKSPACE) {
    const digits = texts[box - 1];
    if (shown || !digits) return { pin };
    return { pin: given(withText(texts, box - 1, digits.slice(0, -1))), focus: box - 1 };
  }
  const beforeKey = text.slice(0, -1);
  // A late key can look like a deletion, but only where digits repeat.
  const isLate = text !== shown.slice(0, -1) && pin.held[box].includes(beforeKey);
  const before = isLate ? beforeKey : shown;
  const brought = broughtIn(before, text, box);
  // Beside other digits, a few at once are keys that the phone tells of together.
  if (brought.length > (texts.join('') ? DIGITS_PER_BOX : 1)) {
    const pasted = spread(brought);
    pasted.held[box].push(text);
    return { pin: pasted, focus: pasted.texts.filter(Boolean).length - 1, isPaste: true };
  }

  if (brought && text === before + brought) {
    const next = typeOn(texts, box, brought);
    return { pin: given(next.texts), focus: next.focus };
  }
  if (text.length > Math.max(DIGITS_PER_BOX, shown.length)) return { pin: given(texts) };
  return { pin: given(withText(texts, box, text)), focus: isFull(text) ? Math.min(LAST, box + 1) : box };
}

/** What a change has brought into a text. */
const broughtIn = (before: string, text: string, box: number) => {
  if (text.length === PIN_LENGTH) return text;
  if (text.length === before.length + PIN_LENGTH) return pastedInto(before, text, box);
  if (text.startsWith(before)) return text.slice(before.length);
  if (text.length < before.length + 2) return '';
  return text.endsWith(before) ? text.slice(0, -before.length) : text;
};

/** A whole PIN, wherever the cursor stood: where several would fit, after what had been typed. */
const pastedInto = (before: string, text: string, box: number) => {
  const pins = Array.from({ length: before.length + 1 }, (_, cursor) =>
    text.slice(cursor, cursor + PIN_LENGTH),
  ).filter((pin, cursor) => before.slice(0, cursor) + pin + before.slice(cursor) === text);
  return pins.findLast(pin => pin.startsWith(before, box * DIGITS_PER_BOX)) ?? pins.at(-1) ?? text;
};

const isFull = (text: string) => text.length >= DIGITS_PER_BOX;

const withText = (texts: string[], box: number, text: string) =>
  texts.map((other, index) => (index === box ? text : other));

/**
 * Digits at the end of an empty or a full box go to the first one that has room: a quick finger is faster than the focus,
 * and from right to left many begin in the last box, which stands where the number begins on its card.
 */
function typeOn(texts: string[], box: number, digits: string): { texts: string[]; focus?: number } {
  let place = box;
  let next = texts;
  for (const digit of digits) {
    if (!next[place] || isFull(next[place])) place = next.findIndex(text => !isFull(text));
    if (place < 0 && box < LAST) return { texts };
    // At the end a digit too many stays in sight: an earlier one may be wrong.
    if (place < 0) place = LAST;
    next = withText(next, place, next[place] + digit);
  }
  return { texts: next, focus: isFull(next[place]) ? Math.min(LAST, place + 1) : place };
}
