import { isValidEmail } from '@/services/format/validators';

/** As the platform converts texts: blanks read as a number, Arabic digits do not. */
export const readsAsNumber = (text: string) => !Number.isNaN(Number(text));

/** People sign in with an e-mail address or with their number. */
export const isValidIdentifier = (text: string) => readsAsNumber(text) || isValidEmail(text);

const NUMBER_LENGTH = 10;
/** What people write before the ten digits of their number. */
export const VALID_COUNTRY_CODES = ['0', '964'];

/** What is sent for an identifier: a number goes without its leading 0, 964 or +964, all else as it was typed. */
export const getUserNameForLogin = (identifier: string) => {
  const prefix = identifier.slice(0, -NUMBER_LENGTH).replace('+', '');
  const hasPrefix = readsAsNumber(identifier) && VALID_COUNTRY_CODES.includes(prefix);
  return hasPrefix ? identifier.slice(-NUMBER_LENGTH) : identifier;
};
