import { actionSignOut } from '@/services/state/signOut';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { readSavedSession } from './userSession';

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
