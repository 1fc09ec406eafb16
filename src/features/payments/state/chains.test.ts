import { setToken } from '@/services/identity/tokens';
import type { Navigation } from '@/services/navigation';
import { AppStorage } from '@/services/storage/AppStorage';
import { servers } from '@/testing/fakeServers';
import { dropHeldRequests, setOnline, signedIn, startStore } from '@/testing/startStore';
import { type CardOrder, payByNewCard } from './cardChain';
import { securePage } from './SwitchSDK';
import { lookAfterPayments, type OpenPayment, readOpenPayments } from './unconfirmed';
import { actionWalletPaymentError, actionWalletPaymentSuccess } from './wallet';
import { payByWallet } from './walletChain';

jest.mock('@/services/analytics');

type Reply = ReturnType<typeof servers.gateway>;

const REPORT = 'update/provider';
const session = { sessionId: 's', merchantId: 'm', gatewayBaseUrl: 'https://cards.example', apiVersion: '1' };
const usual: Record<string, Reply> = {
  'create-session': [200, session],
  check3DS: [200, { status: 'PROCEED', htmlContent: '<p>' }],
  'payment/pay': [200, { result: 'SUCCESS' }],
  'promotion/cancel': [204],
  'movra/start': [201, { transactionId: 't', orderId: 123, serviceType: 'WALLET' }],
  [REPORT]: [200, { status: 'success' }],
};

const settle = () => jest.advanceTimersByTimeAsync(40_000);
const ended = async <Result>(running: Promise<Result>) => (await Promise.all([running, settle()]))[0];
const sent = (part: string) =>
  servers.calls.filter(({ address }) => address.includes(part)).map(({ body }) => JSON.parse(body));

const begin = (replies: Record<string, Reply> = {}, payments: OpenPayment[] = []) => {
  const all = Object.entries({ ...usual, ...replies });
  servers.gateway = ({ address }) => all.find(([part]) => address.includes(part))?.[1];
  return startStore({
    ...signedIn,
    checkoutSummaryReducer: { response: { cartDTO: { couponCode: 'SAVE20' } } },
    unconfirmedPaymentReducer: { payments },
  });
};

const screenOn = (onPage: () => void = () => {}) => ({
  navigation: {
    isFocused: () => true,
    addListener: () => () => {},
    navigate: onPage,
  } as unknown as Navigation,
  setIsPageOpen: () => {},
  whenGone: () => new Promise<void>(() => {}),
});

afterEach(() => jest.useRealTimers());
beforeEach(() => {
  jest.useFakeTimers();
  setToken('token');
  AppStorage.setUserId('user');
  servers.calls.length = 0;
});

type Trouble = {
  replies?: Record<string, Reply>;
  isCutOff?: boolean;
  isCardRefused?: boolean;
  pageCode?: string;
  open?: OpenPayment[];
};

async function payByCard(
  order: Partial<CardOrder>,
  { replies, isCutOff, isCardRefused, pageCode, open }: Trouble = {},
) {
  const store = begin(replies, open);
  jest
    .spyOn(globalThis, 'fetch')
    .mockResolvedValue({ ok: !isCardRefused, json: async () => ({ status: 'UPDATED' }) } as Response);
  const stop = securePage.subscribe(() => {
    setOnline(!isCutOff);
    securePage.get()?.end(pageCode);
  });
  const paying = payByNewCard(
    {
      purpose: 'checkout',
      orderId: '00123',
      orderNumber: 'N-123',
      card: {
        cardHolderName: 'Sara',
        cardNumber: '4111111111111111',
        securityCode: 'cvv',
        expiryMonth: '07',
        expiryYear: '39',
      },
      shouldSave: false,
      amounts: { session: 1, orderAmount: 1, orderTaxAmount: 0 },
      payer: { customerId: 'c', msisdn: '7701000001' },
      report: { msisdn: '7701000001', userId: 'user' },
      ...order,
    },
    screenOn(),
  );
  if (isCutOff) {
    await settle();
    dropHeldRequests();
    setOnline(true);
  }
  const outcome = await ended(paying);
  stop();
  return { outcome, store };
}

test('a card payment names its enrollment, and keeps the security code out of the store', async () => {
  const { outcome, store } = await payByCard({});
  const [[enrollment], [payment]] = [sent('check3DS'), sent('payment/pay')];
  expect(outcome.is).toBe('answer');
  expect(payment).toMatchObject({
    orderId: 'D-123',
    secureId: 'D-123',
    expiryMonth: '7',
    targetTransactionId: enrollment.transactionId,
  });
  expect(payment.transactionId).not.toBe(enrollment.transactionId);
  expect(JSON.stringify([store.actions, servers.calls])).not.toContain('cvv');
});

