import { act, cleanup, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { UNCONFIRMED } from '@/features/line/state/askUsage';
import { isUserPlanValidBasedOnUsageData as hasPlan, type UsageData } from '@/features/line/state/usage';
import { showAlert } from '@/services/device/alert';
import { HOME_ROUTE } from '@/services/routes';
import { getState } from '@/services/state/handle';
import { answered, failed, type Outcome, VOID } from '@/services/state/outcome';
import { SERVICE_PATIENCE } from '@/services/timeLimit';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { usePurchaseAfterTopUp } from '../usePurchaseAfterTopUp';
import { useBalanceOrder } from './useBalanceOrder';
import { finishPurchase } from './useTopUpAndPay';

const mockPage = { isInFront: true, navigate: jest.fn() };
jest.mock('@/services/navigation', () => ({
  useAppNavigation: () => ({ navigate: mockPage.navigate, isFocused: () => mockPage.isInFront }),
}));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockPage.isInFront,
}));
jest.mock('@/services/device/alert', () => ({ showAlert: jest.fn() }));

type Suits = ((usage: UsageData) => boolean) | undefined;
const hasNone: Suits = usage => !hasPlan(usage);

const withMoney = (availableAmount: number, status = 'active') => ({ availableAmount, status });

const isToLook = expect.stringContaining('check whether you were charged');

let events: string[];
let outcome: Outcome<unknown>;

/** A page that knows one usage, while the server has another one by now. */
const openPage = (known: UsageData, present?: UsageData, phoneNo = '7701000001') => {
  events = [];
  outcome = answered({});
  const store = startStore({
    ...signedIn,
    profileReducer: { profile: { phoneNo } },
    usageReducer: { lastUsage: known, usageData: known },
  });
  servers.gateway = () => (events.push('read'), present && [200, present]);
  mockPage.isInFront = true;
  mockPage.navigate.mockImplementation(route => {
    const { requiredTopupAmount } = getState().topupAmountReducer;
    events.push(route === HOME_ROUTE ? 'home' : `top up ${requiredTopupAmount}`);
  });
  jest.mocked(showAlert).mockImplementation((_, text) => void events.push(text));
  const place = async (order: string) => (events.push(order), outcome);
  const results = { onBought: () => events.push('bought'), onFailed: () => events.push('failed') };
  const { result } = renderHook(() => useBalanceOrder('buyBooster', place, results), {
    wrapper: ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>,
  });
  return async (price: number, suits?: Suits) => {
    events = [];
    await act(() => result.current.sell({ order: 'order', price, suits }));
    return events.join(', ');
  };
};

test.each<[string, UsageData, UsageData | undefined, Suits, string]>([
  ['the money is there', withMoney(2000), undefined, hasPlan, 'order, bought'],
  ['it is not', withMoney(500), withMoney(400), hasPlan, 'read, top up 600'],
  ['a hair is missing, too', withMoney(500), withMoney(234.5671), hasPlan, 'read, top up 765.44'],
  ['hundredths are missing', withMoney(500), withMoney(999.91), hasPlan, 'read, top up 0.09'],
  ['only the noise of fractions is', withMoney(1000 - 1e-12), undefined, hasPlan, 'order, bought'],
  ['it has come meanwhile', withMoney(500), withMoney(2000), hasPlan, 'read, order, bought'],
  ['the plan has ended', withMoney(2000, 'grace'), undefined, hasPlan, 'home'],
  ['it has ended meanwhile', withMoney(500), withMoney(500, 'grace'), hasPlan, 'read, home'],
  ['there is a plan by now', withMoney(500, 'grace'), withMoney(500), hasNone, 'read, home'],
  ['no plan is needed', withMoney(2000, 'grace'), undefined, undefined, 'order, bought'],
])('for 1,000 IQD, when %s', async (_, known, present, suits, happened) => {
  expect(await openPage(known, present)(1000, suits)).toBe(happened);
});

test('without an answer the last balance counts, unless a top-up since then may not show in it', async () => {
  const buy = openPage(withMoney(500));
  expect(await buy(1000)).toBe('read, top up 500');
  expect(await buy(1000)).toBe('read, order, bought');

  // Such a balance does not tell either whether an order in doubt was paid. That may also come after the first look.
  outcome = failed(UNCONFIRMED);
  await buy(1000);
  for (const money of [4500.4, 3500.4]) {
    servers.gateway = () => (events.push('read'), [200, withMoney(money)]);
    await buy(1000);
    expect(events).toEqual(['read', isToLook]);
  }
  // Whoever pays for his data as he goes is not warned without end.
  outcome = answered({});
  servers.gateway = () => (events.push('read'), [200, withMoney(3000)]);
  expect(await buy(1000)).toBe('read, order, bought');
});

