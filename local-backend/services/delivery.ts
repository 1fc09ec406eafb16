import { answer, refuse } from '../answers';
import { arrange, KYC_JOURNEY, newDelivery, newPickup, orderSim, slotDays, tagOf } from '../deliveries';
import { anyText, json, number, oneOf, record, text } from '../fields';
import { hints } from '../hints';
import { isCovered } from '../iraq/addresses';
import { storeRecord, stores } from '../iraq/places';
import { startClock } from '../orderWalk';
import { mine, type Person } from '../person';
import { gateway, get, post, put, type Call } from '../routes';
import { memory } from '../state';

const signedIn = (call: Call<unknown>) => {
  try {
    return call.me;
  } catch {
    return undefined;
  }
};

/** Whom a call names. A subscriber is answered only himself; a newcomer may still have a guest's token. */
export const ownerOf = (call: Call<unknown>, id: string) => {
  const person = call.state.find(id);
  if (!person) throw answer(400, { error: '[user-details] User Not Found', status: 'NOT_FOUND' });
  if (signedIn(call) || !person.journey.currentStage) mine(person.user, call.me);
  return person;
};

const deliveryOf = (person: Person) => {
  if (!person.delivery) throw answer(404, { status: 'NOT_FOUND' });
  return person.delivery;
};

const storeWithId = (id: string | number) =>
  stores.find(store => store.id === Number(id)) ?? refuse(404, `no store is ${id}`);

const addressBody = json({
  email: text,
  firstName: text,
  lastName: anyText,
  mobileNumber: text,
  registered: oneOf(true),
  orderType: oneOf('', 'KYC', 'SIM_SWAP'),
  deliveryDetails: record({
    street: anyText,
    building: anyText,
    apartment: anyText,
    city: anyText,
    countryCode: oneOf('964'),
    latitude: number,
    longitude: number,
    mobileNumber: text,
    deliveryInstructions: anyText,
  }),
});

const takeAddress = (call: Call<Awaited<ReturnType<typeof addressBody.read>>>) => {
  const { email, orderType, deliveryDetails } = call.body;
  const person = ownerOf(call, email);
  const refusal = (error: string) => answer(400, { errorMap: { errors: [error] } });
  if (!/^7\d{9}$/.test(deliveryDetails.mobileNumber)) {
    return refusal('Number does not match the provided country');
  }
  if (!isCovered(deliveryDetails)) return refusal('CITY_NOT_AVAILABLE');

  const fresh = newDelivery(deliveryDetails, orderType);
  const known = person.delivery;
  const isSameOrder = known && !orderType && !known.userCancelled && known.status !== 'DELIVERED';
  if (isSameOrder && !tagOf(fresh).length) {
    deliveryDetails.deliveryInstructions = [deliveryDetails.deliveryInstructions, ...tagOf(known)].join(
      ' # ',
    );
  }
  arrange(person, 'delivery', isSameOrder ? { ...known, storeId: fresh.storeId, deliveryDetails } : fresh);
  return person.delivery;
};

/** Somebody else is always quicker to the last window of the last day. */
const contested = memory(() => ({ isTaken: false }));

const reservationBody = json({
  email: text,
  deliverOn: record({ date: text, slot: record({ start: text, end: text }) }),
});

const reserve = (call: Call<Awaited<ReturnType<typeof reservationBody.read>>>) => {
  const { email, deliverOn } = call.body;
  const delivery = deliveryOf(ownerOf(call, email));
  const days = slotDays();
  const day = days.find(({ date }) => date === deliverOn.date);
  const slot = day?.timeSlots.find(
    ({ start, end }) => start === deliverOn.slot.start && end === deliverOn.slot.end,
  );
  const isContested = day === days.at(-1) && slot === day?.timeSlots.at(-1);
  if (isContested) contested(call.state).isTaken = true;
  if (!slot || isContested) return answer(409, { status: 'SLOT_NOT_AVAILABLE' });
  Object.assign(delivery, { deliverOn, deliveryAllowed: true });
  return {};
};

const watcherOf = (call: Call) => {
  const person = ownerOf(call, call.params[0]);
  startClock(person);
  return person;
};

const readTrigger = (call: Call) => deliveryOf(watcherOf(call));

export const delivery = gateway('delivery', [
  post('/delivery/request', addressBody, takeAddress),
  put('/delivery/reschedule/address', addressBody, call => {
    deliveryOf(ownerOf(call, call.body.email));
    return takeAddress(call);
  }),

  get('/delivery/slots?storeId={0}', ({ state, params: [id] }) => {
    storeWithId(id);
    const slots = slotDays();
    if (contested(state).isTaken) slots.at(-1)!.timeSlots.pop();
    return { slots };
  }),
  post('/delivery/reserve', reservationBody, reserve),
  put('/delivery/reschedule', reservationBody, reserve),

  put('/delivery/order', json({ email: text, journeyType: anyText, requestId: anyText }), call => {
    const { email, journeyType, requestId: named } = call.body;
    const person = ownerOf(call, email);
    const known = deliveryOf(person);
    const [journey = journeyType, requestId = named] = tagOf(known);
    if (!known.deliverOn) return refuse(409, 'no slot is reserved');
    if (journeyType !== KYC_JOURNEY && named && named !== requestId) {
      return refuse(400, `the order is ${requestId}, not ${named}`);
    }
    // The count of attempts rises when one fails, not here.
    if (!known.status || known.status === 'CANCELLED') orderSim(person, journey, requestId);
    return {};
  }),

  get('/delivery/details?user={0}', call => deliveryOf(ownerOf(call, call.params[0]))),
  get('/delivery/trigger/details?user={0}', readTrigger),
  get('/delivery/trigger/details?user={0}&requestType={1}', call => {
    oneOf('SIM_SWAP', 'true')(call.params[1], 'requestType');
    return readTrigger(call);
  }),
  get('/delivery/trigger/details/v2/{0}?preferredLang={1}', call => {
    const { delivery, pickup } = watcherOf(call);
    return {
      deliveryDetailsDTO: delivery,
      storePickupDetailsDTO: pickup,
      irmTriggerReceived: Boolean((delivery ?? pickup)?.irmTriggerReceived),
    };
  }),

  post('/storepickup', json({ email: text, storeId: number }), call => {
    arrange(ownerOf(call, call.body.email), 'pickup', newPickup(storeWithId(call.body.storeId)));
    return {};
  }),
]);

export const pickupStores = gateway('master/cache', [
  get(
    '/master/store?cityId={0}&neighbourhoodId={1}&preferredLang={2}',
    ({ params: [city, district, language] }) =>
      stores
        .filter(
          ({ cityId, neighbourhoodId }) => cityId === Number(city) && neighbourhoodId === Number(district),
        )
        .map(store => storeRecord(store, oneOf('en', 'ar', 'ku')(language, 'preferredLang'))),
  ),
]);

export const repeatedCheck = gateway('kyc', [
  put('/kyc/updatekyc', json({ userId: text, kyc2Status: oneOf('INPROGRESS') }), ({ body, me }) => {
    mine(body.userId, me);
    me.kyc = { ...me.kyc, kyc2Status: body.kyc2Status };
    return {};
  }),
]);

export const deliveryHints = hints('Delivery', [
  ['7 and nine more digits', 'a contact number that is taken; any other is refused'],
  ['Kut, or far from a city', 'no courier comes there'],
  ['the very last time slot', 'somebody else reserves it first'],
]);
