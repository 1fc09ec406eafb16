import { actionSignOut } from '@/services/state/signOut';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { buyBooster } from './booster';
import { downgradePlan } from './downgrade';
import { changeNextMonth, type NextMonthChange } from './nextMonth';
import {
  autoRenewalOrder,
  boosterOrder,
  buyNowOrder,
  downgradeOrder,
  NEVER,
  nextMonthOrder,
} from './orderBodies';
import { subscribeToPlan } from './planPurchase';

const msisdn = '7701000001';
const line = { msisdn, resourceId: 'r', combinationId: '2', isManageNextMonth: false, expiryDate: 'end' };
const [month, threeMonths] = [{ combinationId: '4' }, { combinationId: '104', fee: 65_000 }];

describe('order bodies', () => {
  const plan = { planType: 'PLAN' };
  const fee = { CatalogItemId: '547', Attr: { ServiceFee: 65_000 } };
  const buying = { ...plan, executeMode: 0, oldPlanIds: ['480'], autoRenew: false };
  const changing = { ...plan, planAction: 'CHANGE_NEXT_MONTH', isManageNextMonth: false };
  const change = { ...plan, CatalogItemId: '513', resourceId: 'r', endTime: 'end' };
  const renewal = { ...plan, CatalogItemId: '480', resourceId: 'r' };
  const monthly = { CombinationId: '4', addlInfo1: 'Monthly' };
  const longTerm = { CombinationId: '104', addlInfo1: 'LongTerm' };

  test.each([
    [
      'a month now',
      buyNowOrder(month, { msisdn, endTime: NEVER }),
      buying,
      [{ ...plan, CatalogItemId: '480', endTime: NEVER, Attr: monthly }],
    ],
    [
      'three months now, for nothing',
      buyNowOrder({ ...threeMonths, fee: 0 }, { msisdn, endTime: NEVER }),
      buying,
      [
        { ...fee, Attr: { ServiceFee: 0 } },
        {
          ...plan,
          CatalogItemId: '480',
          EndTimeRelativeOffset: '90',
          EndTimeRelativeOffsetUnit: '2',
          Attr: longTerm,
        },
      ],
    ],
    [
      'next month',
      nextMonthOrder(month, line),
      changing,
      [{ ...change, Attr: { ...monthly, CombinationIdOld: '2' } }],
    ],
    [
      'the next three months',
      nextMonthOrder(threeMonths, line),
      changing,
      [{ ...change, Attr: { ...longTerm, CombinationIdOld: '2' } }, fee],
    ],
    [
      'renewal on',
      autoRenewalOrder(true, line),
      { ...plan, autoRenew: true },
      [{ ...renewal, endTime: '65535-12-31T23:59:59.999999Z' }],
    ],
    [
      'renewal off',
      autoRenewalOrder(false, line),
      { ...plan, autoRenew: true },
      [{ ...renewal, endTime: 'end' }],
    ],
    [
      'a booster',
      boosterOrder(701, { msisdn, endTime: 'end' }),
      { planType: 'BOOSTER', executeMode: 0 },
      [{ planType: 'BOOSTER', CatalogItemId: 701, endTime: 'end' }],
    ],
    [
      'a downgrade',
      downgradeOrder('1', line),
      { ...plan, executeMode: '0', planAction: 'DOWNGRADE', isManageNextMonth: false },
      ['Credit', 'Debit'].map(ServiceAction => ({
        ...plan,
        CatalogItemId: 489,
        resourceId: 'r',
        Attr: { CombinationId: '1', CombinationIdOld: '2', ServiceAction },
      })),
    ],
  ])('%s', (_, body, head, OfferRequestArray) => {
    expect(body).toEqual({ msisdn, ...head, OfferRequestArray });
  });
});

test.each([
  ['there is none', month, { status: 'grace', combinationId: '4' }, 'get post', 'answer'],
  ['nobody can tell', month, {}, 'get', 'error'],
  ['it runs by now', month, { status: 'active', combinationId: '4' }, 'get', 'answer'],
  ['another one runs by now', month, { status: 'active', combinationId: '2' }, 'get', 'error'],
  ['one month of three runs by now', threeMonths, { status: 'active', combinationId: '104' }, 'get', 'error'],
])('a plan is bought: %s', async (_, chosen, usage, calls, outcome) => {
  startStore(signedIn);
  servers.calls = [];
  servers.gateway = ({ method }) => [200, method === 'get' ? usage : { status: { 480: 'SUCCESS' } }];
  const request = buyNowOrder(chosen, { msisdn, endTime: NEVER });
  expect((await subscribeToPlan({ request, userId: msisdn })).is).toBe(outcome);
  expect(servers.calls.map(({ method }) => method).join(' ')).toBe(calls);
});

