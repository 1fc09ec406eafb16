// Somebody has one delivery or one pickup (`person.delivery`, `person.pickup`), and every service shows that record.
import { asTimePasses, whenPaid } from './additions';
import { numberOf } from './book';
import { samplePoints } from './iraq/addresses';
import type { Point } from './iraq/ground';
import { storeFor, storeRecord, type Store } from './iraq/places';
import { daysFromNow, trait, type Person } from './person';

type Fields = Record<string, any>;

export const KYC_JOURNEY = 'KYC_FAILED||mPOS update rejected transaction';

const WINDOWS = [6, 8, 10, 12, 14, 16].map(hour => {
  const [start, end] = [hour, hour + 2].map(at => `${String(at).padStart(2, '0')}:00:00`);
  return { start, end };
});

/** A week of windows in UTC, from the next one on. */
export const slotDays = () =>
  [0, 1, 2, 3, 4, 5, 6]
    .map(days => daysFromNow(days).toISOString().slice(0, 10))
    .map(date => ({
      date,
      timeSlots: WINDOWS.filter(({ start }) => new Date(`${date}T${start}Z`) > new Date()),
    }))
    .filter(({ timeSlots }) => timeSlots.length);

/** The clock of an order: when its step began, in milliseconds since the epoch; 0 until the app has asked. */
export const dispatch = trait(() => ({ since: 0, isHeld: false }));

const noCourier = { vendorAddressId: null, merchantOrderId: null, driverDetails: null };

/** An address that a store serves. It has no status until it is ordered. */
export const newDelivery = (deliveryDetails: Point & Fields, orderType = '') => ({
  ...noCourier,
  status: null,
  orderType,
  numberOfRetries: 0,
  storeId: storeFor(deliveryDetails).id,
  deliveryAllowed: true,
  deliverOn: null,
  deliveryDetails,
  userCancelled: false,
  irmTriggerReceived: false,
});

export const newPickup = (store: Store) => ({
  status: null,
  requestId: null,
  storeId: store.id,
  storeDetails: { ...storeRecord(store, 'en'), latitude: store.latitude, longitude: store.longitude },
});

/** For somebody in `people/`: a delivery to a house in Baghdad, booked for tomorrow. */
export const withDelivery =
  (changes: Fields = {}, deliveryInstructions = '') =>
  (person: Person) => {
    const address = {
      ...samplePoints.covered,
      street: '14 Ramadan Street',
      building: 'Palm House',
      apartment: '7',
      province: 'Mansour',
      city: 'Baghdad',
      country: 'Iraq',
      mobileNumber: '7901112233',
      deliveryInstructions,
    };
    const deliverOn = { date: daysFromNow(1).toISOString().slice(0, 10), slot: WINDOWS[1] };
    person.delivery = { ...newDelivery(address), deliverOn, ...changes };
    person.pickup = null;
  };

/** For somebody in `people/`: a pickup in a store in Baghdad. */
export const withPickup =
  (changes: Fields = {}) =>
  (person: Person) => {
    person.pickup = { ...newPickup(storeFor(samplePoints.covered)), ...changes };
    person.delivery = null;
  };

export const tagOf = (delivery: Fields): string[] =>
  (delivery.deliveryDetails?.deliveryInstructions ?? '')
    .split('#')
    .slice(1, 3)
    .map((piece: string) => piece.trim());

/** Hands the delivery or pickup to those who carry it out: it waits for a courier or for the store. */
export const orderSim = (person: Person, journey: string, requestId: string, changes: Fields = {}) => {
  const { delivery, pickup } = person;
  if (pickup) Object.assign(pickup, { status: 'PENDING', userCancelled: false, requestId, ...changes });
  if (delivery) {
    const [note] = (delivery.deliveryDetails?.deliveryInstructions ?? '').split(' # ');
    const deliveryInstructions = [note, journey, requestId].join(' # ');
    Object.assign(delivery, noCourier, {
      status: 'PENDING',
      userCancelled: false,
      receivedAt: null,
      estimatedArrival: null,
      deliveryDetails: { ...delivery.deliveryDetails, deliveryInstructions },
      ...changes,
    });
  }
  dispatch(person).since = 0;
};

whenPaid.push((order, person, { book }) => {
  const bringsSim = ['NEW_CONNECTION', 'KIVO_MNP', 'SIM_SWAP'].includes(order.type);
  // The profile names the last order, whatever it was for.
  if (bringsSim || order.type === 'TOP_UP') person.order = { orderNumber: numberOf(order) };
  if (!bringsSim) return;
  const journey = order.type === 'SIM_SWAP' ? order.type : (person.journey.journeyType ?? order.type);
  const isCash = book.payments.some(({ orderId, method }) => orderId === order.id && method === 'CASH');
  orderSim(person, journey, numberOf(order), { paymentMode: isCash ? 'CASH' : 'CARD' });
});

const setAside = trait(() => ({ delivery: null as Fields | null, pickup: null as Fields | null }));

/** Delivery and pickup replace each other. The former one is kept: the newcomer may go back to it before he pays. */
export const arrange = (person: Person, kind: 'delivery' | 'pickup', record: Fields) => {
  const other = kind === 'delivery' ? 'pickup' : 'delivery';
  if (person[other]) setAside(person)[other] = person[other].status ? null : person[other];
  person[other] = null;
  person[kind] = record;
  if (person.journey.currentStage) {
    person.journey.deliveryType = kind === 'delivery' ? 'HOME_DELIVERY' : 'STORE_PICKUP';
  }
};

asTimePasses.push(person => {
  const kind = person.journey.deliveryType === 'STORE_PICKUP' ? 'pickup' : 'delivery';
  const earlier = setAside(person)[kind];
  if (earlier && !person[kind]) arrange(person, kind, earlier);
});
