// An ordered SIM comes by the clock. That starts when the app first asks, so that nobody has missed the courier.
import { asTimePasses } from './additions';
import { refuse } from './answers';
import { dispatch, tagOf } from './deliveries';
import { sendCourier } from './iraq/couriers';
import type { Person } from './person';
import type { State } from './state';

/** Each step with its seconds. */
const BY_COURIER = {
  NO_COURIER: 10,
  PENDING: 35,
  ACCEPTED: 5,
  ASSIGNED: 5,
  PICKUP_READY: 5,
  OUT_FOR_DELIVERY: 60,
  DELIVERED: 20,
  ACTIVATION: Infinity,
};
const IN_STORE = { PENDING: 10, CONFIRMED: 90, ACTIVATION: Infinity };

export const STEPS = [...Object.keys(BY_COURIER), 'CONFIRMED', 'FAILED'] as Step[];
export type Step = keyof typeof BY_COURIER | keyof typeof IN_STORE | 'FAILED';

const DRIVER = { firstName: 'Haider', lastName: 'Jasim', mobile: '+964 770 555 0142' };

const utc = (moment: number) => new Date(moment).toISOString().slice(0, 19);

const stepsOf = ({ pickup }: Person): Partial<Record<Step, number>> => (pickup ? IN_STORE : BY_COURIER);

const stepOf = ({ delivery, pickup }: Person): Step | undefined => {
  if ((delivery ?? pickup)?.irmTriggerReceived) return 'ACTIVATION';
  return delivery?.status === 'PENDING' && !delivery.vendorAddressId
    ? 'NO_COURIER'
    : (delivery ?? pickup)?.status;
};

/** A swap or a second check of the documents that came to nothing can be asked for again. */
export const giveUpVisit = (person: Person, { book }: State) => {
  if (person.delivery?.orderType === 'KYC') person.kyc = { ...person.kyc, kyc2Status: 'REJECTED' };
  if (person.delivery?.orderType !== 'SIM_SWAP') return;
  const order = book.lastOrder(person, 'SIM_SWAP');
  if (order?.state === 'PAID') {
    order.state = 'CANCELLED';
    const isCharged = book.payments.some(
      ({ orderId, method }) => orderId === order.id && method === 'BALANCE',
    );
    if (isCharged) book.credit(person, order.paid, 'SIM_SWAP refund');
  }
  person.activationStatus = 'ACTIVATED';
};

const moveCourier = (state: State, person: Person, step: Step) => {
  const delivery = person.delivery!;
  if (step === 'NO_COURIER') {
    return void Object.assign(delivery, { status: 'PENDING', vendorAddressId: null, merchantOrderId: null });
  }
  const now = Date.now();
  const [, requestId = person.order?.orderNumber ?? person.user] = tagOf(delivery);
  delivery.vendorAddressId ??= `address-${requestId}-${delivery.numberOfRetries}`;
  delivery.merchantOrderId ??= requestId;
  delivery.receivedAt ??= utc(now);
  delivery.status = { FAILED: 'CANCELLED', ACTIVATION: 'DELIVERED' }[step as string] ?? step;

  if (step === 'OUT_FOR_DELIVERY') {
    const ride = BY_COURIER[step] * 1000;
    Object.assign(delivery, { driverDetails: DRIVER, estimatedArrival: utc(now + ride) });
    const progress = () => Math.min(1, (Date.now() - (dispatch(person).since || Date.now())) / ride);
    sendCourier(state, delivery.vendorAddressId, delivery.deliveryDetails, progress);
  } else if (step === 'FAILED') {
    delivery.numberOfRetries += 1;
    if (delivery.orderType === 'SIM_SWAP') giveUpVisit(person, state);
  } else if (step === 'ACTIVATION' && delivery.orderType === 'KYC') {
    person.kyc = { ...person.kyc, kyc2Status: 'ACCEPTED' };
  }
};

const reach = (state: State, person: Person, step: Step) => {
  const record = person.delivery ?? person.pickup ?? refuse(404, `${person.phoneNo} has ordered no SIM`);
  if (!stepsOf(person)[step] && !(step === 'FAILED' && person.delivery))
    refuse(400, `${step} is no step of it`);
  record.irmTriggerReceived = step === 'ACTIVATION';
  if (person.delivery) moveCourier(state, person, step);
  else record.status = step === 'PENDING' ? step : 'CONFIRMED';
};

/** For somebody in `people/`: his order has come that far, and goes on from there. */
export const atStep = (step: Step) => (person: Person, state: State) => reach(state, person, step);

/** Puts an order at a step, or leaves it at its own, and holds it there unless told otherwise. */
export const setStep = (state: State, person: Person, step?: Step, isHeld = true) => {
  if (step) reach(state, person, step);
  Object.assign(dispatch(person), { since: Date.now(), isHeld });
};

export const startClock = (person: Person) => void (dispatch(person).since ||= Date.now());

asTimePasses.push((person, state) => {
  const clock = dispatch(person);
  const steps = Object.entries(stepsOf(person)) as [Step, number][];
  let at = steps.findIndex(([step]) => step === stepOf(person));
  if (at < 0 || !clock.since || clock.isHeld) return;
  while (Date.now() >= clock.since + steps[at][1] * 1000) {
    clock.since += steps[at][1] * 1000;
    reach(state, person, steps[++at][0]);
  }
});
