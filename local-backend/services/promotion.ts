import { answer, refuse } from '../answers';
import { hints } from '../hints';
import { type Person, mine, trait } from '../person';
import { gateway, get, put } from '../routes';

type Referral = { msisdn: string; userid: string; createdOn: string; firstName?: string; image?: string };

export const rewards = trait(() => ({ referrals: [] as Referral[], usedCoupons: new Set<string>() }));

const CREDIT_FOR_A_FRIEND = 4000;

const codeOf = (id: string, me: Person) =>
  id === me.externalID ? `TAZU${me.phoneNo.slice(-4)}` : refuse(403, 'the code of somebody else');

/** Minutes, megabytes and IQD. Each subscriber may use a code once. */
const coupons = new Map<string, { addVoice?: number; addData?: number; addCredit?: number }>([
  ['TALK30', { addVoice: 30 }],
  ['SURF512', { addData: 512 }],
  ['GIFT2000', { addCredit: 2000 }],
  ['EID+ALL', { addVoice: 60, addData: 1536, addCredit: 5000 }],
]);

const addBooster = ({ boosters }: Person, kind: 'voice' | 'data', amount: number) => {
  const { total = 0, left = 0 } = boosters[kind] ?? {};
  boosters[kind] = { total: total + amount, left: left + amount };
};

export const promotion = gateway('promotion', [
  get('/promotion/referral/code?userId={0}', ({ params: [id], me }) => JSON.stringify(codeOf(id, me))),
  get('/promotion/referral/details?userId={0}', ({ params: [id], me }) => ({
    creditEarn: rewards(me).referrals.length * CREDIT_FOR_A_FRIEND,
    referralCode: codeOf(id, me),
    referredUsers: rewards(me).referrals,
  })),

  put('/promotion/coupon/redeem?userId={0}&code={1}', ({ params: [id, code], me, state }) => {
    mine(id, me);
    const grant = coupons.get(code);
    const { usedCoupons } = rewards(me);
    if (!grant || usedCoupons.has(code)) return answer(400, { message: 'COUPON_NOT_VALID' });
    usedCoupons.add(code);
    if (grant.addVoice) addBooster(me, 'voice', grant.addVoice);
    if (grant.addData) addBooster(me, 'data', grant.addData);
    if (grant.addCredit) state.book.credit(me, grant.addCredit, 'COUPON');
    const commands = Object.fromEntries(Object.entries(grant).map(([name, amount]) => [name, { amount }]));
    return { couponDetails: { promotion: { action: { name: 'Gift', commands } } } };
  }),
]);

export const couponHints = hints('Promo codes in the settings', [
  ['TALK30', '30 minutes'],
  ['SURF512', '0.5 GB'],
  ['GIFT2000', '2,000 IQD'],
  ['EID+ALL', 'minutes, data and credit'],
]);
