import { servers } from '@/testing/fakeServers';
import { dropHeldRequests, setOnline, signedIn, startStore } from '@/testing/startStore';
import { placeSwapOrder } from './placeSwapOrder';

jest.mock('@/services/analytics');

const place = () => placeSwapOrder({ kind: 'SIM', price: 5000, paymentMode: 'TOPUP' });
const asBefore = { activationStatus: 'ACTIVATED', order: { orderNumber: '1' } };
const swapping = { activationStatus: 'SIM_SWAP', order: { orderNumber: '2' } };

beforeEach(() => {
  jest.useFakeTimers();
  startStore({ ...signedIn, profileReducer: { profile: asBefore } });
});

test.each<[string, [number] | undefined, profile: object, ending: object]>([
  ['the profile names it', undefined, swapping, { is: 'answer', answer: '2' }],
  ['the service has failed', [500], asBefore, { is: 'error' }],
  ['it may yet be carried out', undefined, asBefore, { is: 'error', error: 'unconfirmed' }],
  ['the gateway has stopped waiting', [504], asBefore, { is: 'error', error: 'unconfirmed' }],
])('a swap without a clear answer: %s', async (_, reply, profile, ending) => {
  servers.gateway = ({ address }) => (address.endsWith('/productorder') ? reply : [200, profile]);
  expect(await place()).toEqual(ending);
});

test('a swap that was never sent has failed, without a wait for the network', async () => {
  setOnline(false);
  const placing = place();
  await jest.advanceTimersByTimeAsync(0);
  dropHeldRequests();
  expect(await placing).toEqual({ is: 'error' });
});
