/** Blanks at the ends and the first one inside go, so that a typed blank never stays. */
export const cleanPassword = (text: string) => text.trim().replace(' ', '');

/** Arabic keypads type their own digits, which the server does not know. */
export const withWesternDigits = (text: string) =>
  text.replace(/[٠-٩۰-۹]/g, digit => String(digit.charCodeAt(0) % 16));

/** The digits of a typed or pasted text. */
export const digitsOf = (text: string) => withWesternDigits(text).replace(/\D/g, '');
