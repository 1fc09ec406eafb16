import { withWesternDigits } from './texts';

/** All but digits, "+", "@" and letters: the blanks, dashes, brackets and unseen marks that people put into a number. */
const FILLING = /[^\d+@\p{Lu}\p{Ll}\p{Lo}]/gu;
const NUMBER = /^(?:tel(?=[+\d]))?(?:(?:\+|00)?964)?(\d*)$/i;

/**
 * The digits of a typed or pasted number as they are dialled inside the country, as far as they go. Nothing for a text
 * that is no number, or for a number abroad: its last ten digits would be those of a stranger.
 */
export const localDigits = (text: string) => NUMBER.exec(withWesternDigits(text).replace(FILLING, ''))?.[1];

/** The ten digits by which the servers know a number, however people write it. Nothing when it is not complete. */
export const phoneNumberOf = (text: string) => /^0?(7\d{9})$/.exec(localDigits(text) ?? '')?.[1];

/** One text for all ways to write a number: its ten digits, or of any other number all that can be dialled. */
export const bareNumber = (text: string) =>
  phoneNumberOf(text) ?? withWesternDigits(text).replace(/[^\d+]/g, '');

const SPACE = '\u00a0';
const DASH = '\uff70';

/** Writes the digits in groups of the given sizes, the rest as the last group. */
const group = (digits: string, ...sizes: number[]) => {
  const groups = [];
  let start = 0;
  for (const size of sizes) {
    groups.push(digits.slice(start, start + size));
    start += size;
  }
  return [...groups, digits.slice(start)];
};

/** The digits as dialled inside the country, or nothing when their count is not that of a number. */
const dialled = (msisdn: string, lengths: number[]) => {
  const digits = String(msisdn).replace(/[^0-9]/g, '');
  if (!lengths.includes(digits.length)) return undefined;
  return digits.length === 11 ? digits : `0${digits}`;
};

// All three give the empty text for an empty number, and nothing for digits that are no number.

/** 077 01 - 234567, as a chosen number is confirmed. */
export const getFormattedMSISDN = (msisdn?: string | null) => {
  if (!msisdn) return '';
  const digits = dialled(msisdn, [10]);
  if (!digits) return undefined;
  const [first, second, rest] = group(digits, 3, 2);
  return [first, second, DASH, rest].join(SPACE);
};

/** 077 01 234 567 */
export const getFormattedMSISDNWithSpaceOnly = (msisdn?: string | null) => {
  if (!msisdn) return '';
  const digits = dialled(msisdn, [9, 10, 11]);
  return digits && group(digits, 3, 2, 3).join(SPACE);
};

/** 077 01 234567 */
export const getFormattedMSISDNWithSpaceOnlyV2 = (msisdn?: string | null) => {
  if (!msisdn) return '';
  const digits = dialled(msisdn, [9, 10, 11]);
  return digits && group(digits, 3, 2).join(SPACE);
};
