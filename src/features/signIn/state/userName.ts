import { localDigits, phoneNumberOf } from '@/services/format/phoneNumbers';
import { isValidEmail } from '@/services/format/validators';

export const isNumber = (identifier: string) => localDigits(identifier) !== undefined;

/** People sign in with an e-mail address or with their number. */
export const isValidIdentifier = (text: string) => isNumber(text) || isValidEmail(text);

/** What is sent for an identifier: of a phone number its ten digits, all else as it was typed. */
export const getUserNameForLogin = (identifier: string) => phoneNumberOf(identifier) ?? identifier;
