import { clearUserSessionDetails } from '@/features/session/state/clearUserSessionDetails';
import { servers, tokensFor } from '@/testing/fakeServers';
import { startStore } from '@/testing/startStore';
import type { SignUpRecord } from '../state/signUpRecord';
import { hasTried, register } from './register';

jest.mock('@/services/analytics');

test('an account that awaits its sign-in is not handed to whoever begins anew on the phone', async () => {
  const store = startStore();
  servers.identity = ({ client_id }) => [200, tokensFor(client_id)];
  servers.gateway = ({ address }) =>
    address.includes('/user/activate/v2') ? [200, { status: 'ACCOUNT_REGISTERED' }] : [500];
  const details = { userId: 'user-1', email: 'lana@example.org', password: 'Tazu2024' } as SignUpRecord;

  expect(await register({ details })).toMatchObject({ error: 'notSignedIn' });
  expect(hasTried(details)).toBe(true);
  await clearUserSessionDetails(store.dispatch, false, true);
  expect(hasTried(details)).toBe(false);
});
