import { mine } from '../person';
import { gateway, get } from '../routes';

export const rewardVouchers = gateway('voucher', [
  get('/voucher/eligibility/{0}', ({ params: [msisdn], me }) => {
    mine(msisdn, me);
    return { isEligible: me.promotions.includes('rewards') };
  }),
]);
