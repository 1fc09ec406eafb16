import { oneOf } from './fields';
import { memory } from './state';

export const journeyType = oneOf('JOIN_QELO', 'QELO_SIM', 'KIVO_MNP', 'KIVO_MNP_QELO_SIM');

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
