import type { Cart } from '@/features/checkout/state/cart';
import { firstCart, nextScreen, totalOf, wasReserved, type Wish } from './firstCart';

const plan = { combinationId: '2', data: '10', voice: '300', sms: '50', price: '15000', duration: '30' };
const number = { msisdnId: '7', msisdnNumber: '7812345678', category: '3', price: '25000 IQD' };
const moved = { msisdnId: '', msisdnNumber: '7512345678', category: '1', price: '0' };
const names = { enName: 'Pendra', arName: '', kuName: '' };
const addOn = {
  ...names,
  externalId: 'PENDRA_ADDON',
  offerDisplay: true,
  catalogItemId: '630',
  price: '5000',
};
const storeSim = { productType: 'SIM', productId: 'store', finalPrice: 1000 };

const read = {
  cartId: 12,
  promoCode: 'FRIEND',
  couponCode: 'SUMMER',
  discount: 5,
  items: ['PLAN', 'SIM', 'TOP_UP', 'ADD_ON', 'MSISDN'].map(productType => ({
    productType,
    productId: 'old',
  })),
};

const cart = (wish: Partial<Wish>, journeyType = 'JOIN_QELO', heldCart: Cart | null = null) =>
  firstCart(
    { number, plan, ...wish },
    { journeyType, userId: 'user-1', heldCart, storeSim: journeyType.endsWith('SIM') ? storeSim : undefined },
  );

test.each([
  ['JOIN_QELO', null, 'PLAN 2, MSISDN 7, ADD_ON 630'],
  ['KIVO_MNP', null, 'PLAN 2, MSISDN 0, ADD_ON 630'],
  ['QELO_SIM', null, 'PLAN 2, MSISDN 7, SIM store, ADD_ON 630'],
  ['KIVO_MNP_QELO_SIM', null, 'PLAN 2, MSISDN 0, SIM store, ADD_ON 630'],
  ['JOIN_QELO', read, 'SIM old, TOP_UP old, PLAN 2, MSISDN 7, ADD_ON 630'],
  ['KIVO_MNP', read, 'SIM old, TOP_UP old, PLAN 2, MSISDN 0, ADD_ON 630'],
  ['QELO_SIM', read, 'TOP_UP old, PLAN 2, MSISDN 7, ADD_ON 630, SIM store'],
  ['KIVO_MNP_QELO_SIM', read, 'TOP_UP old, PLAN 2, MSISDN 0, ADD_ON 630, SIM store'],
])('the cart of %s (%#)', (journeyType, heldCart, lines) => {
  const sent = cart(
    { addOn, number: journeyType.startsWith('KIVO') ? moved : number },
    journeyType,
    heldCart,
  );
  expect(sent.items!.map(line => `${line.productType} ${line.productId}`).join(', ')).toBe(lines);
  expect(sent).toMatchObject({ userId: 'user-1', promoCode: '', couponCode: '', discount: 0, version: 2 });
  expect(sent).toMatchObject(heldCart ? { cartId: 12 } : { cartStatus: 'ACTIVE', totalPayable: 0 });
});

const threeMonths = { ...plan, duration: '90', isLongTermPlan: true, longTermPlanDiscount: 5000 };

test.each<[string, Partial<Wish>, unknown[], string]>([
  ['a priced number and the add-on', { addOn }, [15000, '25000', 5000], 'MONTHLY'],
  ['a price without its currency', { number: { ...number, price: '25000' } }, [15000, '25000'], 'MONTHLY'],
  ['a free number, whatever it says', { number: { ...number, category: '1' } }, [15000, '0'], 'MONTHLY'],
  ['a number without a price', { number: { ...number, price: undefined } }, [15000, '0'], 'MONTHLY'],
  ['three months', { plan: threeMonths }, [40000, '25000'], 'LONGTERM'],
  ['a week', { plan: { ...plan, duration: '7', price: 3000 } }, [3000, '25000'], 'WEEKLY'],
])('the total that shows is that of the cart: %s', (_, wish, prices, planCategory) => {
  const items = cart(wish).items!;
  expect(items.map(line => line.finalPrice)).toEqual(prices);
  expect(items[0].productDetail).toMatchObject({ planCategory, isLongTermPlan: planCategory === 'LONGTERM' });
  expect(totalOf({ number, plan, ...wish })).toBe(
    prices.reduce((sum: number, price) => sum + Number(price), 0),
  );
});

const own = { userDetails: { phoneNo: number.msisdnNumber }, journeyType: 'JOIN_QELO' } as const;

test.each<[string, Partial<Parameters<typeof wasReserved>[1]>, boolean]>([
  ['the one reserved last', { lastReserved: number }, true],
  ['that of the session', { session: own }, true],
  ['another one', { lastReserved: moved }, false],
  ['without a user', { lastReserved: number, userId: ' ' }, false],
  ['while the journey is switched', { lastReserved: number, isSwitching: true }, false],
  ['after a move that failed', { session: { ...own, orderType: 'KIVO_MNP' } }, false],
  ['that of a session that moves it', { session: { ...own, journeyType: 'KIVO_MNP' } }, false],
])('is a number only checked, not reserved anew? %s', (_, known, isChecked) => {
  expect(
    wasReserved(number.msisdnNumber, { userId: 'user-1', isSwitching: false, session: null, ...known }),
  ).toBe(isChecked);
});

test.each([
  ['JOIN_QELO', 'ACCOUNT_CREATION_MAIN', 'DELIVERY_SELECT'],
  ['KIVO_MNP', 'ACCOUNT_CREATION', 'DELIVERY_SELECT'],
  ['QELO_SIM', 'ACCOUNT_CREATION_MAIN', 'CHECKOUT_SUMMARY'],
  ['KIVO_MNP_QELO_SIM', 'ACCOUNT_CREATION', 'CHECKOUT_SUMMARY'],
])('%s goes on to %s, and with an account to %s', (journeyType, withoutAccount, withAccount) => {
  expect(nextScreen(journeyType, { hasAccount: false, hasDelivery: true })).toBe(withoutAccount);
  expect(nextScreen(journeyType, { hasAccount: true, hasDelivery: false })).toBe(withAccount);
  expect(nextScreen(journeyType, { hasAccount: true, hasDelivery: true })).toBe('CHECKOUT_SUMMARY');
});
