import { actionSignOut } from '@/services/state/signOut';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { readSavedSession, saveStateOfUser, type UserSession, withPayment } from './userSession';

test('a saved journey that comes after its user has signed out is not kept for the next one', async () => {
  const store = startStore(signedIn);
  servers.gateway = ({ address }) => {
    // Whatever the start-up asks for next is not answered within this test.
    if (!address.includes('/user-session/stage')) return new Promise(() => {});
    store.dispatch(actionSignOut());
    return [200, { userDetails: { user: 'user-1' } }];
  };
  await readSavedSession({ userId: 'user-1' });
  expect(store.getState().userSessionReducer.response).toBeNull();
});

test('a user who signs out and back in does not hear what became of his former question', async () => {
  const store = startStore(signedIn);
  // Whatever the start-up asks for next is not answered within this test.
  servers.gateway = ({ address }) =>
    address.includes('/user-session/stage') ? [200, { currentStage: 'CHECKOUT' }] : new Promise(() => {});
  readSavedSession({ userId: 'user-1' });
  store.dispatch(actionSignOut());
  expect(await readSavedSession({ userId: 'user-1' })).toMatchObject({ is: 'answer' });
});

const never = new Promise<never>(() => {});

test.each([
  ['is saved again', never, ['CHECKOUT'], ['CHECKOUT', 'CHECKOUT']],
  ['never takes back the next one', never, ['CHECKOUT', 'CONFIRM_PAYMENT'], ['CHECKOUT', 'CONFIRM_PAYMENT']],
  ['because the service failed is saved again', [500], ['CHECKOUT'], ['CHECKOUT', 'CHECKOUT']],
] as const)('a stage that seems to be lost %s', async (_, firstAnswer, stages, saved) => {
  jest.useFakeTimers();
  const store = startStore(signedIn);
  const received: string[] = [];
  servers.gateway = ({ body }) => {
    received.push(JSON.parse(body).currentStage);
    return received.length === 1 ? (firstAnswer as any) : [200];
  };
  for (const currentStage of stages) {
    store.dispatch(saveStateOfUser({ currentStage, journeyType: 'JOIN_QELO', userId: 'user-1' }));
    await jest.advanceTimersByTimeAsync(1000);
  }
  await jest.advanceTimersByTimeAsync(120_000);
  jest.useRealTimers();
  expect(received).toEqual(saved);
});

test.each([
  [{ state: 'PENDING', paidAmount: '0' }, 0],
  [{ state: 'PENDING', paidAmount: '5000' }, 2],
])('whoever has saved two orders, the last one %j, has %i earlier ones', async (orderDetailsDTO, earlier) => {
  startStore(signedIn);
  servers.gateway = ({ address }) =>
    address.includes('/user-session/stage')
      ? [200, { orderListSize: 2, orderDetailsDTO }]
      : new Promise(() => {});
  expect(await readSavedSession({ userId: 'user-1' })).toMatchObject({ answer: { orderListSize: earlier } });
});

const paid = { state: 'PAID', finalPrice: 15_000, paidAmount: '15000' };

test.each<[UserSession, string]>([
  [{ currentStage: 'CHECKOUT', orderDetailsDTO: paid }, 'CONFIRM_PAYMENT'],
  [{ currentStage: 'SELECT_MSISDN', orderDetailsDTO: paid }, 'CONFIRM_PAYMENT'],
  [{ currentStage: 'ORDER_TRACKING', orderDetailsDTO: paid }, 'ORDER_TRACKING'],
  [{ currentStage: 'CHECKOUT', orderDetailsDTO: { ...paid, paidAmount: 5000 } }, 'CHECKOUT'],
  [{ currentStage: 'CHECKOUT', orderDetailsDTO: { ...paid, state: 'CANCELLED' } }, 'CHECKOUT'],
  [{ currentStage: 'CHECKOUT', orderType: 'CANCEL_ORDER', orderDetailsDTO: paid }, 'CHECKOUT'],
  [{ currentStage: 'CHECKOUT', orderDetailsDTO: null }, 'CHECKOUT'],
])('the journey of %j is at %s', (session, stage) => {
  expect(withPayment(session).currentStage).toBe(stage);
});
