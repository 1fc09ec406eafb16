import { answer, refuse } from '../answers';
import { findPlan } from '../catalogue';
import { json, number, optional, text } from '../fields';
import { mine, type Person, trait } from '../person';
import { gateway, get, post } from '../routes';

const RULES = {
  featureEnabled: true,
  eligibleDaysBeforeExpiry: 5,
  lowDataThreshold: 0.5,
  lowVoiceThreshold: 10,
  conversionRateFromDataToVoice: 50,
  conversionRateFromVoiceToData: 0.02,
  maxDataExchange: 5,
  maxVoiceExchange: 250,
};

/** The GB and minutes given in this plan period. */
export const exchanged = trait(() => ({ data: 0, voice: 0, isRefused: false }));

const limitsOf = (person: Person) => ({
  data: Number((RULES.maxDataExchange - exchanged(person).data).toFixed(2)),
  voice: RULES.maxVoiceExchange - exchanged(person).voice,
});

const isEligible = ({ plan }: Person) =>
  plan?.status === 'active' && Number(findPlan(plan.combinationId)!.data) > 0;

const refusal = (error: string) => answer(400, { errorMap: { errors: [error] } });

const amount = optional(number);
const exchangeBody = json({
  msisdn: text,
  dataCharge: amount,
  voiceGrant: amount,
  voiceCharge: amount,
  dataGrant: amount,
});

export const exchange = gateway('myplan', [
  get('/asset-exchange/eligibility/{0}', ({ params: [msisdn], me }) => {
    mine(msisdn, me);
    return { eligible: isEligible(me) };
  }),

  get('/asset-exchange/{0}', ({ params: [msisdn], me }) => {
    mine(msisdn, me);
    const { data, voice } = limitsOf(me);
    return { stillExchangeableData: data, stillExchangeableVoice: voice };
  }),

  post('/asset-exchange', exchangeBody, ({ body, me }) => {
    mine(body.msisdn, me);
    const [from, to, charge, grant, rate] = body.dataCharge
      ? (['data', 'voice', body.dataCharge, body.voiceGrant, RULES.conversionRateFromDataToVoice] as const)
      : (['voice', 'data', body.voiceCharge, body.dataGrant, RULES.conversionRateFromVoiceToData] as const);
    if (!charge || !grant || Math.abs(grant - charge * rate) > 0.051) {
      return refuse(400, `${charge} is not worth ${grant}`);
    }
    if (!isEligible(me) || exchanged(me).isRefused) return refusal('EXCHANGE_FAILED');
    if (charge > limitsOf(me)[from]) return refusal('LIMIT_EXCEEDED');

    const { left, combinationId } = me.plan!;
    const total = (kind: 'data' | 'voice') => Number(findPlan(combinationId)![kind]);
    // The app rounds what is left to two decimals.
    if (charge > left[from] * total(from) + 0.005) return refusal('INSUFFICIENT_BALANCE');
    left[from] = Math.max(0, left[from] - charge / total(from));
    left[to] += grant / total(to);
    exchanged(me)[from] += charge;
    return body;
  }),
]);

export const exchangeRules = gateway('myplan/cache', [get('/asset-exchange/parameters', () => RULES)]);
