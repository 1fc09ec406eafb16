/** Blanks at the ends and the first one inside go, so that a typed blank never stays. */
export const cleanPassword = (text: string) => text.trim().replace(' ', '');

/** The digits of a typed or pasted text. Arabic keypads type their own digits, which the server does not know. */
export const digitsOf = (text: string) =>
  text.replace(/[٠-٩۰-۹]/g, digit => String(digit.charCodeAt(0) % 16)).replace(/\D/g, '');
