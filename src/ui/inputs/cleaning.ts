import { withWesternDigits } from '@/services/format/texts';

/** Blanks at the ends and the first one inside go, so that a typed blank never stays. */
export const cleanPassword = (text: string) => text.trim().replace(' ', '');

/**
 * A typed, pasted or scanned code or e-mail address, without the blanks and unseen marks that keyboards, messages and bar
 * codes put round one.
 */
export const codeOf = (text: string) => withWesternDigits(text).replace(/[\s\p{C}]/gu, '');

/** The digits of a typed or pasted text. */
export const digitsOf = (text: string) => withWesternDigits(text).replace(/\D/g, '');

/** A typed or pasted amount, if it is nothing but digits: "12.5" must not become 125. */
export const amountOf = (text: string) => {
  const digits = digitsOf(text);
  return digits.length === text.length ? digits.replace(/^0+(?=\d)/, '') : undefined;
};
