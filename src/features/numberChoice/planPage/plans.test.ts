import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import {
  choicesOf,
  getDataCombinationByVoice,
  getVoiceCombinationByData,
} from '@/features/catalogue/state/planChoices';
import { cartWith } from '../state/planCart';

const plan = (combinationId: string, data: string, voice: string, price = '10000'): PlanCombination => ({
  combinationId,
  data,
  voice,
  sms: '50',
  price,
  suggested: '1',
  display: '1',
});

const choices = choicesOf([
  plan('1', '10', '300'),
  plan('2', '-1', '300', '9000'),
  plan('3', '2', '100'),
  plan('4', '5', '100'),
  plan('5', '5', '300'),
]);

test('values rise, and unlimited data comes last', () => {
  expect(choices).toMatchObject({ data: ['2', '5', '10', '-1'], voice: ['100', '300'] });
  expect(choices.suggested[0].combinationId).toBe('2');
  expect(choicesOf([plan('1', '5', '1'), plan('2', '-2', '1')]).data).toEqual(['-2', '5']);
});

test('a picker takes the other one to the next value that is sold with it', () => {
  const moves: [data: number, voice: number, byData: number, byVoice: number][] = [
    // At 2 GB only 100 minutes are sold: the search for minutes goes on from the first after the last.
    [0, 1, 0, 1],
    [1, 1, 1, 1],
    [3, 0, 1, 0],
  ];
  for (const [data, voice, byData, byVoice] of moves) {
    expect(getVoiceCombinationByData(choices, data, voice)).toEqual({ data, voice: byData });
    expect(getDataCombinationByVoice(choices, data, voice)).toEqual({ data: byVoice, voice });
  }
});

const gold = { msisdnId: '7', msisdnNumber: '7812345678', category: 4, price: '250000 IQD' };
const choice = {
  plan: plan('5', '5', '300', '15000'),
  number: gold,
  journeyType: 'JOIN_QELO',
  userId: 'user-1',
  heldCart: null,
} as const;

const lines = (changes: object) =>
  cartWith({ ...choice, ...changes }).items!.map(({ productType, productId, finalPrice }) => [
    productType,
    productId,
    finalPrice,
  ]);

test.each([
  ['its own price', {}, ['7', '250000']],
  ['the price that the page was given', { msisdnPrice: '1000 IQD' }, ['7', '1000']],
  ['nothing when it is free', { number: { ...gold, category: 1 }, msisdnPrice: '1000 IQD' }, ['7', '0']],
  ['nothing when it comes from Kivo', { journeyType: 'KIVO_MNP', portedNumber: { msisdnId: '8' } }, [8, 0]],
])('a number costs %s', (_, changes, line) => {
  expect(lines(changes)).toEqual([
    ['PLAN', '5', '15000'],
    ['MSISDN', ...line],
  ]);
});

const addOn = (productId: string, addOnsTypes: string) => ({
  productType: 'ADD_ON',
  productId,
  productDetail: { addOnsTypes },
});

test('a cart keeps its add-ons; unlimited data makes those for data at home superfluous', () => {
  const items = [
    { productType: 'PLAN', productId: '1' },
    addOn('data', 'Data add-on'),
    addOn('roaming', 'Roam add-on'),
    { productType: 'MSISDN', productId: '2' },
  ];
  const heldCart = { items, discount: 5, couponCode: 'SUMMER', cartId: 12 };
  const kept = (changes: object) =>
    lines({ heldCart, ...changes }).flatMap(([type, id]) => (type === 'ADD_ON' ? [id] : []));
  expect(kept({})).toEqual(['data', 'roaming']);
  expect(kept({ plan: plan('2', '-1', '300') })).toEqual(['roaming']);
  expect(cartWith({ ...choice, heldCart })).toMatchObject({ cartId: 12, discount: 5, couponCode: '' });
  expect(cartWith({ ...choice, heldCart: { ...heldCart, items: [] } })).not.toHaveProperty('cartId');
});
