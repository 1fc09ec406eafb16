import { memory } from './state';

/** Somebody who holds a number but has no account yet. */
export type Newcomer = {
  userId: string;
  /** Proves that a request comes from the phone that chose the number. */
  userContextHash: string;
  msisdn: string;
  registrationId: string;
  language: string;
  city?: string;
  journeyType?: string;
};

/** By user id. */
export const newcomers = memory(() => new Map<string, Newcomer>());
