import { strings } from '@/i18n/locale';
import { showAlert } from '@/services/device/alert';
import { setToken } from '@/services/identity/tokens';
import { navigationRef } from '@/services/navigation';
import { dispatchAction } from '@/services/state/handle';
import { actionSignOut } from '@/services/state/signOut';
import { AppStorage } from '@/services/storage/AppStorage';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { placeFailedOrderWithCreditCard } from '../state/cardChain';
import { closeEarlierPayments, closePayment, keepInMind, readOpenPayments } from '../state/unconfirmed';
import { mayTopUp } from './earlierPayments';

jest.mock('@/services/device/alert', () => ({ showAlert: jest.fn() }));

type Reply = ReturnType<typeof servers.gateway>;

const REPORT = 'update/provider';
const [MINUTE, DAY] = [60_000, 86_400_000];
const card = { orderNumber: 'N-1', amount: 5000 };
const proof = { amount: 5000, msisdn: '7', orderId: 1, serviceType: 'WALLET', userId: 'user', token: 't' };
const wallet = { ...card, proof };
const order = (paidAmount?: number): Reply => [200, { finalPrice: 5000, paidAmount }];
const [taken, refused]: Reply[] = [
  [200, { status: 'success' }],
  [200, { status: 'failed' }],
];
const hanging: Reply = new Promise(() => {});

const ended = async <Result>(running: Promise<Result>) =>
  (await Promise.all([running, jest.advanceTimersByTimeAsync(5000)]))[0];

/** What the user is told when he pays, and what follows his answer. */
async function press(answer: 'wait' | 'pay_again' = 'wait') {
  const told: string[] = [];
  jest.mocked(showAlert).mockImplementation((_, message, buttons) => {
    const keys = ['payment_has_arrived', 'payment_still_open'] as const;
    told.push(keys.find(key => message === strings(key).replace('{0}', '5,000')) ?? message);
    (buttons.find(({ text }) => text === strings(answer)) ?? buttons[0]).onPress?.();
  });
  const pays = await ended(mayTopUp());
  return [...told, pays ? 'pays' : 'stays'].join(', ');
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(navigationRef, 'navigate').mockImplementation();
  setToken('token');
  AppStorage.setUserId('user');
  startStore(signedIn);
});
afterEach(() => jest.useRealTimers());

const [ARRIVED, ASKED] = ['payment_has_arrived, stays', 'payment_still_open, stays'];

test.each<[string, typeof card, later: number, Reply, stored: Reply, string, left: number]>([
  ['its order is paid', card, 0, undefined, order(5000), ARRIVED, 0],
  ['its order is unpaid just then', card, MINUTE, undefined, order(0), ASKED, 1],
  ['its order stays unpaid', card, 3 * MINUTE, undefined, order(0), 'pays', 0],
  ['its order names no paid amount', card, 3 * MINUTE, undefined, order(), 'pays', 0],
  ['the clock has been set back', card, -DAY, undefined, order(0), 'pays', 0],
  ['something else has paid a part of its order', card, DAY, undefined, order(4000), 'pays', 0],
  ['its order is unknown', card, DAY, undefined, [404], ASKED, 1],
  ['the service of the orders hangs', card, DAY, undefined, hanging, ASKED, 1],
  ['nobody could tell for a month', card, 31 * DAY, undefined, [404], 'pays', 0],
  ['the clock begins anew after a flat battery', wallet, -20_000 * DAY, [503], [503], ASKED, 1],
  ['its proof is taken', wallet, 0, taken, [500], ARRIVED, 0],
  ['its proof had been taken before', wallet, 0, refused, order(5000), ARRIVED, 0],
  ['its proof is refused', wallet, 0, refused, order(0), 'pays', 0],
  ['its proof is refused, and its order unknown', wallet, 0, refused, [500], ASKED, 1],
  ["a gateway's 404 refuses no proof", wallet, DAY, [404, { fault: { code: 404 } }], order(0), ASKED, 1],
  ['something else may have paid its order', wallet, DAY, [503], order(5000), ASKED, 1],
])('before the next payment an open one is looked after: %s', async (_, payment, ...row) => {
  const [later, confirmation, stored, wanted, left] = row;
  servers.gateway = ({ address }) => (address.includes(REPORT) ? confirmation : stored);
  await keepInMind(payment);
  jest.setSystemTime(Date.now() + later);
  AppStorage.setUserId('somebody else');
  expect(await press()).toBe('pays');
  await closeEarlierPayments();
  AppStorage.setUserId('user');
  expect(await press()).toBe(wanted);
  expect(await readOpenPayments()).toHaveLength(left);
});

test('whoever has paid again is asked no more, but the proof of a wallet outlives that and a sign-out', async () => {
  servers.gateway = () => [503];
  await keepInMind(wallet);
  await keepInMind(card);
  expect(await press('pay_again')).toBe('payment_still_open, pays');
  const next = await keepInMind({ ...card, orderNumber: 'N-2' });
  expect(await readOpenPayments()).toHaveLength(3);

  closePayment(next);
  dispatchAction(actionSignOut());
  expect(await readOpenPayments({ withPast: true })).toMatchObject([wallet]);
  expect(await press()).toBe('pays');
});

test('of two payments that have arrived the sum is told', async () => {
  servers.gateway = () => order(5000);
  await keepInMind(card);
  await keepInMind({ ...card, orderNumber: 'N-2' });
  expect(await press()).toBe('Your last payment of 10,000 IQD has arrived. Nothing was charged now., stays');
  expect(await readOpenPayments()).toEqual([]);
});

test('a payment that arrives while the user makes up his mind is not made again', async () => {
  let answer = (_order: Reply) => {};
  servers.gateway = () => new Promise(resolve => (answer = resolve as typeof answer));
  await keepInMind(card);
  jest.mocked(showAlert).mockImplementation(async (_, _message, buttons) => {
    answer(order(5000));
    await jest.advanceTimersByTimeAsync(0);
    buttons.at(-1)?.onPress?.();
  });
  expect(await ended(mayTopUp())).toBe(false);
});

test('that a payment has failed is reported until the next one begins', async () => {
  servers.gateway = () => [503];
  const reports = () => servers.calls.filter(({ address }) => address.includes(REPORT)).length;
  placeFailedOrderWithCreditCard(1, { msisdn: '7', userId: 'user' });
  await keepInMind(card);
  await press('wait');
  const before = reports();
  await jest.advanceTimersByTimeAsync(5000);
  expect(reports()).toBeGreaterThan(before);

  await press('pay_again');
  const last = reports();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(reports()).toBe(last);
});