describe('what becomes of an order', () => {
  const nextMonth = (fields: Partial<NextMonthChange>) => () =>
    changeNextMonth({
      nextMonthRequest: nextMonthOrder(month, line),
      autoRequest: autoRenewalOrder(true, line),
      userId: msisdn,
      externalID: 'c',
      isFromManageAddon: true,
      ...fields,
    });
  const card = { isChangeInSavedCard: true, useSavedCard: true };
  const withFee = nextMonth({
    ...card,
    nextMonthRequest: nextMonthOrder(threeMonths, line),
    autoRequest: null,
  });
  const onlyRenewal = nextMonth({ nextMonthRequest: '' });
  const booster = () =>
    buyBooster({ request: boosterOrder(701, { msisdn, endTime: 'end' }), userId: msisdn });
  const downgrade = () => downgradePlan(downgradeOrder('1', line));

  const replies = {
    yes: [200, { status: { 1: 'SUCCESS' } }],
    no: [200, { status: { 1: 'SUCCESS', 2: 'FAIL' } }],
    error: [500, {}],
    none: undefined,
  } as Record<string, [number, object] | undefined>;

  // The replies are given in the order of the calls. "get" reads the line.
  test.each<
    [
      string,
      () => Promise<{ is: string }>,
      replies: string,
      calls: string,
      outcome: string,
      autoRenewal?: true,
    ]
  >([
    ['a change and its renewal', nextMonth({}), 'yes yes', 'put post', 'answer'],
    ['a refused change', nextMonth({}), 'no', 'put', 'error'],
    ['an unanswered change', nextMonth({}), 'none', 'put', 'error'],
    [
      'a renewal at the sixth attempt',
      onlyRenewal,
      'error none error error error yes',
      'post post post post post post',
      'answer',
    ],
    [
      'a renewal that fails six times',
      onlyRenewal,
      'error error error error error error',
      'post post post post post post',
      'error',
    ],
    ['a refused renewal', onlyRenewal, 'no', 'post', 'error'],
    ['nothing at all', nextMonth({ nextMonthRequest: '', autoRequest: null }), '', '', 'error'],
    ['the saved card beside a change', nextMonth(card), 'yes yes yes', 'card put post', 'answer', true],
    ['the saved card before a fee', withFee, 'yes yes', 'get card put', 'answer', true],
    ['no fee after a failed saved card', withFee, 'error', 'get card', 'error'],
    ['a booster', booster, 'yes', 'post', 'answer'],
    ['a refused booster', booster, 'no', 'post', 'error'],
    ['an unanswered booster', booster, 'none', 'post', 'error'],
    ['a downgrade', downgrade, 'yes', 'put', 'answer'],
    ['a refused downgrade', downgrade, 'no', 'put get get', 'error'],
    ['an unanswered downgrade', downgrade, 'none', 'put get get', 'error'],
  ])('%s', async (...[, order, given, calls, outcome, autoRenewal]) => {
    jest.useFakeTimers();
    const { getState } = startStore({
      ...signedIn,
      profileReducer: { profile: { phoneNo: msisdn } },
      subscriptionReducer: { subscriptionData: {} },
    });
    const waiting = given.split(' ');
    servers.calls = [];
    servers.gateway = ({ method }) => (method === 'get' ? [200, { msisdn }] : replies[waiting.shift()!]);

    expect((await order()).is).toBe(outcome);
    await jest.advanceTimersByTimeAsync(0);
    const made = servers.calls.map(({ address, method }) =>
      address.endsWith('user=c&enabled=true') ? 'card' : method,
    );
    expect(made.join(' ')).toBe(calls);
    expect(getState().profileReducer.profile).toEqual({ phoneNo: msisdn, autoRenewal });
  });
});

const END = '2024-01-05T10:00:00.000Z';
const LATER = '2024-02-04T10:00:00.000Z';

test.each([
  ['the plan has been renewed', END, { status: 'active', expiryDate: LATER }, ''],
  ['the plan has ended', END, { status: 'grace', expiryDate: END }, 'renewal'],
  ['there is no plan, nor its end', undefined, { status: 'inactive', availableAmount: 0 }, 'renewal'],
  ['a plan has no end', undefined, { status: 'active', availableAmount: 0 }, 'booster renewal months'],
  ['only the page knows of no end', undefined, { status: 'active', expiryDate: LATER }, ''],
  ['nobody can tell', END, undefined, ''],
  ["only the phone's clock is wrong", END, { status: 'active', expiryDate: END }, 'booster renewal months'],
  [
    'the next three months are paid for',
    END,
    { status: 'active', expiryDate: END, isManageNextMonth: true, addlInfo1: 'LongTerm' },
    'booster renewal',
  ],
  [
    'a trial ends before its month',
    END,
    { status: 'active', expiryDate: LATER, byobEndTime: END },
    'booster renewal months',
  ],
])('what is ordered when the end seems near: %s', async (_, expiryDate, usage, ordered) => {
  startStore(signedIn);
  servers.gateway = ({ method }) => (method === 'get' ? usage && [200, usage] : [200, {}]);
  const present = { ...line, expiryDate };
  const change = {
    nextMonthRequest: '',
    autoRequest: null,
    userId: msisdn,
    isFromManageAddon: false,
  } as const;
  const orders = {
    booster: () =>
      buyBooster({ request: boosterOrder(701, { msisdn, endTime: expiryDate }), userId: msisdn }),
    renewal: () => changeNextMonth({ ...change, autoRequest: autoRenewalOrder(false, present) }),
    months: () => changeNextMonth({ ...change, nextMonthRequest: nextMonthOrder(threeMonths, present) }),
  };
  const done: string[] = [];
  for (const [name, order] of Object.entries(orders)) {
    servers.calls = [];
    const { is } = await order();
    const isSent = servers.calls.some(({ method }) => method !== 'get');
    expect(is).toBe(isSent ? 'answer' : 'error');
    if (isSent) done.push(name);
  }
  expect(done.join(' ')).toBe(ordered);
});

test('whoever signs out while the usage is asked orders nothing', async () => {
  jest.useFakeTimers();
  const { dispatch } = startStore(signedIn);
  servers.calls = [];
  servers.gateway = () => {
    dispatch(actionSignOut());
    return [200, { status: 'grace' }];
  };
  const request = buyNowOrder(month, { msisdn, endTime: NEVER });
  await subscribeToPlan({ request, userId: msisdn });
  await jest.advanceTimersByTimeAsync(0);
  expect(servers.calls.map(({ method }) => method)).toEqual(['get']);
});
