import { mine } from '../person';
import { planning } from '../planning';
import { gateway, get } from '../routes';

export const charging = gateway('matrixx', [
  get('/user/subscription/{0}', ({ params: [msisdn], me }) => {
    mine(msisdn, me);
    const status = { active: '1', barred: '2', closed: '3' }[me.line];
    const { discount } = planning(me);
    const purchasedOfferArray = discount
      ? [{ status: 'active', catalogItemExternalId: `${discount}_Discount_Plan` }]
      : [];
    return { result: '0', status, balanceArray: [], purchasedOfferArray };
  }),
]);
