import { getFormattedCardDate } from '@/services/format/texts';
import { digitsOf } from '@/ui/inputs/cleaning';

export const NUMBER_LENGTH = 16;
export const CODE_LENGTH = 3;

/** Arabic and Latin letters and blanks are all that the gateway takes for a name. */
export const restrictKeysHandler = (text: string) => text.replace(/[^\u0621-\u064Aa-zA-Z ]/g, '');

/** What the expiry field shows after a change. Deleting the slash takes a digit along, or the slash would return. */
export const expiryAfter = (before: string, typed: string) => {
  // Browsers and phones may fill in "2027-12", "12/2027" or "122027".
  const inOrder = typed.replace(/^(\d{4})-(\d\d)$/, '$2/$1');
  const digits = inOrder.split('/').map(digitsOf).join('/');
  const text = digits.replace(/^(\d+)\/?20(?=\d\d$)/, '$1/');
  if (text.length > 5) return before;
  if (before.length === 3 && text === before.slice(0, 2)) return text[0];
  // The year stays while the month is corrected.
  if (/^0\/\d/.test(text)) return text;
  // A quick finger is faster than the slash: then each digit is shaped as if it came alone.
  const parts = text.includes('/') ? [text] : [...text];
  return parts.reduce((date, part) => getFormattedCardDate(date + part), '').slice(0, 5);
};

/** "MM/YY", and not before this month. */
export const isValidExpiry = (expiry: string, now = new Date()) => {
  const [, month, year] = /^(0[1-9]|1[0-2])\/(\d\d)$/.exec(expiry) ?? [];
  return Number(year) * 12 + Number(month) >= (now.getFullYear() % 100) * 12 + now.getMonth() + 1;
};
