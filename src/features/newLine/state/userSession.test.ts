import { actionSignOut } from '@/services/state/signOut';
import { stateFulfils } from '@/services/state/handle';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { getUserSessionRequest, readSavedSession } from './userSession';

jest.useFakeTimers({ advanceTimers: true });

test('a saved journey that comes after its user has signed out is not kept for the next one', async () => {
  const store = startStore(signedIn);
  servers.gateway = ({ address }) => {
    if (address.includes('/user-session/stage')) store.dispatch(actionSignOut());
    return [200, { userDetails: { user: 'user-1' } }];
  };
  store.dispatch(getUserSessionRequest({ userId: 'user-1' }));
  await stateFulfils(state => !state.userSessionReducer.isFetching);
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
