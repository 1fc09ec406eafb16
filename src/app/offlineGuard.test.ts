import NetInfo from '@react-native-community/netinfo';
import { configureStore, createAction, type UnknownAction } from '@reduxjs/toolkit';
import { connectStore } from '@/services/state/handle';
import { internetReducer } from '@/services/state/internet';
import { latest } from '@/services/state/tasks';
import { sendHeldRequests } from './heldRequests';
import { internetMiddleware } from './offlineGuard';

const setOnline = (isConnected: boolean | null) =>
  (NetInfo.fetch as jest.Mock).mockImplementation(async () => ({ isConnected }));

const settle = () => new Promise(resolve => setTimeout(resolve, 5));

const start = () => {
  const arrived: string[] = [];
  const store = configureStore({
    reducer: {
      internetReducer,
      arrivals: (state: null = null, { type }: UnknownAction) => {
        arrived.push(type);
        return state;
      },
    },
    middleware: () => [internetMiddleware] as any,
  });
  connectStore({ store, flush: async () => {} });
  arrived.length = 0;
  return {
    store,
    arrived,
    held: () => store.getState().internetReducer.failedApiCalls.map(({ type }) => type),
  };
};

test('requests wait while offline, in any letter case; everything else passes in its order', async () => {
  const { store, arrived, held } = start();
  setOnline(null);
  for (const type of ['A_REQUEST', 'GET_STORES', 'bRequest', 'A_REQUEST', 'A_RESPONSE'])
    store.dispatch({ type });
  expect(arrived).toEqual([]);
  await settle();
  expect(arrived.filter(type => !type.includes('FAILED'))).toEqual(['GET_STORES', 'A_RESPONSE']);
  expect(held()).toEqual(['A_REQUEST', 'bRequest', 'A_REQUEST']);
});

test('a held payment is sent once, and a request without a task not at all', async () => {
  latest(createAction('PAY_REQUEST'), function* () {});
  const { store, arrived, held } = start();
  setOnline(false);
  for (const type of ['PAY_REQUEST', 'USAGE_GET_REQUEST', 'CART_CLEAR_REQUEST']) store.dispatch({ type });
  await settle();

  sendHeldRequests();
  await settle();
  expect(held()).toEqual(['PAY_REQUEST', 'CART_CLEAR_REQUEST']);

  setOnline(true);
  arrived.length = 0;
  sendHeldRequests();
  sendHeldRequests();
  await settle();
  expect(arrived.filter(type => type === 'PAY_REQUEST')).toHaveLength(1);
  expect(arrived).not.toContain('USAGE_GET_REQUEST');
  expect(held()).toEqual([]);
});
