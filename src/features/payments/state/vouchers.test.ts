import { setToken } from '@/services/identity/tokens';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { voucherRefusalOf } from './queryAnswer';
import { redeemVouchers } from './vouchers';

type Reply = ReturnType<typeof servers.gateway>;

const taken: Reply = [200, { result: '0' }];
const refused: Reply = [200, { result: 6 }];
const expired: Reply = [400, { message: 'COUPON_NOT_VALID' }];
const stillGood: Reply = [200, { result: 0, CardStatus: 'Activated' }];
const lost = undefined;

beforeEach(() => {
  jest.useFakeTimers();
  setToken('token');
  servers.calls.length = 0;
  startStore(signedIn);
});
afterEach(() => jest.useRealTimers());

test.each<[string, Reply[], string]>([
  ['all are taken', [taken, [200, { result: 0 }], taken], 'abc paid, - not'],
  ['one is refused', [taken, refused, taken], 'ac paid, b not'],
  ['a lost call is not sent again', [lost, stillGood, taken, taken], 'bc paid, a not'],
  ['a lost answer is made up for by a look at the voucher', [taken, taken, lost, refused], 'abc paid, - not'],
  ["a gateway's 504 refuses no voucher", [taken, taken, [504], refused], 'abc paid, - not'],
  ['the look is lost too', [lost, lost, refused, refused], 'failed: unconfirmed'],
  ['the look is lost too, beside paid ones', [taken, lost, lost, taken], 'ac paid, b in doubt'],
  ['no result is no success', [[200, { result: null }], [200, { result: '' }], refused], 'failed'],
  ['the code is refused at once', [expired], 'failed: COUPON_NOT_VALID'],
  ['the code is refused later', [taken, expired], 'a paid, bc not'],
  ['the code is refused after a bad voucher', [refused, expired], 'failed: COUPON_NOT_VALID'],
])('three vouchers: %s', async (_, replies, told) => {
  servers.gateway = () => replies[servers.calls.length - 1];
  const redeeming = redeemVouchers({
    msisdn: '7701000001',
    listOfValidVouchers: [...'abc'].map(code => ({ code, price: '5000' })),
    userId: 'sara@example.com',
    orderId: 1,
    need: 15_000,
    journeyType: 'ONBOARDING',
    couponCode: 'SAVE20',
    isVoucherUsed: false,
  });
  await jest.advanceTimersByTimeAsync(10_000);
  const outcome = await redeeming;

  const codes = (list: { code: string }[]) => list.map(({ code }) => code).join('') || '-';
  expect(
    outcome.is === 'answer'
      ? `${codes(outcome.answer.paid)} paid, ${codes(outcome.answer.unpaid)} ${outcome.answer.isInDoubt ? 'in doubt' : 'not'}`
      : ['failed', outcome.is === 'error' && outcome.error].filter(Boolean).join(': '),
  ).toBe(told);
  expect(servers.calls).toHaveLength(replies.length);
  const recharges = servers.calls
    .map(({ body }) => JSON.parse(body))
    .filter(({ action }) => action === 'RECHARGE');
  expect(recharges.map(({ voucherPin, isVoucherUsed }) => [voucherPin, isVoucherUsed])).toEqual(
    recharges.map((_, index) => ['abc'[index], index > 0]),
  );
});

test.each([
  [{ result: '0', CardStatus: 'Activated' }, /^$/],
  [{ result: 0, CardStatus: 'Locked' }, /already used/],
  [{ result: '6' }, /already used/],
  [{ result: null, CardStatus: 'Activated' }, /invalid/],
  [{ result: 1, _resultCode: -1, _resultText: '90' }, /next 1.5 hours/],
])('the answer %j to a query reads %s', (answer, text) => {
  expect(voucherRefusalOf(answer, 'voucher_code_unavailable') ?? '').toMatch(text);
});
