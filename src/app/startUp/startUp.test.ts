import { rootReducer } from '@/app/rootReducer';
import { getState } from '@/services/state/handle';
import { actionSignOut } from '@/services/state/signOut';
import { AppStorage } from '@/services/storage/AppStorage';
import { servers, tokensFor } from '@/testing/fakeServers';
import { dropHeldRequests, setOnline, signedIn, startStore } from '@/testing/startStore';
import { logoutApp } from './logout';
import { takeUpJourney } from './startUp';

const isSignedIn = () => Boolean(getState().authReducer.loginData);

test.each([
  ['breaks off once', 1],
  ['breaks off again and again', Infinity],
])('a forced sign-out that %s', async (_, failures) => {
  jest.spyOn(console, 'error').mockImplementation();
  servers.tokenRequests.length = 0;
  servers.identity = () => [200, tokensFor('guest')];
  const { replaceReducer } = startStore(signedIn);
  let attempts = 0;
  replaceReducer((state, action) => {
    if (actionSignOut.match(action) && ++attempts <= failures) throw new Error('odd state');
    return rootReducer(state, action);
  });

  await logoutApp(true);
  const isDoomed = failures === Infinity;
  expect(isSignedIn()).toBe(isDoomed);
  // With a guest's token his screens would bring about the next forced sign-out at once.
  expect(servers.tokenRequests).toHaveLength(isDoomed ? 0 : 1);

  replaceReducer(rootReducer);
  await logoutApp(true);
  expect(isSignedIn()).toBe(false);
});

test('whoever signs out while the start looks after his payment is not led back into his journey', async () => {
  const payment = { id: '1', userId: 'user-1', orderNumber: '7', amount: 5000, begunAt: Date.now() };
  startStore({ ...signedIn, unconfirmedPaymentReducer: { payments: [payment] } });
  await AppStorage.setUserId('user-1');
  servers.identity = () => [200, tokensFor('guest')];
  servers.calls.length = 0;
  servers.gateway = async ({ address }) => {
    if (address.includes('/productorder/')) await logoutApp(true);
    return [200, {}];
  };
  await takeUpJourney();
  const addresses = servers.calls.map(({ address }) => address).join();
  expect(addresses).toContain('/product/catalog');
  expect(addresses).not.toContain('/user-session/stage');
});

test('a saved journey that was asked for right before the network went is asked for again', async () => {
  jest.useFakeTimers();
  startStore();
  await AppStorage.setUserId('user-1');
  servers.gateway = () => [200, { currentStage: 'CHECKOUT', journeyType: 'JOIN_QELO' }];
  takeUpJourney();
  setOnline(false);
  await jest.advanceTimersByTimeAsync(0);
  dropHeldRequests();
  setOnline(true);
  await jest.advanceTimersByTimeAsync(1000);
  expect(getState().journeyReducer.journeyType).toBe('JOIN_QELO');
});
