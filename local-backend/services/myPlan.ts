import { purchases } from '../additions';
import { refuse } from '../answers';
import { anything, json, listOf, optional, record, text } from '../fields';
import { mine } from '../person';
import { gateway, post } from '../routes';

const order = json({
  msisdn: text,
  planType: text,
  OfferRequestArray: listOf(record({ CatalogItemId: anything })),
  userId: optional(text),
});

/** Whatever is bought from the balance is ordered at this one address. */
export const myPlan = gateway('myplan', [
  post('/my-plan/user/{0}', order, call => {
    mine(call.params[0], call.me);
    const { planType } = call.body;
    return Object.hasOwn(purchases, planType)
      ? purchases[planType](call)
      : refuse(400, `planType: nothing is sold as "${planType}"`);
  }),
]);
