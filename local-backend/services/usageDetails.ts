import { usageAnswer } from '../additions';
import { answer, refuse } from '../answers';
import { bundleOffers, findPlan, MAIN_PLAN, megabytesOf } from '../catalogue';
import { daysFromNow, type Addon, type Allowance, type Person, type Plan } from '../person';
import { expiryOf } from '../planning';
import { gateway, get } from '../routes';
import { subscriberOf } from '../transfers';

/** "Jan 05 2024" */
const inWords = (date: Date) => {
  const [, month, day, year] = date.toDateString().split(' ');
  return `${month} ${day} ${year}`;
};

const allowanceLines = ({ data, voice, sms }: { data?: Allowance; voice?: Allowance; sms?: Allowance }) =>
  [
    { className: 'Data - Generic', quantityUnit: 'mbytes', amount: data },
    { className: 'Voice', quantityUnit: 'minutes', amount: voice },
    { className: 'Text', quantityUnit: 'none', amount: sms },
  ].flatMap(({ amount, ...line }) =>
    amount ? { ...line, total: String(amount.total), consumed: String(amount.left), status: 'active' } : [],
  );

const planLines = ({ combinationId, left }: Plan) => {
  const { data, voice, sms } = findPlan(combinationId)!;
  const amount = (total: number, share: number) => ({ total, left: Math.round(total * share * 100) / 100 });
  return allowanceLines({
    data: amount(megabytesOf(data), left.data),
    voice: amount(Number(voice), left.voice),
    sms: amount(Number(sms), left.sms),
  }).map(line => ({
    ...line,
    parentName: 'BYOB',
    parentCatalogItemId: MAIN_PLAN,
    parentResourceId: 'plan',
  }));
};

const addonLines = ({ item, endsAt, ...allowances }: Addon, index: number) => {
  const lines = allowanceLines(allowances);
  const expiry = endsAt ?? daysFromNow(30);
  return (lines.length ? lines : [{ quantityUnit: 'none', status: 'active' }]).map(line => ({
    ...line,
    parentName: 'ADD_ON',
    parentCatalogItemId: item,
    parentResourceId: `addon-${index}`,
    endTime: endsAt?.toISOString(),
    expiryDate: expiry.toISOString(),
    transformedStartDate: inWords(new Date(expiry.getTime() - 30 * 24 * 60 * 60 * 1000)),
    transformedExpiryDate: inWords(expiry),
  }));
};

const BOOSTER_NAMES: Record<string, string> = {
  'Data - Generic': 'Booster Local Data',
  Voice: 'Local Voice Asset',
  Text: 'Local Text Asset',
};

const boosterLines = (boosters: Person['boosters']) =>
  allowanceLines(boosters).map(line => ({
    ...line,
    parentName: BOOSTER_NAMES[line.className],
    parentCatalogItemId: 'gift',
  }));

/** Who is not offered any apps has chosen as many as the plan allows. */
const activeOffersOf = ({ activeOffers, promotions, plan }: Person) => {
  if (activeOffers || promotions.includes('apps') || !plan) return activeOffers ?? [];
  return findPlan(plan.combinationId)!.offers.flatMap(({ groupId, maxOfferAllowed }) =>
    bundleOffers[groupId as keyof typeof bundleOffers].offers
      .slice(0, maxOfferAllowed)
      .map(({ catalogItemId }) => catalogItemId),
  );
};

const usageOf = (person: Person) => {
  const { plan, balance, bonus } = person;
  const money = { availableAmount: String(balance), prepaidBonusAmount: String(bonus) };
  if (!plan) return { ...money, status: 'inactive', plan: { planDetails: boosterLines(person.boosters) } };

  const monthEnd = new Date(expiryOf(plan));
  return {
    ...money,
    status: plan.status,
    combinationId: plan.combinationId,
    purchaseTime: plan.boughtAt.toISOString(),
    expiryDate: monthEnd.toISOString(),
    byobEndTime: plan.ends ? plan.endsAt.toISOString() : undefined,
    transformedExpiryDate: inWords(monthEnd),
    renewalDate: inWords(monthEnd),
    isManageNextMonth: false,
    plan: {
      planDetails: [
        ...planLines(plan),
        ...boosterLines(person.boosters),
        ...person.addons.flatMap(addonLines),
        ...activeOffersOf(person).map(parentCatalogItemId => ({
          parentName: 'OFFER',
          status: 'active',
          parentCatalogItemId,
        })),
      ],
    },
  };
};

export const usageDetails = gateway('usagedetails', [
  // Answers about any subscriber: that is how a transfer learns whether its receiver is one.
  get('/usagedetails/{0}?type=ALL', ({ params: [msisdn], me, state }) => {
    if (!/^\d{10}$/.test(msisdn)) refuse(400, `"${msisdn}" is no number of ten digits`);
    const person = msisdn === me.phoneNo ? me : subscriberOf(state, msisdn);
    if (!person) return answer(400, { status: 'SUBSCRIBER_NOT_FOUND' });
    return usageAnswer.complete({ msisdn, ...usageOf(person) }, person, state);
  }),
]);
