import { isRTL, strings } from '@/i18n/locale';
import { settings } from '../settings';
import { formate } from './formate';
import { isValidEmail } from './validators';

// Digits, "#", "*", "©" and the like count only where U+FE0F asks for their picture.
const EMOJI =
  /(?:\p{Emoji_Modifier_Base}\p{Emoji_Modifier}|\p{Emoji}\uFE0F\u20E3?|\p{Emoji_Presentation})[\u{E0020}-\u{E007F}]*(?:\u200D\p{Extended_Pictographic}\p{Emoji_Modifier}?\uFE0F?)*/gu;

export const removeEmojis = (text: string) => text.replace(EMOJI, '');

/** Arabic keypads type their own digits, which the server does not know. */
export const withWesternDigits = (text: string) =>
  text.replace(/[٠-٩۰-۹]/g, digit => String(digit.charCodeAt(0) % 16));

/** By a first word in Latin letters, or by digits alone, an Arabic or Kurdish line would run from the left. */
export const inReadingDirection = (line: string) => (isRTL() ? `\u200f${line}` : line);

/** One line, with single blanks. */
export const removeSpaceAndEscapeCharacter = (text?: string | null) =>
  text
    ?.trim()
    .replace(/\r\n|\n|\r/g, ' ')
    .replace(/\s{2,}/g, ' ');

export const splitZeroFromBegin = (text: string) => text.replace(/^0/, '');

/** Shapes what is typed as a card's expiry into MM/YY: 5 becomes 05/, and 13 becomes 01/3. */
export const getFormattedCardDate = (typed: string) =>
  typed
    .replace(/^([1-9]\/|[2-9])$/, '0$1/')
    .replace(/^(0[1-9]|1[0-2])$/, '$1/')
    .replace(/^1([3-9])$/, '01/$1')
    .replace(/^0\/|0+$/g, '0')
    .replace(/[^\d/]/g, '')
    .replace(/\/\//g, '/');

export const getDomainNameFromEmail = (email: string) =>
  isValidEmail(email) ? email.slice(email.lastIndexOf('@') + 1) : '';

/** What a user sends to friends with the referral code. */
export const getInviteFriendsCodeShare = (code: string) =>
  formate(strings('invite_friends_share_message'), code) + settings.downloadPage;

/** The query of an address, as written there: nothing is decoded. */
export const getUrlParams = (address: string): Record<string, string> =>
  Object.fromEntries([...address.matchAll(/[?&]([^=#]+)=([^&#]*)/g)].map(([, name, value]) => [name, value]));

/** What a token says, unchecked. Throws when the text is no token. */
export const decodeJwtToken = (token: string): Record<string, any> => {
  const payload = atob(token.split('.')[1].replace(/-/g, '+').replace(/_/g, '/'));
  const utf8 = Array.from(payload, byte => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`).join('');
  return JSON.parse(decodeURIComponent(utf8));
};
