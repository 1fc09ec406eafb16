import { accountAnswer, sessionAnswer } from '../additions';
import { json, oneOf, optional, text } from '../fields';
import { journeyType, lineOrderOf } from '../newcomers';
import { mine, type Person } from '../person';
import { gateway, get, post } from '../routes';
import type { State } from '../state';

const userDetails = (person: Person) => {
  const { user, firstName, name2, name3, lastName, emailId, dob, phoneNo, externalID, activationStatus } =
    person;
  // While a line waits for another SIM card, its registration is told as if it had never come to life.
  const isSwapping = activationStatus.endsWith('SIM_SWAP');
  return {
    user,
    firstName,
    name2,
    name3,
    lastName,
    emailId,
    dob,
    phoneNo,
    externalID,
    activationStatus,
    userRegistrationStage: isSwapping ? 'OTP_VERIFIED' : person.registration,
    deliveryType: person.journey.deliveryType,
  };
};

const orderDetails = (state: State, person: Person) => {
  const order = lineOrderOf(state, person);
  if (!order) return null;
  const { orders, payments } = state.book.of(person.user);
  return {
    orderId: order.id,
    finalPrice: order.amount,
    paidAmount: order.paid,
    state: order.state,
    voucherUsed: payments.some(({ orderId, method }) => orderId === order.id && method === 'VOUCHER'),
    size: orders.filter(({ type }) => type === order.type).length,
  };
};

/** All that is known of somebody's way to a line. */
export const sessionOf = (state: State, person: Person) =>
  sessionAnswer.complete(
    {
      userDetails: person.phoneNo || person.registration ? userDetails(person) : null,
      cartDetails: person.cart,
      // Where a store hands the SIM over, the answer has no delivery, not even an empty one.
      ...(!person.pickup && { deliveryDetailsDTO: person.delivery }),
      storePickupDetailsDTO: person.pickup,
      orderDetailsDTO: orderDetails(state, person),
      kycDTO: person.kyc,
      ...person.journey,
    },
    person,
    state,
  );

export const onboarding = gateway('onboarding', [
  post(
    '/onboarding/stage/{0}',
    json({ currentStage: text, journeyType, deliveryType: optional(oneOf('HOME_DELIVERY', 'STORE_PICKUP')) }),
    ({ state, params: [id], body }) => {
      Object.assign(state.customer(id).journey, body);
      return {};
    },
  ),

  get('/user-session/stage?userId={0}', ({ state, params: [id] }) => sessionOf(state, state.customer(id))),

  post(
    '/onboarding/user/details',
    json({ email: text, msisdn: text, userId: text }),
    ({ state, me, body }) => {
      mine(body.userId, me);
      const known = {
        kycDTO: me.kyc,
        deliveryDetailsDTO: me.delivery,
        storePickupDetailsDTO: me.pickup,
        order: me.order,
        autoRenewal: false,
      };
      return accountAnswer.complete(known, me, state);
    },
  ),
]);
