import { mine } from '../person';
import { gateway, get } from '../routes';

export const exchange = gateway('myplan', [
  get('/asset-exchange/eligibility/{0}', ({ params: [msisdn], me }) => {
    mine(msisdn, me);
    return { eligible: me.plan?.status === 'active' };
  }),
]);

export const exchangeRules = gateway('myplan/cache', [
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
