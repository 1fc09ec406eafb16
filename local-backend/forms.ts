import { AsyncLocalStorage } from 'node:async_hooks';

/**
 * The operator's services may write an answer in another form: what is null is left out, numbers are texts, and texts that
 * are numbers are numbers. The app has to understand it as well as the usual one.
 */
export type Form = 'usual' | 'loose';

const formAtHand = new AsyncLocalStorage<Form>();

/** Answers a call in this form. */
export const inForm = <Answered>(form: Form, answer: () => Answered) => formAtHand.run(form, answer);
export const isLoose = () => formAtHand.getStore() === 'loose';

/**
 * Fields in which another form would say something else, each behind a field by which their record is known. They always
 * keep their own, and so do phone numbers.
 */
const FIXED: Record<string, string[]> = {
  // "-1" GB is unlimited, and -1 is not. Only "1" is shown.
  combinationId: ['data', 'display', 'suggested'],
  // Where the plans for sale are: under "480", "2", and their days.
  cycleOffsetType: ['catalogItemId', 'cycleOffsetType', 'cyclePeriodInterval'],
  // The line is locked by "0" with "2" or "3".
  balanceArray: ['result', 'status'],
  templateId: ['templateId'],
  // Only 0 is a success.
  Result: ['Result'],
  _resultCode: ['_resultCode'],
  // "0" is a limit that is used up, and 0 is none.
  monthlyAvailableAmount: ['monthlyAvailableAmount'],
  // The identity server and the card gateway have formats of their own.
  access_token: ['expires_in', 'refresh_expires_in'],
  apiVersion: ['apiVersion'],
};

/** Where null says something else than nothing: no courier yet, and no friends. */
const NULLS = ['vendorAddressId', 'merchantOrderId', 'members'];

const isFixed = (record: object, field: string) =>
  Object.entries(FIXED).some(([mark, fields]) => mark in record && fields.includes(field));

const PHONE_NUMBER = /^7\d{9}$/;

/** A text that is written like its number: "7", but neither "07" nor "7.50". */
const isNumeric = (text: string) => text !== '' && isFinite(Number(text)) && String(Number(text)) === text;

export const swapped = (value: unknown) => {
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' && isNumeric(value) && !PHONE_NUMBER.test(value) ? Number(value) : value;
};

/** The plans of a product stand in a text of their own. */
const isList = (value: unknown): value is string => typeof value === 'string' && value.startsWith('[{');

/** An answer's body as JSON. */
export const written = (body: unknown): string =>
  JSON.stringify(body, function loose(this: object, field, value) {
    if (!isLoose() || isFixed(this, field)) return value;
    if (isList(value)) return written(JSON.parse(value));
    // A list keeps its places.
    return value === null && field && !NULLS.includes(field) ? undefined : swapped(value);
  });

/**
 * The form that a journey meets: always the same one, so that about half of all journeys meet each. ANSWERS=<form> takes
 * that one for all.
 */
export const formFor = (journey: string, wanted = process.env.ANSWERS): Form => {
  if (wanted === 'usual' || wanted === 'loose') return wanted;
  if (wanted) throw new Error(`ANSWERS is "usual" or "loose", not "${wanted}"`);
  const letters = [...journey].reduce((sum, letter) => sum + letter.charCodeAt(0), 0);
  return letters % 2 ? 'loose' : 'usual';
};
