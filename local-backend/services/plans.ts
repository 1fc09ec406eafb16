import { accountAnswer, type Purchase, purchases, usageAnswer } from '../additions';
import { refuse } from '../answers';
import { findPlan, MAIN_PLAN } from '../catalogue';
import { anything, flag, json, listOf, oneOf, optional, record, text } from '../fields';
import { addToHistory } from '../history';
import { daysFromNow, freshPlan, mine, type Person } from '../person';
import { expiryOf, planning, verdict } from '../planning';
import { type Call, gateway, get, put } from '../routes';

const NEVER = '65535-12-31T23:59:59.999999Z';
const [NEXT_MONTH, FEE, DOWNGRADE] = ['513', '547', 489];
const RESOURCE = oneOf('plan');

type Order = Call<Purchase>;
type Fields = Parameters<typeof record>[0];
type Combination = NonNullable<ReturnType<typeof findPlan>>;

const isLongTerm = ({ duration }: Combination) => duration === '90';

const priceOf = (plan: Combination) =>
  isLongTerm(plan) ? Number(plan.price) * 3 - (plan.longTermPlanDiscount ?? 0) : Number(plan.price);

/** The plan that an order names, if that is sold. */
const orderedPlan = ({ OfferRequestArray }: Purchase) => {
  const plan = findPlan(OfferRequestArray.find(({ Attr }) => Attr?.CombinationId)?.Attr.CombinationId);
  return plan?.display === '1' ? plan : refuse(400, 'no line names a plan that is sold');
};

const planInForce = ({ plan }: Person) =>
  plan?.status === 'active' ? plan : refuse(409, 'there is no active plan');

/** These lines and no others, in this order. */
const checkLines = ({ OfferRequestArray }: Purchase, lines: ReturnType<typeof record>[]) => {
  oneOf(lines.length)(OfferRequestArray.length, 'the number of lines');
  lines.forEach((check, index) => check(OfferRequestArray[index], `line ${index}`));
};

const feeLines = (plan: Combination, fee: number) =>
  isLongTerm(plan) ? [record({ CatalogItemId: oneOf(FEE), Attr: record({ ServiceFee: oneOf(fee) }) })] : [];

const planLine = (item: string | number, fields: Fields) =>
  record({ planType: oneOf('PLAN'), CatalogItemId: oneOf(item), ...fields });

const category = (plan: Combination) => oneOf(isLongTerm(plan) ? 'LongTerm' : 'Monthly');

const pay = ({ state, me, body }: Order, amount: number) => {
  if (!state.book.buy(me, { type: 'PLAN', amount, details: body })) return false;
  addToHistory(me, 'planEvents', { catalogId: MAIN_PLAN, planName: 'BYOB', amount });
  return true;
};

const buyNow = (order: Order) => {
  const { me, body } = order;
  const plan = orderedPlan(body);
  const amount = Math.round(priceOf(plan) * (100 - planning(me).discount)) / 100;
  const end: Fields = isLongTerm(plan)
    ? { EndTimeRelativeOffset: oneOf('90'), EndTimeRelativeOffsetUnit: oneOf('2') }
    : { endTime: optional(text) };
  record({ executeMode: oneOf(0), autoRenew: oneOf(false), oldPlanIds: listOf(oneOf(MAIN_PLAN)) })(
    body,
    'body',
  );
  checkLines(body, [
    ...feeLines(plan, amount),
    planLine(MAIN_PLAN, { ...end, Attr: record({ addlInfo1: category(plan) }) }),
  ]);

  if (!pay(order, amount)) return verdict(MAIN_PLAN, false);
  me.plan = { ...freshPlan(plan), ends: body.OfferRequestArray.at(-1)!.endTime !== NEVER };
  return verdict(MAIN_PLAN, true);
};

