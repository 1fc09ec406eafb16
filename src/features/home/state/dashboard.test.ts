import { setToken } from '@/services/identity/tokens';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { readPaymentHistory, readUsageHistory } from './dashboard';

const startHistory = () => {
  const { getState } = startStore({ ...signedIn, profileReducer: { profile: { phoneNo: '7701000001' } } });
  return () => getState().dashboardReducer;
};

const march = { startDate: '2024-03-01T00:00:00', endDate: '2024-03-16T10:00:00' };
const february = { startDate: '2024-02-01T00:00:00', endDate: '2024-02-29T23:59:59' };

const used = (eventTime: string, usageQuantity = 1) => ({
  eventTime,
  planName: 'TEXT',
  planType: 'LOCAL',
  usageQuantity,
});
const inFebruary = [used('2024-02-01T00:00:00'), used('2024-02-29T23:59:59.900')];
const inMarch = [used('2024-03-01T00:00:00'), used('2024-03-15T09:00:00')];

const answerWith = (planUsage: unknown) => {
  servers.gateway = () => [200, { planUsage }];
};

beforeEach(() => {
  setToken('token');
  servers.calls.length = 0;
});

test('the history grows month by month, and an answer replaces what was held of its range', async () => {
  const dashboard = startHistory();
  answerWith(inFebruary);
  await readUsageHistory(february);
  expect(servers.calls[0].address).toMatch(
    /myplan\/1\.0\/my-plan\/dashboard\/usage\?msisdn=7701000001&startDate=2024-02-01T00:00:00&endDate=2024-02-29T23:59:59&usageEvent=1$/,
  );
  answerWith(inMarch);
  await readUsageHistory(march);
  await readUsageHistory(march);
  expect(dashboard().dashboardUsageData).toEqual({ planUsage: [...inFebruary, ...inMarch] });

  const more = [...inFebruary, used('2024-02-10T12:00:00')];
  answerWith(more);
  await readUsageHistory(february);
  expect(dashboard().dashboardUsageData).toEqual({ planUsage: [...inMarch, ...more] });

  answerWith(null);
  await readUsageHistory(february);
  expect(dashboard().dashboardUsageData).toEqual({ planUsage: inMarch });
});

test.each<[status: number, body: unknown, error: unknown]>([
  [500, { status: 'DOWN' }, { status: 'DOWN' }],
  [204, undefined, {}],
  [200, '', {}],
])('an answer %s %j is a failure that keeps the history', async (status, body, error) => {
  const dashboard = startHistory();
  answerWith(inMarch);
  await readUsageHistory(march);

  servers.gateway = () => [status, body];
  expect(await readUsageHistory(february)).toEqual({ is: 'error', error });
  expect(dashboard()).toMatchObject({ isFetching: false, dashboardUsageData: { planUsage: inMarch } });
});

test('an odd row of a history is left out, and so is what is no list', async () => {
  const dashboard = startHistory();
  const event = { eventTime: '2024-03-05T10:00:00' };
  servers.gateway = () => [
    200,
    { planUsage: event, paymentEvents: event, creditEvents: [null, {}, event, 'odd'] },
  ];
  await readUsageHistory(march);
  await readPaymentHistory(march);
  expect(dashboard()).toMatchObject({
    dashboardUsageData: { planUsage: [] },
    dashboardPaymentData: { paymentEvents: [], creditEvents: [event] },
  });
});

test('only the newest payment answer counts', async () => {
  const dashboard = startHistory();
  servers.gateway = ({ address }) => [200, { asked: address }];
  const [older] = await Promise.all([readPaymentHistory(february), readPaymentHistory(march)]);
  expect(older.is).toBe('void');
  expect(dashboard().dashboardPaymentData).toEqual({
    asked: expect.stringContaining('startDate=2024-03-01'),
  });
});
