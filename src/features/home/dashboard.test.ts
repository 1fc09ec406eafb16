import { combineReducers, configureStore } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { servers } from '@/testing/fakeServers';
import { setToken } from '@/services/identity/tokens';
import { connectStore } from '@/services/state/handle';
import { internetReducer } from '@/services/state/internet';
import { actionSignOut } from '@/services/state/signOut';
import {
  actionDashboardDataClear,
  actionGetDashboardDataRequest,
  actionGetDashboardPaymentDataRequest,
  dashboardReducer,
  dashboardWatcherSaga,
} from './dashboard';

const startStore = () => {
  const tasks = createSagaMiddleware();
  const store = configureStore({
    reducer: combineReducers({ dashboardReducer, authReducer: () => ({ loginData: {} }), internetReducer }),
    middleware: () => [tasks] as any,
  });
  connectStore({ store: store as any, flush: async () => {} });
  tasks.run(dashboardWatcherSaga);
  return {
    dispatch: store.dispatch,
    subscribe: store.subscribe,
    dashboard: () => store.getState().dashboardReducer,
  };
};

const settle = () => new Promise(resolve => setTimeout(resolve, 20));

const march = { msisdn: '7701000001', startDate: '2024-03-01T00:00:00', endDate: '2024-03-16T10:00:00' };
const february = { ...march, startDate: '2024-02-01T00:00:00', endDate: '2024-02-29T23:59:59' };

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
  jest.spyOn(console, 'log').mockImplementation();
  setToken('token');
  servers.calls.length = 0;
});

test('the history grows month by month, and an answer replaces what was held of its range', async () => {
  const { dispatch, dashboard } = startStore();
  const ask = async (query: typeof march) => {
    dispatch(actionGetDashboardDataRequest(query));
    expect(dashboard().isFetching).toBe(true);
    await settle();
    expect(dashboard().isFetching).toBe(false);
  };

  answerWith(inFebruary);
  await ask(february);
  expect(servers.calls[0].address).toMatch(
    /myplan\/1\.0\/my-plan\/dashboard\/usage\?msisdn=7701000001&startDate=2024-02-01T00:00:00&endDate=2024-02-29T23:59:59&usageEvent=1$/,
  );
  answerWith(inMarch);
  await ask(march);
  await ask(march);
  expect(dashboard().dashboardUsageData).toEqual({ planUsage: [...inFebruary, ...inMarch] });

  const more = [...inFebruary, used('2024-02-10T12:00:00')];
  answerWith(more);
  await ask(february);
  expect(dashboard().dashboardUsageData).toEqual({ planUsage: [...inMarch, ...more] });

  answerWith(undefined);
  await ask(february);
  expect(dashboard().dashboardUsageData).toEqual({ planUsage: inMarch });
});

test('a failed request keeps the history, and every end of a request is noted', async () => {
  const { dispatch, dashboard } = startStore();
  answerWith(inMarch);
  dispatch(actionGetDashboardDataRequest(march));
  await settle();

  const failures: [reply: [number, unknown?] | undefined, error: unknown][] = [
    [[500, { status: 'DOWN' }], { status: 'DOWN' }],
    [[204], {}],
  ];
  for (const [reply, error] of failures) {
    const { endedUsageRequests } = dashboard();
    servers.gateway = () => reply;
    dispatch(actionGetDashboardDataRequest(february));
    await settle();
    expect(dashboard()).toMatchObject({
      isFetching: false,
      dashboardUsageData: { planUsage: inMarch },
      dashboardUsageDataError: error,
      endedUsageRequests: endedUsageRequests + 1,
    });
  }
});

test('only the newest payment answer counts', async () => {
  const { dispatch, subscribe, dashboard } = startStore();
  const answers = new Set<unknown>();
  subscribe(() => answers.add(dashboard().dashboardPaymentData));
  servers.gateway = ({ address }) => [200, { asked: address }];
  dispatch(actionGetDashboardPaymentDataRequest(february));
  dispatch(actionGetDashboardPaymentDataRequest(march));
  await settle();
  expect([...answers]).toEqual([null, { asked: expect.stringContaining('startDate=2024-03-01') }]);
});

test('the next user gets nothing of the last one, not even a late answer', async () => {
  const { dispatch, dashboard } = startStore();
  answerWith(inMarch);
  dispatch(actionGetDashboardDataRequest(march));
  dispatch(actionSignOut());
  await settle();
  const empty = dashboardReducer(undefined, actionDashboardDataClear());
  expect(dashboard()).toEqual(empty);
});
