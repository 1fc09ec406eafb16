import { rootReducer } from '@/app/rootReducer';
import { getState } from '@/services/state/handle';
import { actionSignOut } from '@/services/state/signOut';
import { servers, tokensFor } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { logoutApp } from './logout';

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
