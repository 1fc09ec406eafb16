import { trait } from './person';
import type { State } from './state';

export type Transfer = { targetMsisdn: string; eventTime: string };

/** What somebody has given away. */
export const transfers = trait(() => ({
  /** In this plan cycle: IQD and MB. */
  creditSent: 0,
  dataSent: 0,
  /** The newest first. */
  credit: [] as Transfer[],
  data: [] as Transfer[],
  canReceive: true,
  /** The credit gift that waits for its code. */
  announced: undefined as { target: string; amount: number } | undefined,
}));

/** Who has an active line with this number. */
export const subscriberOf = (state: State, msisdn: string) =>
  state.people.find(({ phoneNo, registration }) => phoneNo === msisdn && registration === 'ACTIVATED');