const setRenewal = ({ me, body }: Order) => {
  const plan = planInForce(me);
  checkLines(body, [planLine(MAIN_PLAN, { resourceId: RESOURCE, endTime: oneOf(NEVER, expiryOf(plan)) })]);
  plan.ends = body.OfferRequestArray[0].endTime !== NEVER;
  return verdict(MAIN_PLAN, true);
};

purchases.PLAN = order => (order.body.autoRenew === true ? setRenewal(order) : buyNow(order));

const changeNextMonth = (order: Order) => {
  const { me, body } = order;
  const [current, plan] = [planInForce(me), orderedPlan(body)];
  const Attr = record({ CombinationIdOld: oneOf(current.combinationId), addlInfo1: category(plan) });
  checkLines(body, [
    planLine(NEXT_MONTH, { resourceId: RESOURCE, endTime: oneOf(expiryOf(current)), Attr }),
    ...feeLines(plan, priceOf(plan)),
  ]);

  if (isLongTerm(plan) && !pay(order, priceOf(plan))) return verdict(NEXT_MONTH, false);
  planning(me).nextMonth = plan.combinationId;
  return verdict(NEXT_MONTH, true);
};

/** The share that is left of a smaller allowance, when what was used stays used. */
const leftOf = (smaller: string, larger: string, left: number) =>
  Number(larger) < 0 ? left : 1 - (Number(larger) * (1 - left)) / Number(smaller);

const downgrade = ({ state, me, body }: Order) => {
  const [current, plan] = [planInForce(me), orderedPlan(body)];
  const old = findPlan(current.combinationId)!;
  oneOf('0')(body.executeMode, 'executeMode');
  const line = (action: string) =>
    planLine(DOWNGRADE, {
      resourceId: RESOURCE,
      Attr: record({
        CombinationId: oneOf(plan.combinationId),
        CombinationIdOld: oneOf(old.combinationId),
        ServiceAction: oneOf(action),
      }),
    });
  checkLines(body, [line('Credit'), line('Debit')]);

  const amountCredited = priceOf(old) - priceOf(plan);
  const data = leftOf(plan.data, old.data, current.left.data);
  const voice = leftOf(plan.voice, old.voice, current.left.voice);
  if (Math.min(amountCredited, data, voice) < 0) return verdict(DOWNGRADE, false);
  Object.assign(current, { combinationId: plan.combinationId, left: { ...current.left, data, voice } });
  state.book.credit(me, amountCredited, 'DOWNGRADE');
  addToHistory(me, 'downgradePlanList', { amountCredited });
  return verdict(DOWNGRADE, true);
};

usageAnswer.add(person => {
  const next = person.plan && findPlan(planning(person).nextMonth);
  if (!next) return {};
  return {
    isManageNextMonth: true,
    combinationId: next.combinationId,
    combinationIdOld: person.plan?.combinationId,
    addlInfo1: isLongTerm(next) ? 'LongTerm' : 'Monthly',
  };
});

accountAnswer.add(person => ({ autoRenewal: planning(person).usesSavedCard }));

const change = json({
  msisdn: text,
  planType: oneOf('PLAN'),
  planAction: oneOf('CHANGE_NEXT_MONTH', 'DOWNGRADE'),
  isManageNextMonth: flag,
  OfferRequestArray: listOf(record({ CatalogItemId: anything })),
});

export const plans = gateway('myplan', [
  put('/my-plan/user/{0}', change, order => {
    const { params, me, body } = order;
    [params[0], body.msisdn].forEach(id => mine(id, me));
    return body.planAction === 'DOWNGRADE' ? downgrade(order) : changeNextMonth(order);
  }),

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

export const renewalByCard = gateway('user', [
  put('/users/auto-renewal?user={0}&enabled={1}', ({ params: [id, enabled], me }) => {
    oneOf(me.externalID)(id, 'user');
    planning(me).usesSavedCard = oneOf('true', 'false')(enabled, 'enabled') === 'true';
    return {};
  }),
]);
