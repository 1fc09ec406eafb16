import { refuse } from '../answers';
import type { Person } from '../person';
import { gateway, get } from '../routes';

const mine = (id: string, me: Person) => id === me.externalID || refuse(403, 'the code of somebody else');

export const promotion = gateway('promotion', [
  get('/promotion/referral/code?userId={0}', ({ params: [id], me }) => {
    mine(id, me);
    return JSON.stringify(`TAZU${me.phoneNo.slice(-4)}`);
  }),
  get('/promotion/referral/details?userId={0}', ({ params: [id], me }) => {
    mine(id, me);
    return { creditEarn: 0, referralCode: `TAZU${me.phoneNo.slice(-4)}`, referredUsers: [] };
  }),
]);
