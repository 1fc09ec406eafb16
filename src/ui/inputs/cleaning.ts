import { withWesternDigits } from '@/services/format/texts';

/** Blanks at the ends and the first one inside go, so that a typed blank never stays. */
export const cleanPassword = (text: string) => text.trim().replace(' ', '');

/** The digits of a typed or pasted text. */
export const digitsOf = (text: string) => withWesternDigits(text).replace(/\D/g, '');
