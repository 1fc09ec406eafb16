import type { AddonOffer } from '@/features/addons/state/offers';
import { pickOf, saveRoam } from '@/features/addons/state/savedAddons';
import { setToken } from '@/services/identity/tokens';
import { actionSignOut } from '@/services/state/signOut';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { readLine, reloadLine } from './reloadLine';

const OWN = '7701000001';
const subscriber = {
  ...signedIn,
  profileReducer: { profile: { phoneNo: OWN } },
  subscriptionReducer: { subscriptionData: {} },
};
const called = () =>
  servers.calls.map(({ address }) => (address.includes('/usagedetails/') ? 'usage' : 'catalogue'));

beforeEach(() => {
  setToken('token');
  servers.calls.length = 0;
  servers.gateway = () => [200, { Results: [], availableAmount: 1000 }];
});

test('what a purchase has changed stays hidden until the newest reading has ended', async () => {
  const { getState } = startStore(subscriber);
  await readLine(OWN);
  expect([getState().lineReducer.reading, called()]).toEqual([null, ['catalogue', 'usage']]);

  const purchase = reloadLine();
  const returnToApp = readLine(OWN);
  await purchase;
  expect(getState().lineReducer.reading).toEqual({ isAfterChange: true });
  await returnToApp;
  expect(getState().lineReducer.reading).toBeNull();
  expect(called().slice(2)).toEqual(['catalogue', 'usage']);

  // The catalogue from before a purchase serves only until there is a newer one.
  servers.gateway = () => [500];
  await reloadLine();
  await readLine(OWN);
  expect(called().slice(4)).toEqual(['catalogue', 'usage', 'catalogue', 'usage']);
});

test('the first outage of the catalogue is met with a few attempts, each later reading with one', async () => {
  const { getState } = startStore(subscriber);
  servers.gateway = () => [500];
  // The stored number is read first, and the profile's arrival begins anew.
  await Promise.all([readLine(OWN), readLine(OWN)]);
  expect([getState().lineReducer.reading, called()]).toEqual([null, Array(5).fill('catalogue')]);
  await readLine(OWN);
  expect([getState().lineReducer.reading, called().length]).toEqual([null, 6]);
  // Whoever has topped up meanwhile sees it all the same.
  await reloadLine();
  expect(called().slice(6)).toEqual(['catalogue', 'usage']);
});

test('only a change takes back what was picked from the catalogue', async () => {
  const { dispatch, getState } = startStore(subscriber);
  const picks = () => getState().intlRoamReducer.roamSavedAddon.length;
  await readLine(OWN);
  servers.gateway = () => [500];
  await reloadLine();
  dispatch(saveRoam(pickOf({} as AddonOffer)));
  await readLine(OWN);
  expect(picks()).toBe(1);
  await reloadLine();
  expect(picks()).toBe(0);
});

test('a reading ends with the sign-out, and does not end that of the next user', async () => {
  const { dispatch, getState } = startStore(subscriber);
  const first = reloadLine();
  dispatch(actionSignOut());
  expect(getState().lineReducer.reading).toBeNull();

  const next = readLine('7701000002');
  const { reading } = getState().lineReducer;
  await first;
  expect(getState().lineReducer).toEqual({ reading, failures: 0 });
  await next;
  expect(getState().lineReducer.reading).toBeNull();
});