test.each<[string, Trouble, ...string[]]>([
  // What follows at the checkout, on the top-up, and when a card is added.
  ['no session', { replies: { 'create-session': [201, session] } }, 'sheet', 'sheet', 'sheet'],
  ['the gateway refuses', { isCardRefused: true }, 'sheet report release', 'sheet', 'sheet report'],
  ['no enrollment', { replies: { check3DS: [500] } }, 'sheet report', 'sheet report', 'sheet keep'],
  ['no page', { replies: { check3DS: [200, {}] } }, 'sheet report', 'paid', 'sheet report'],
  ['the bank refuses', { pageCode: '4002' }, 'declined report', 'declined report', 'declined report'],
  ['the page is closed', { pageCode: '4001' }, 'report', 'sheet report', 'sheet report'],
  ['the page fails', { pageCode: '4003' }, 'sheet report', 'sheet report', 'sheet report'],
  [
    'declined',
    { replies: { 'payment/pay': [200, { result: 'SUCCESS', status: 'FAILED' }] } },
    'declined report release',
    'declined report',
    'declined',
  ],
  [
    'the network goes before the payment',
    { isCutOff: true },
    'sheet report release',
    'sheet report',
    'sheet',
  ],
  [
    'declined, while the service of the orders hangs',
    {
      replies: {
        'payment/pay': [200, { result: 'SUCCESS', status: 'FAILED' }],
        productorder: new Promise(() => {}),
      },
    },
    'declined report release',
    'declined report',
    'declined',
  ],
])('a card payment ends: %s', async (_, trouble, ...wanted) => {
  const seen = [];
  for (const purpose of ['checkout', 'topUp', 'addCard'] as const) {
    servers.calls.length = 0;
    const { outcome } = await payByCard({ purpose }, trouble);
    const failure = outcome.is === 'error' ? outcome.error : undefined;
    const effects = {
      paid: outcome.is === 'answer',
      declined: failure && !failure.isSilent && !failure.message,
      sheet: failure && !failure.isSilent && failure.message,
      report: sent(REPORT).length,
      release: sent('promotion/cancel').length,
      keep: failure?.keptSession,
    };
    seen.push(
      Object.entries(effects)
        .flatMap(([name, isThere]) => (isThere ? name : []))
        .join(' '),
    );
  }
  expect(seen).toEqual(wanted);
});

const stored = (paidAmount: number): Reply => [200, { finalPrice: 1, paidAmount }];
const unconfirmed = { error: { isInDoubt: true } };

test.each<[string, Reply, Reply, object]>([
  ['no answer, and the order is paid', undefined, stored(1), { answer: { order: { id: 'D-123' } } }],
  ['a proxy gives up, and the order is paid', [504], stored(1), { is: 'answer' }],
  ['an empty answer, and the order is unpaid just then', [200], stored(0), unconfirmed],
  ["a hotel's page in place of an answer", [403, '<html>'], stored(0), unconfirmed],
  ['no answer, and no order to be read', undefined, [500], unconfirmed],
  ['a refusal, because the order is paid by now', [409, { message: 'PAID' }], stored(1), { is: 'answer' }],
])('a card payment without a verdict is not reported as failed: %s', async (_, pay, order, wanted) => {
  const { outcome } = await payByCard({}, { replies: { 'payment/pay': pay, 'productorder/N-123': order } });
  expect(outcome).toMatchObject(wanted);
  expect(sent('payment/pay')).toHaveLength(1);
  expect([...sent(REPORT), ...sent('promotion/cancel')]).toEqual([]);
});

const message = 'REFERRAL_CODE_NOT_VALID';

test.each<Record<string, Reply>>([
  { 'create-session': [400, { message }] },
  { check3DS: [400, { message }] },
  { tokenize: [400, { message }] },
  { tokenize: [500, { message }] },
  { tokenize: [200, { result: 'FAILURE', message }] },
])('an expired code is heard in %j', async replies => {
  const { outcome } = await payByCard({ shouldSave: true }, { replies });
  expect(outcome).toMatchObject({ error: { refusedCode: message } });
});

