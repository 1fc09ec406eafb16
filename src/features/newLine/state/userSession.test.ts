import { actionSignOut } from '@/services/state/signOut';
import { stateFulfils } from '@/services/state/handle';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { getUserSessionRequest } from './userSession';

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
