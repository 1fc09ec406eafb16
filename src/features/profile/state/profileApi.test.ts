import { setToken } from '@/services/identity/tokens';
import { servers, tokensFor } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { getProfileData, getUserRewardStatus } from './profileApi';

jest.mock('@/services/device/restart');

// The menu hides its rows meanwhile: the old record may not know of a SIM swap under way.
test('the record counts as being read until it has come, whatever else comes first', async () => {
  setToken(tokensFor('user').access_token);
  const { getState } = startStore(signedIn);
  const gate = { open: () => {} };
  const opened = new Promise<void>(resolve => (gate.open = resolve));
  servers.gateway = async ({ address }) => {
    if (!address.includes('/voucher/')) await opened;
    return [200, { eligible: true, languageCode: 'en' }];
  };

  const reading = getProfileData();
  await getUserRewardStatus('7701000001');
  expect(getState().profileReducer).toMatchObject({ isFetching: true, userReward: { eligible: true } });

  gate.open();
  expect((await reading).is).toBe('answer');
  expect(getState().profileReducer.isFetching).toBe(false);
});

test('the language that an account has on the server does not wait for its details', async () => {
  setToken(tokensFor('user').access_token);
  const { getState } = startStore(signedIn);
  servers.gateway = ({ address }) =>
    address.includes('/user/details') ? [503] : [200, { languageCode: 'ku' }];
  await getProfileData();
  expect(getState().appPersistReducer.languageCode).toBe('ku');
});