const walletOrder = {
  page: 'WALLET_PAYMENT',
  orderNumber: 'N-123',
  start: { amount: 5000, msisdn: '7701000001', orderId: 123, userId: 'user' },
  confirmation: { amount: 5000 },
} as const;
const returned = actionWalletPaymentSuccess('https://example.com/redirecturl?token=a%2Bb');

test.each<
  [
    string,
    Record<string, Reply>,
    typeof returned | ReturnType<typeof actionWalletPaymentError>,
    string,
    number,
  ]
>([
  ['a start with status 200', { 'movra/start': [200, { transactionId: 't' }] }, returned, 'start', 0],
  ['a start without a transaction', { 'movra/start': [201, { orderId: 123 }] }, returned, 'start', 0],
  ['a page that does not load', {}, actionWalletPaymentError({}), 'pageError', 0],
  ['a confirmation without a verdict', { [REPORT]: [200] }, returned, 'confirmation', 1],
  [
    'ten confirmations that are not taken',
    { [REPORT]: [201, { status: 'success' }] },
    returned,
    'confirmation',
    10,
  ],
])('the wallet has not paid after %s', async (_, replies, pageEnd, step, confirmations) => {
  const store = begin(replies);
  expect(
    await ended(
      payByWallet(
        walletOrder,
        screenOn(() => store.dispatch(pageEnd)),
      ),
    ),
  ).toMatchObject({ error: { step } });
  expect(sent(REPORT)).toHaveLength(confirmations);
});

const outage: Reply = [503];

test('a card that is refused does not spoil an order for which an earlier payment may still arrive', async () => {
  const earlier = { id: '1', userId: 'user', orderNumber: 'N-123', amount: 1, begunAt: Date.now() };
  const replies = { 'payment/pay': [200, { result: 'FAILURE' }] as Reply };
  const { outcome } = await payByCard({}, { replies, open: [earlier] });
  expect(outcome).toMatchObject({ error: { step: 'pay' } });
  expect([...sent(REPORT), ...sent('promotion/cancel')]).toEqual([]);
  expect(await readOpenPayments()).toEqual([earlier]);
});

test('a slow service is asked to confirm a wallet payment as often as a quick one', async () => {
  const store = begin();
  const answer = servers.gateway;
  servers.gateway = async call => {
    if (!call.address.includes(REPORT)) return answer(call);
    await new Promise(resolve => setTimeout(resolve, 800));
    return outage;
  };
  await ended(
    payByWallet(
      walletOrder,
      screenOn(() => store.dispatch(returned)),
    ),
  );
  expect(sent(REPORT)).toHaveLength(10);
});

test('a wallet payment stays in doubt for a while after its page has failed, however long that was open', async () => {
  const store = begin({ 'productorder/N-123': stored(0) });
  const afterMinutes = () => store.dispatch(actionWalletPaymentError({ isInDoubt: true }));
  const paying = payByWallet(
    walletOrder,
    screenOn(() => void setTimeout(afterMinutes, 3 * 60_000)),
  );
  await jest.advanceTimersByTimeAsync(3 * 60_000);
  expect(await paying).toMatchObject(unconfirmed);

  await lookAfterPayments();
  expect(await readOpenPayments()).toHaveLength(1);
  await jest.advanceTimersByTimeAsync(3 * 60_000);
  await lookAfterPayments();
  expect(await readOpenPayments()).toEqual([]);
});

test("a payment whose screen has gone does not take the result of the next one's page", async () => {
  const store = begin();
  const abandoned = payByWallet(walletOrder, { ...screenOn(), whenGone: async () => {} });
  await settle();
  const next = payByWallet(
    walletOrder,
    screenOn(() => store.dispatch(returned)),
  );
  expect(await ended(Promise.all([abandoned, next]))).toMatchObject([
    { error: { step: 'pageLeft' } },
    { is: 'answer' },
  ]);
  expect(sent(REPORT)).toHaveLength(1);
});

test('without a network the start of a wallet payment is given up, but never its confirmation', async () => {
  const store = begin();
  const screen = screenOn(() => {
    setOnline(false);
    store.dispatch(returned);
  });
  const payWhileOffline = async () => {
    const paying = payByWallet(walletOrder, screen);
    await settle();
    dropHeldRequests();
    setOnline(true);
    return ended(paying);
  };

  setOnline(false);
  expect(await payWhileOffline()).toMatchObject({ error: { step: 'start' } });
  expect(await payWhileOffline()).toMatchObject({ is: 'answer' });
  expect(sent(REPORT)).toMatchObject([{ token: 'a%2Bb', vendorId: 'Movra', transactionId: 't' }]);
});
