import {
  getAssets,
  getBalances,
  getBalancesAfter,
  getLabels,
  getMaxima,
  getTrade,
  isWorthwhile,
} from './trade';

const rates = { conversionRateFromDataToVoice: 50, conversionRateFromVoiceToData: 0.02 };
const plenty = { DATA: 12.5, VOICE: 3000 };

test.each([
  // GB and minutes left, of these still exchangeable, the maxima, the direction on opening
  [0.025, '9', [5, 250], [0.03, 0], 'DATA'],
  [0.02, '19.9', [5, 250], [0.02, 10], 'VOICE'],
  [5, '25', [1.5, 20], [1.5, 20], 'VOICE'],
  [5, undefined, [5, 250], [5, 0], 'DATA'],
  [5, '300', [], [0, 0], 'VOICE'],
])(
  'of %p GB and %p minutes, with limits %j, at most %j are given',
  (gigabytes, minutes, limits, [DATA, VOICE], opens) => {
    const balances = getBalances({
      data: { total: '15', consumed: gigabytes },
      voice: { total: 300, consumed: minutes },
    });
    const maxima = getMaxima(balances, {
      stillExchangeableData: limits[0],
      stillExchangeableVoice: limits[1],
    });
    expect(maxima).toEqual({ DATA, VOICE });
    expect(getTrade({ direction: 'VOICE', amount: 0 }, maxima, rates).exchangeType).toBe(opens);
  },
);

test.each([
  ['DATA', 0.25, '0.25GB', '13Mins voice call', { dataCharge: 0.25, voiceGrant: 12.5 }, '12.25GB & 3013Mins'],
  [
    'DATA',
    0.9999999999999999,
    '1GB',
    '50Mins voice call',
    { dataCharge: 1, voiceGrant: 50 },
    '11.50GB & 3050Mins',
  ],
  ['DATA', 1.5, '1.50GB', '75Mins voice call', { dataCharge: 1.5, voiceGrant: 75 }, '11GB & 3075Mins'],
  ['VOICE', 48, '48Mins', '1.0GB data', { voiceCharge: 48, dataGrant: 1 }, '13.46GB & 2952Mins'],
  ['VOICE', 1000, '1,000Mins', '20GB data', { voiceCharge: 1000, dataGrant: 20 }, '32.50GB & 2000Mins'],
] as const)('%s %p is labelled %p and %p', (direction, amount, given, received, body, after) => {
  const trade = getTrade({ direction, amount }, plenty, rates);
  expect(getLabels(trade)).toMatchObject({ given, received });
  expect([getAssets(trade), getBalancesAfter(trade, plenty)]).toEqual([body, after]);
});

test('nothing is given for a grant of 0, and no balance falls below 0', () => {
  const poorRate = { conversionRateFromVoiceToData: 0.004 };
  const worth = (amount: number) => isWorthwhile(getTrade({ direction: 'VOICE', amount }, plenty, poorRate));
  expect([worth(10), worth(20)]).toEqual([false, true]);

  const all = getTrade({ direction: 'DATA', amount: 0.03 }, { DATA: 0.03, VOICE: 0 }, rates);
  expect(getBalancesAfter(all, { DATA: 0.025, VOICE: 0 })).toBe('0GB & 2Mins');
});
