import AsyncStorage from '@react-native-async-storage/async-storage';
import { type Call, servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { type DeliveryRequestOptions, requestDelivery } from './addressRequest';
import { readDeliveryTrigger } from './delivery';
import { getInstructions, KYC_JOURNEY, readJourneyTag, writeInstructions } from './journeyTag';
import type { DeliveryChain } from './records';
import { readDeliverySlots, reserveTimeSlot } from './timeSlots';

const profile = { user: 'u+1', emailId: 'sara@example.com', firstName: 'Sara', lastName: 'Ali' };
const signUp = { email: 'new@example.com', name1: 'Lana', name2: 'Hawre', name4: 'Sharif' };

const start = async (kycDTO: object | null = { requestId: 'K1' }) => {
  await AsyncStorage.setItem('accountCreationDetails', JSON.stringify(signUp));
  servers.calls.length = 0;
  servers.gateway = () => [200, { storeId: 7 }];
  startStore({
    ...signedIn,
    profileReducer: { profile: { ...profile, kycDTO } },
    deliveryDetaiReducer: { deliveryDetail: { deliveryInstructions: 'old # J # R' } },
  });
};

const named = ({ method, address }: Call) => `${method} ${address.split('/1.0')[1]}`;
const kyc = { isInAppp: true, deliveryType: 'DELIVERY_KYC' } as const;
const swap = { isInAppp: true, deliveryType: 'DELIVERY_SIM_SWAP' } as const;
const sendAddress = (chain: DeliveryChain) =>
  requestDelivery({ ...chain, comment: 'gate 2' } as DeliveryRequestOptions);

test.each([
  [' # J # R', 'J', 'R', ''],
  ['note # J', '', '', 'note # J'],
  ['', '', '', ''],
  [5 as unknown as string, '', '', '5'],
  [writeInstructions('flat #4, #5', { journey: 'J', requestId: 'R' }), 'J', 'R', 'flat ＃4, ＃5'],
])('the instructions "%s" hold a journey, a request id and a note', (text, journey, requestId, note) => {
  expect([readJourneyTag(text), getInstructions(text)]).toEqual([{ journey, requestId }, note]);
});

test.each<[DeliveryChain, string, string, string, string]>([
  [{}, 'post /delivery/request', 'Hawre', '', 'gate 2'],
  [{ deliveryType: 'DELIVERY_KYC' }, 'post /delivery/request', 'Hawre', '', 'gate 2'],
  [kyc, 'post /delivery/request', 'Ali', 'KYC', `gate 2 # ${KYC_JOURNEY} # K1`],
  [swap, 'post /delivery/request', 'Ali', 'SIM_SWAP', 'gate 2'],
  [{ ...swap, isReschedule: true }, 'put /delivery/reschedule/address', 'Ali', '', 'gate 2 # J # R'],
])('the address of %j', async (chain, call, lastName, orderType, deliveryInstructions) => {
  await start();
  await sendAddress(chain);
  expect(servers.calls.map(named)).toEqual([call]);
  expect(JSON.parse(servers.calls[0].body)).toMatchObject({
    lastName,
    orderType,
    deliveryDetails: { lastName, deliveryInstructions },
  });
});

const slot = { start: '08:00:00', end: '10:00:00' };
const date = '2026-12-27';

test.each<[unknown, object[]]>([
  [[], []],
  [null, []],
  [{ slots: {} }, []],
  [{ slots: [null, { timeSlots: [slot] }, { date, timeSlots: null }] }, [{ date, timeSlots: [] }]],
  [{ slots: [{ date, timeSlots: [null, { start: '08:00:00' }, slot] }] }, [{ date, timeSlots: [slot] }]],
])('of the slots in %j the sound ones are offered', async (body, slots) => {
  await start();
  servers.gateway = () => [200, body];
  expect(await readDeliverySlots({ storeId: 7 })).toEqual({ is: 'answer', answer: { slots } });
});

test('only a delivery for the identity check needs one in the profile', async () => {
  await start(null);
  expect([(await sendAddress(kyc)).is, (await sendAddress(swap)).is]).toEqual(['error', 'answer']);
  expect(servers.calls).toHaveLength(1);
});

const NOT_FOUND = '[user-details] User Not Found';

test.each([
  [400, { error: NOT_FOUND, status: 'NOT_FOUND' }, NOT_FOUND],
  [400, { errorMap: { errors: ['X', 'Number does not match the provided country'] } }, 'PHONE_INCORRECT'],
  [400, { errorMap: { errors: ['CITY_NOT_AVAILABLE'] } }, 'ADDRESS_INCORRECT'],
  [400, { errorMap: { errors: [] } }, 'Status 400'],
  [400, undefined, 'Status 400'],
  [403, undefined, 'ADDRESS_INCORRECT'],
  [404, { error: NOT_FOUND, status: 'NOT_FOUND' }, 'Status 404'],
])('an address refused with %i %j fails with "%s"', async (status, body, message) => {
  await start();
  servers.gateway = () => [status, body];
  expect(await sendAddress({})).toMatchObject({ is: 'error', error: { message } });
});

const window = { date: '2026-01-05', slot: { start: '09:00', end: '12:00' } };
const [reserve, reorder] = ['post /delivery/reserve', 'put /delivery/order'];

test.each<[DeliveryChain, string[], object]>([
  [{}, [reserve], { email: signUp.email, deliverOn: window }],
  [{ isCancelled: true }, [reserve, reorder], { email: signUp.email, journeyType: 'J', requestId: 'R' }],
  [kyc, [reserve, reorder, 'put /kyc/updatekyc'], { userId: 'u+1', kyc2Status: 'INPROGRESS' }],
  [
    { ...kyc, isReschedule: true },
    ['put /delivery/reschedule'],
    { email: profile.emailId, deliverOn: window },
  ],
])('the booking of %j', async (chain, calls, lastBody) => {
  await start();
  await reserveTimeSlot({ ...chain, ...window });
  expect(servers.calls.map(named)).toEqual(calls);
  expect(JSON.parse(servers.calls.at(-1)!.body)).toEqual(lastBody);
});

test('a booking stops at its first failure, and names an unknown user whatever the status', async () => {
  await start();
  servers.gateway = call => (named(call) === reorder ? [404, { error: NOT_FOUND }] : [200]);
  expect(await reserveTimeSlot({ ...kyc, ...window })).toMatchObject({ error: { message: NOT_FOUND } });
  expect(servers.calls.map(named)).toEqual([reserve, reorder]);
});

test('only a subscriber asks for the delivery of a SIM swap, under his encoded id', async () => {
  await start();
  await AsyncStorage.setItem('USER_ID', 'n1');
  await readDeliveryTrigger({ isInAppp: true, isSimSwap: 'SIM_SWAP' });
  await readDeliveryTrigger({ isSimSwap: 'SIM_SWAP' });
  expect(servers.calls.map(({ address }) => address.split('?')[1])).toEqual([
    'user=u%2B1&requestType=SIM_SWAP',
    'user=n1',
  ]);
});
