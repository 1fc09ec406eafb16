import { describeOrder, takeIn } from '../orderStatus/orderView';
import type { DeliveryTrigger } from '../state/records';
import { advance, canBeChanged, judge, type Progress } from './progress';

const local = (day: number, hour: number) => new Date(2030, 0, day, hour, 5).toISOString().slice(0, 19);

const placed: DeliveryTrigger = {
  vendorAddressId: 'a1',
  merchantOrderId: '7',
  receivedAt: local(4, 9),
  estimatedArrival: local(5, 14),
};

const after = (...records: DeliveryTrigger[]) =>
  records.reduce<Progress | undefined>(
    (known, record) => advance(known, { ...placed, ...record }, 'kyc'),
    undefined,
  )!;

test.each([
  ['PENDING', 'kyc', 0, '09:05 am', '', true, 15_000],
  ['ACCEPTED', 'kyc', 0, '09:05 am', '', false, 15_000],
  ['ASSIGNED', 'kyc', 0, '09:05 am', '', true, 15_000],
  ['PICKUP_READY', 'kyc', 0, '09:05 am', '', false, 15_000],
  ['OUT_FOR_DELIVERY', 'newLine', 1, '09:05 am', '02:05 pm', false, 15_000],
  ['DELIVERED', 'simSwap', 2, '09:05 am', '02:05 pm', false, 'delivered'],
  ['DELIVERED', 'newLine', 2, '', '02:05 pm', false, 'delivered'],
  ['CANCELLED', 'kyc', 0, '', '', true, 'failed'],
  [null, 'kyc', 0, '', '', true, 10_000],
  ['ON_HOLD', 'kyc', 0, '', '', true, 15_000],
] as const)('the status %s in %s', (status, variant, activeIndex, receival, arrival, isOpen, next) => {
  const progress = advance(undefined, { ...placed, status }, variant);
  expect(progress).toMatchObject({ activeIndex, orderTime: { receival, arrival } });
  expect(canBeChanged(progress)).toBe(isOpen);
  expect(judge({ ...placed, status }, variant)).toEqual({ isShown: true, next });
});

test.each([
  ['kyc', { vendorAddressId: null }, false, 10_000],
  ['kyc', { vendorAddressId: undefined, merchantOrderId: null }, true, 15_000],
  ['kyc', { irmTriggerReceived: true }, true, 15_000],
  ['kyc', { status: 'CANCELLED', userCancelled: true }, true, 'cancelled'],
  ['newLine', { merchantOrderId: null, irmTriggerReceived: true }, false, 10_000],
  ['newLine', { irmTriggerReceived: true }, false, 'activation'],
  ['simSwap', { merchantOrderId: '6', status: 'DELIVERED' }, false, 10_000],
  ['simSwap', { merchantOrderId: 7 }, true, 15_000],
] as const)('in %s a record with %j', (variant, changes, isShown, next) => {
  expect(judge({ ...placed, status: 'PENDING', ...changes }, variant, '7')).toEqual({ isShown, next });
});

test('a later answer takes back neither the lock, the step, the agent nor the door', () => {
  expect(canBeChanged(after({ status: 'ACCEPTED' }, { status: 'PENDING' }))).toBe(false);
  const setOut = {
    status: 'OUT_FOR_DELIVERY',
    driverDetails: { firstName: 'Haider', lastName: null, mobile: '0770' },
    deliveryDetails: { latitude: '33.3', longitude: '44.4' },
  };
  expect(
    after(setOut, { status: 'OUT_FOR_DELIVERY', vendorAddressId: 'a2' }, { status: 'PENDING' }),
  ).toMatchObject({
    activeIndex: 1,
    agent: { name: 'Haider', mobile: '0770' },
    ride: { channelId: 'a1', destination: { latitude: 33.3, longitude: 44.4 } },
  });
});

test('the day is a plain one, and an empty part of the address leaves no gap', () => {
  const deliverOn = { date: '2030-01-05', slot: { start: '', end: '' } };
  const deliveryDetails = {
    street: ' Palm Street ',
    building: ' ',
    apartment: 7 as any,
    city: '',
    country: 'Iraq',
  };
  expect(after({ deliverOn, deliveryDetails })).toMatchObject({
    date: 'Saturday 05 January 2030',
    address: 'Palm Street, 7, Iraq',
  });
});

test('a building that stands in for the apartment is named once', () => {
  const deliveryDetails = { building: 'Blue House', apartment: 'Blue House', city: 'Erbil' };
  expect(after({ deliveryDetails }).address).toBe('Blue House, Erbil');
});

const door = { latitude: 33, longitude: 44, deliveryInstructions: ' # JOIN_QELO # 9 ' };
const point = { latitude: 33, longitude: 44 };

test.each([
  [{}, {}, 15_000],
  [{ deliveryDetailsDTO: { merchantOrderId: null, deliveryDetails: door } }, { point }, 10_000],
  [
    { deliveryDetailsDTO: { ...placed, deliveryDetails: door } },
    { point, requestId: '9', hasCourier: true },
    15_000,
  ],
  [{ deliveryDetailsDTO: placed, irmTriggerReceived: true }, {}, 'activation'],
  [
    {
      storePickupDetailsDTO: { status: 'CONFIRMED', requestId: '9', storeDetails: { ...point, latitude: 0 } },
    },
    { isPickup: true, isStoreConfirmed: true, requestId: '9' },
    15_000,
  ],
])('the order status takes in %j', (answer, shown, next) => {
  const [{ delivery: _delivery, ...view }, follows] = takeIn({}, answer);
  expect([view, follows]).toEqual([shown, next]);
});

test('a pickup ends when it is cancelled, but not by the one that it was ordered in place of', () => {
  const answer = { storePickupDetailsDTO: { status: 'CANCELLED' } };
  expect(takeIn({ isStoreConfirmed: true }, answer)[1]).toBe('cancelled');
  expect(takeIn({}, answer)[1]).toBe(15_000);
});

test.each([
  ['SIM', 'STORE_PICKUP', 'Normal SIM'],
  ['eSIM', 'STORE_PICKUP', 'eSIM 10,000 IQD to be paid at Kivo main centre'],
  ['eSIM', 'NEW_TO_CLIENT', 'eSIM'],
  ['eSIM', 'HAVE_A_SIM', ''],
])('%s in an order of the kind %s', (productValue, orderSubType, text) => {
  const orderItems: any = [{ productDescription: 'SIM', productValue }];
  expect(describeOrder({ orderItems, orderSubType }).sim).toBe(text);
});
