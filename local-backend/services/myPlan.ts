import { answer, refuse } from '../answers';
import { findPlan, MAIN_PLAN } from '../catalogue';
import { json, listOf, oneOf, optional, record, text } from '../fields';
import { daysFromNow, type Person } from '../people';
import { gateway, get, post } from '../routes';

const NEVER = '65535-12-31T23:59:59.999999Z';

const mine = (msisdn: string, me: Person) =>
  msisdn === me.phoneNo || refuse(403, 'the plan of somebody else');

const line = record({ CatalogItemId: text });
type Line = { CatalogItemId: string; Attr?: { CombinationId?: string } };

/** Takes the money and starts the plan, or says that there is too little. */
const buyPlan = (me: Person, lines: Line[]) => {
  const combinationId = lines.find(({ Attr }) => Attr?.CombinationId)?.Attr?.CombinationId;
  const bought = findPlan(combinationId ?? '');
  if (!bought) return refuse(400, 'no line names the plan');
  const months = bought.duration === '90' ? 3 : 1;
  const price = Number(bought.price) * months - (months > 1 ? (bought.longTermPlanDiscount ?? 0) : 0);
  if (me.balance < price) return { status: { [MAIN_PLAN]: 'FAIL' } };
  me.balance -= price;
  me.plan = {
    combinationId: bought.combinationId,
    status: 'active',
    boughtAt: new Date(),
    endsAt: daysFromNow(Number(bought.duration)),
    left: { data: 1, voice: 1, sms: 1 },
    ends: months > 1,
  };
  return { status: { [MAIN_PLAN]: 'SUCCESS' } };
};

const activateApps = (me: Person, lines: Line[]) => {
  const ids = lines.map(({ CatalogItemId }) => CatalogItemId);
  me.activeOffers = [...(me.activeOffers ?? []), ...ids];
  me.promotions = me.promotions.filter(promotion => promotion !== 'apps');
  return { status: Object.fromEntries(ids.map(id => [id, 'SUCCESS'])) };
};

export const myPlan = gateway('myplan', [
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

  post(
    '/my-plan/user/{0}',
    json({
      msisdn: text,
      planType: oneOf('PLAN', 'OFFER'),
      OfferRequestArray: listOf(line),
      userId: optional(text),
    }),
    ({ params: [msisdn], me, body: { planType, OfferRequestArray } }) => {
      mine(msisdn, me);
      return planType === 'PLAN' ? buyPlan(me, OfferRequestArray) : activateApps(me, OfferRequestArray);
    },
  ),

  get('/asset-exchange/eligibility/{0}', ({ params: [msisdn], me }) => {
    mine(msisdn, me);
    return { eligible: me.plan?.status === 'active' };
  }),

  get('/cug/status', ({ me: { friends } }) => ({
    active: friends.active,
    availableTokens: friends.availableTokens,
  })),
  get('/cug/members', ({ me: { friends } }) => ({ members: friends.members })),
]);

export const cachedMyPlan = gateway('myplan/cache', [
  get('/asset-exchange/parameters', () => ({
    featureEnabled: true,
    eligibleDaysBeforeExpiry: 5,
    lowDataThreshold: 0.5,
    lowVoiceThreshold: 10,
    conversionRateFromDataToVoice: 50,
    conversionRateFromVoiceToData: 0.02,
    maxDataExchange: 5,
    maxVoiceExchange: 250,
  })),
]);

/** The charging system itself. */
export const charging = gateway('matrixx', [
  get('/user/subscription/{0}', ({ params: [msisdn], me }) => {
    mine(msisdn, me);
    const status = { active: '1', barred: '2', closed: '3' }[me.line];
    return { result: '0', status, balanceArray: [], purchasedOfferArray: [] };
  }),
]);

export const vouchers = gateway('voucher', [
  get('/voucher/eligibility/{0}', ({ params: [msisdn], me }) => {
    mine(msisdn, me);
    return { isEligible: me.promotions.includes('rewards') };
  }),
]);

export const kyc = gateway('kyc', [
  get('/kyc/details?userId={0}', ({ params: [user], me }) => {
    if (user !== me.user) return refuse(403, 'the documents of somebody else');
    return me.kyc ?? answer(404, { status: 'NOT_FOUND' });
  }),
]);
