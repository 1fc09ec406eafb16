import { setToken } from '@/services/identity/tokens';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { readLine, reloadLine } from './reloadLine';

const OWN = '7701000001';
const subscriber = { ...signedIn, profileReducer: { profile: { phoneNo: OWN } } };
const called = () =>
  servers.calls.map(({ address }) => (address.includes('/usagedetails/') ? 'usage' : 'catalogue'));

beforeEach(() => {
  setToken('token');
  servers.calls.length = 0;
});

test('what a purchase has changed stays hidden until the newest reading has ended', async () => {
  const { getState } = startStore(subscriber);
  servers.gateway = () => [200, { Results: [], availableAmount: 1000 }];
  await readLine(OWN);
  expect([getState().lineReducer.reading, called()]).toEqual([null, ['catalogue', 'usage']]);

  const purchase = reloadLine();
  const returnToApp = readLine(OWN);
  await purchase;
  expect(getState().lineReducer.reading).toEqual({ isAfterChange: true });
  await returnToApp;
  expect(getState().lineReducer.reading).toBeNull();
  expect(called().slice(2)).toEqual(['catalogue', 'usage']);
});

test('without a catalogue the reading ends after a few attempts', async () => {
  const { getState } = startStore(subscriber);
  servers.gateway = () => [500];
  await readLine(OWN);
  expect([getState().lineReducer.reading, called()]).toEqual([null, Array(5).fill('catalogue')]);
});
