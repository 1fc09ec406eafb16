import { purchases } from '../additions';
import { refuse } from '../answers';
import { findPlan, MAIN_PLAN } from '../catalogue';
import { daysFromNow, freshPlan, mine } from '../person';
import { gateway, get } from '../routes';

const NEVER = '65535-12-31T23:59:59.999999Z';

// Takes the money and starts the plan, or says that there is too little.
purchases.PLAN = ({ state, me, body }) => {
  const combinationId = body.OfferRequestArray.find(({ Attr }) => Attr?.CombinationId)?.Attr?.CombinationId;
  const bought = findPlan(combinationId ?? '');
  if (!bought) return refuse(400, 'no line names the plan');
  const months = bought.duration === '90' ? 3 : 1;
  const amount = Number(bought.price) * months - (months > 1 ? (bought.longTermPlanDiscount ?? 0) : 0);
  if (!state.book.buy(me, { type: 'PLAN', amount, details: body }))
    return { status: { [MAIN_PLAN]: 'FAIL' } };
  me.plan = freshPlan(bought);
  return { status: { [MAIN_PLAN]: 'SUCCESS' } };
};

export const endedPlans = gateway('myplan', [
  get('/my-plan/user/{0}/inactive?planType={1}', ({ params: [msisdn], me }) => {
    mine(msisdn, me);
    return me.endedPlans.map(({ combinationId, renewed }) => ({
      planType: 'PLAN',
      productRef: MAIN_PLAN,
      planRef: combinationId,
      planDetail: { planRefType: findPlan(combinationId)?.duration === '90' ? 'LongTerm' : 'Monthly' },
      endTime: renewed ? NEVER : daysFromNow(-2).toISOString(),
    }));
  }),
]);
