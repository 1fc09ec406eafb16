import { mine } from '../person';
import { gateway, get } from '../routes';

/** The charging system itself. */
export const charging = gateway('matrixx', [
  get('/user/subscription/{0}', ({ params: [msisdn], me }) => {
    mine(msisdn, me);
    const status = { active: '1', barred: '2', closed: '3' }[me.line];
    return { result: '0', status, balanceArray: [], purchasedOfferArray: [] };
  }),
]);
