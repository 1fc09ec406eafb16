import { localDigits, phoneNumberOf } from '@/services/format/phoneNumbers';
import { digitsOf } from '@/ui/inputs/cleaning';

/** What follows "07": one digit, and eight more. */
export type TypedNumber = { prefix: string; digits: string };

export const DIGIT_COUNT = 8;

export const split = (rest: string): TypedNumber => ({ prefix: rest.slice(0, 1), digits: rest.slice(1) });

export const noNumber = split('');

/**
 * How a number begins that is typed from its very start. After "07" a 964 or a 7 is its own until there are too many
 * digits. A tenth one that was pressed by mistake counts only where it would make a number: none begins with 070 to 072.
 */
const START = /^(?:0|009640?)7|^964(?=\d{7})0?7|^7(?=[3-9]\d{8})/;

/** Both fields as one number, whichever was changed. What does not fit changes nothing. */
export const withTyped = (before: TypedNumber, field: keyof TypedNumber, text: string): TypedNumber => {
  if (localDigits(text) === undefined) return before;
  // The other digits wait for another first one.
  if (field === 'prefix' && !text) return { ...before, prefix: '' };
  const both = field === 'prefix' ? digitsOf(text) + before.digits : before.prefix + digitsOf(text);
  const rest = phoneNumberOf(text)?.slice(1) ?? both.replace(START, '');
  return rest.length > DIGIT_COUNT + 1 ? before : split(rest);
};
