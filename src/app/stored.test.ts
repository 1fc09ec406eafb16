import AsyncStorage from '@react-native-async-storage/async-storage';
import { createAction } from '@reduxjs/toolkit';
import * as SecureStore from 'expo-secure-store';
import { createStore } from 'redux';
import { persistStore } from 'redux-persist';
import { lastingSlice } from '@/services/state/slice';
import { beginLastTry } from '@/services/storage/carefully';
import { protectedStorage } from '@/services/storage/protected';
import { stored, type Step } from './stored';

const paymentBegun = createAction<string>('BEGUN');

/** The next start of the app, with what the last one has left. */
const startWith = async (key: string, device: typeof protectedStorage, steps: Step[] = []) => {
  const slice = lastingSlice({ payments: [] as string[], hasSeen: false }, on => {
    on(paymentBegun, (payment, { payments }) => ({ payments: [...payments, payment] }));
  });
  const store = createStore(stored(slice, key, device, { fields: ['payments'], steps }));
  const { flush } = await new Promise<ReturnType<typeof persistStore>>(resolve => {
    const persistor = persistStore(store, null, () => resolve(persistor));
  });
  await flush();
  return {
    payments: () => store.getState().payments,
    async begin(payment: string) {
      store.dispatch(paymentBegun(payment));
      await flush();
    },
  };
};

const start = (...steps: Step[]) => startWith('payments', AsyncStorage, steps);

const KEY = 'persist:payments';
const first = '{"open":"[\\"old\\"]","_persist":"{\\"version\\":-1,\\"rehydrated\\":true}"}';
const rename: Step = ({ open, ...rest }) => ({ ...rest, payments: open });
const mark: Step = ({ payments }) => ({ payments: payments.map((payment: string) => `${payment}!`) });
const broken: Step = ({ opened }) => ({ payments: opened.length });

beforeEach(async () => {
  jest.spyOn(console, 'error').mockImplementation();
  await AsyncStorage.clear();
  await AsyncStorage.setItem(KEY, first);
});

test('what an earlier build has stored takes each step once', async () => {
  expect((await start(rename)).payments()).toEqual(['old']);
  expect((await start(rename, mark)).payments()).toEqual(['old!']);
  expect((await start(rename, mark)).payments()).toEqual(['old!']);
});

test.each([
  ['a step that fails', () => start(broken)],
  [
    'a storage that refuses',
    () => {
      jest.mocked(AsyncStorage.getItem).mockRejectedValueOnce(new Error('locked'));
      return start(rename);
    },
  ],
])('%s loses nothing: the next start reads it', async (_, startBadly) => {
  expect((await startBadly()).payments()).toEqual([]);
  expect((await start(rename)).payments()).toEqual(['old']);
});

test('an earlier build leaves alone what a newer one has stored until there is something new', async () => {
  await (await start(rename)).begin('new');
  const newer = await AsyncStorage.getItem(KEY);
  const { payments, begin } = await start();
  expect(payments()).toEqual([]);
  expect(await AsyncStorage.getItem(KEY)).toBe(newer);

  await begin('latest');
  expect(await AsyncStorage.getItem(KEY)).toContain('latest');
});

test('a payment in doubt outlives a keystore that refuses even the last try', async () => {
  const startProtected = () => startWith('unconfirmed-payment', protectedStorage);
  await (await startProtected()).begin('in doubt');
  await beginLastTry();
  jest.useFakeTimers();
  for (let refusal = 0; refusal < 4; refusal += 1)
    jest.mocked(SecureStore.getItemAsync).mockRejectedValueOnce('busy');
  const [refused] = await Promise.all([startProtected(), jest.advanceTimersByTimeAsync(5000)]);
  jest.useRealTimers();
  expect(refused.payments()).toEqual([]);
  expect((await startProtected()).payments()).toEqual(['in doubt']);
});
