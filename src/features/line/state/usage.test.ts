import { setToken } from '@/services/identity/tokens';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { selectPlanInForce } from './planValidity';
import {
  actionGetUsageDetailsClear,
  fetchUsage,
  getSpendable,
  getUsageDetails,
  lackingFor,
  selectSpendable,
} from './usage';

const OWN = '7701000001';

/** Resolves when the next call has arrived, with the way to answer it. */
const holdNextCall = () =>
  new Promise<(body: unknown) => void>(arrived => {
    servers.gateway = () => new Promise(reply => arrived(body => reply([200, body])));
  });

const readBalance = (availableAmount: number) => {
  servers.gateway = () => [200, { availableAmount, prepaidBonusAmount: '500' }];
  return getUsageDetails(OWN);
};

beforeEach(() => {
  setToken('token');
});

test('the balance stays while it is read again, and an older answer never replaces a newer one', async () => {
  const { getState, dispatch } = startStore(signedIn);
  await readBalance(90_000);
  dispatch(actionGetUsageDetailsClear());

  const held = holdNextCall();
  const older = getUsageDetails(OWN);
  const answerOlder = await held;
  expect(selectSpendable(getState())).toBe(90_500);

  await readBalance(25_000);
  answerOlder({ availableAmount: 90_000 });
  await older;
  expect(selectSpendable(getState())).toBe(25_500);
});

test.each(['', null, [], { status: 'UP' }, '<!DOCTYPE html><html>Hotel</html>'])(
  '%j is a failure, and no balance of 0',
  async body => {
    const { getState } = startStore(signedIn);
    await readBalance(1000);
    servers.gateway = () => [200, body];
    expect((await getUsageDetails(OWN)).is).toBe('error');
    expect(getState().usageReducer).toMatchObject({ isLoading: false, usageData: null });
    expect(selectSpendable(getState())).toBe(1500);
  },
);

test.each([
  { msisdn: OWN, totalDataBalanceLeft: '2048' },
  { status: 'inactive', combinationId: '5' },
])('%j is a usage, though it names neither balance nor allowances', async body => {
  startStore(signedIn);
  servers.gateway = () => [200, body];
  expect(await fetchUsage(OWN)).toEqual(body);
});

test.each([4711, '4711'])(
  'orders name the plan that is held by %j, as the usage does',
  async parentResourceId => {
    const { getState } = startStore(signedIn);
    const line = { parentName: 'BYOB', className: 'Data - Generic', parentResourceId };
    servers.gateway = () => [200, { plan: { planDetails: [line] } }];
    await getUsageDetails(OWN);
    expect(selectPlanInForce(getState()).resourceId).toBe(parentResourceId);
  },
);

test.each([
  // balance, bonus, price, lacking
  ['800', '200', 1000, 0],
  ['800.5', 0, 1000, 199.5],
  ['0', '5000', 1000, 1000],
  ['-5000', '5000', 1000, 6000],
  ['-5000', undefined, 0, 0],
  [undefined, undefined, 1000, 1000],
])(
  'with %p IQD and a bonus of %p a price of %p lacks %p',
  (availableAmount, prepaidBonusAmount, price, lacking) => {
    expect(lackingFor(price, getSpendable({ availableAmount, prepaidBonusAmount }))).toBe(lacking);
  },
);

test('the usage of another number is never the own one', async () => {
  const { getState } = startStore(signedIn);
  await readBalance(1000);
  servers.gateway = () => [200, { availableAmount: 70_000 }];
  await fetchUsage('7701000005');
  expect(selectSpendable(getState())).toBe(1500);
});