test('after a doubt nobody pays again, on a new visit either, before he is told that his money has gone', async () => {
  const buy = openPage(withMoney(5000));
  outcome = failed(UNCONFIRMED);
  await buy(1000);
  expect(events).toEqual(['order', isToLook]);
  await buy(1000);
  expect(events).toEqual(['read', isToLook]);

  // It is nothing to the next user of the phone.
  expect(await openPage(withMoney(2000), undefined, '7701000002')(1000)).toBe('order, bought');

  // The line itself costs a little all the time, and a refusal does not end the order before it.
  const buyAnew = openPage(withMoney(5000), withMoney(4990));
  outcome = failed();
  expect(await buyAnew(1000)).toBe('read, order, read, failed');

  // Of several add-ons one may have been refused. The app may have read the balance by itself since.
  const buyLater = openPage(withMoney(4600), withMoney(4600));
  await buyLater(1000);
  expect(events).toEqual(['read', isToLook]);
  expect(await buyLater(1000)).toBe('read, order, bought');

  // A top-up meanwhile hides what was paid, but not what was bought.
  const booster = { planDetails: [{ total: 1024 }] };
  const buyAfterTopUp = openPage(withMoney(5000), { ...withMoney(6000), plan: booster }, '7701000003');
  outcome = failed(UNCONFIRMED);
  await buyAfterTopUp(1000);
  await buyAfterTopUp(1000);
  expect(events).toEqual(['read', isToLook]);

  // Whoever is signed out while his order is on its way hears nothing of it.
  const buyAfterSignOut = openPage(withMoney(5000), withMoney(4000), '7701000004');
  outcome = VOID;
  expect(await buyAfterSignOut(1000)).toBe('order');
  await buyAfterSignOut(1000);
  expect(events).toEqual(['read', isToLook]);
});

test('whoever leaves while his balance is read is not led to the top-up', async () => {
  const buy = openPage(withMoney(500));
  servers.gateway = () => {
    mockPage.isInFront = false;
    return [200, withMoney(500)];
  };
  expect(await buy(1000)).toBe('');
});

test('a refusal is told in time, also when nobody tells the balance', async () => {
  jest.useFakeTimers();
  const buy = openPage(withMoney(5000));
  outcome = failed();
  servers.gateway = () => {
    jest.advanceTimersByTimeAsync(SERVICE_PATIENCE);
    return new Promise(() => {});
  };
  expect(await buy(1000)).toBe('order, failed');
  jest.useRealTimers();
});

test.each([
  ['bought', answered({}), true, 'read, order'],
  ['refused', failed(), true, 'read, order, read'],
  [
    'refused, with its page in front again',
    failed(),
    false,
    'read, order, read, The money is on your balance',
  ],
])('what follows a top-up is told by the screen in front: %s', async (_, ending, isCovered, happened) => {
  await openPage(withMoney(500), withMoney(500))(1000);
  mockPage.isInFront = !isCovered;
  outcome = ending;
  events = [];
  expect(await act(finishPurchase)).toBe(ending);
  expect(events.join(', ')).toMatch(new RegExp(`^${happened}`));
  expect(events).toHaveLength(happened.split(', ').length);
});

test('a payment screen that was covered tells how the purchase ended once it is in front again', async () => {
  await openPage(withMoney(500), withMoney(500))(1000);
  const screen = renderHook(usePurchaseAfterTopUp);
  mockPage.isInFront = false;
  outcome = failed(UNCONFIRMED);
  events = [];
  await act(async () => void screen.result.current.handBack());
  expect(events).toEqual(['read', 'order']);
  mockPage.isInFront = true;
  screen.rerender({});
  expect(events).toEqual(['read', 'order', isToLook]);
});

test('a top-up pays for nothing once the page that asked has gone', async () => {
  await openPage(withMoney(500), withMoney(500))(1000);
  await act(async () => cleanup());
  expect(getState().topupAndPayActionReducer.topupAndPayActionFrom).toBeNull();
  expect(await finishPurchase()).toBe(VOID);
});
