import { answer, refuse } from '../answers';
import { priced } from '../carts';
import { anyText, json, listOf, oneOf, optional, record, text } from '../fields';
import { hints } from '../hints';
import { storeRecord, stores } from '../iraq/places';
import { journeyType, lineOrderOf } from '../newcomers';
import { trait, type Person } from '../person';
import { findCode, isGoodAt, promoCodes, rejectedCode } from '../promoCodes';
import { gateway, get, post, put } from '../routes';
import type { State } from '../state';
import { sessionOf } from './onboarding';

/** What only the last check before the order finds out: this number was sold meanwhile, or the account shut for it. */
export const lastCheck = trait(({ phoneNo }) => ({ phoneNo, isNumberLost: false, isDisabled: false }));

const userOf = (state: State, id: string) => {
  const person = state.byUserId(id);
  if (!person?.registration)
    throw answer(404, { error: '[user-details] User Not Found', status: 'NOT_FOUND' });
  return person;
};

const handOver = ({ delivery, pickup }: Person, language: 'en' | 'ar' | 'ku') => {
  if (pickup) {
    const store = stores.find(({ id }) => id === pickup.storeId)!;
    return { deliveryType: 'STORE_PICKUP', storeDetails: storeRecord(store, language) };
  }
  if (!delivery) return { deliveryType: null };
  const { apartment, building, street, province, city, latitude, longitude } = delivery.deliveryDetails;
  return {
    deliveryType: 'HOME_DELIVERY',
    deliveryAddress: [...new Set([apartment, building]), street, province, city].filter(Boolean).join(', '),
    latitude,
    longitude,
    deliveryDate: delivery.deliverOn?.date ?? null,
    startDeliveryTime: delivery.deliverOn?.slot.start ?? null,
    endDeliveryTime: delivery.deliverOn?.slot.end ?? null,
  };
};

const cartFields = {
  userId: text,
  items: listOf(record({ productType: text })),
  couponCode: optional(anyText),
  promoCode: optional(anyText),
};

export const checkoutCart = gateway('cart', [
  get('/checkout/loaddetails?userId={0}&preferredLang={1}', ({ state, params: [id, language] }) => {
    const person = userOf(state, id);
    return { cartDTO: person.cart, ...handOver(person, oneOf('en', 'ar', 'ku')(language, 'preferredLang')) };
  }),

  // Only the codes are taken from the cart that is sent.
  put('/cart/promotion', json(cartFields), ({ state, body }) => {
    const person = state.customer(body.userId);
    if (!person.cart) return answer(404, { error: 'CART_NOT_FOUND', status: 'NOT_FOUND' });
    const { couponCode, promoCode } = body;
    if (couponCode && promoCode) return refuse(400, 'a cart takes one code');
    const rejected = rejectedCode(body, 'entry');
    if (rejected)
      return answer(400, { error: `${rejected.toUpperCase()}_CODE_NOT_VALID`, status: 'INVALID_REQUEST' });
    return (person.cart = priced({ ...person.cart, couponCode, promoCode }));
  }),

  post('/cart/{0}/promotion/cancel', json({}), () => answer(204)),
]);

export const codeValidation = gateway('promotion', [
  get('/promotion/coupon/validate?userId={0}&code={1}', ({ params: [, typed] }) => {
    const code = findCode(typed);
    if (!code) return answer(404, { error: 'COUPON_NOT_FOUND', status: 'NOT_FOUND' });
    return {
      couponDetails: { type: { name: code.isReferral ? 'REFERRAL' : 'DISCOUNT' } },
      eligible: isGoodAt(code, 'entry'),
    };
  }),
]);

const deliveryCheck = ({ delivery, journey }: Person) => {
  if (journey.journeyType?.endsWith('QELO_SIM')) return { error: false, errorMsg: 'NON_DELIVERABLE_JOURNEY' };
  if (!delivery) return { error: true, errorMsg: 'DELIVERY_NOT_FOUND' };
  const { storeId, deliveryAllowed, deliverOn } = delivery;
  const isAhead = Boolean(deliverOn) && new Date(`${deliverOn.date}T${deliverOn.slot.start}Z`) > new Date();
  return { storeId, deliveryAllowed: deliveryAllowed && isAhead };
};

const CODE_ERRORS = { promo: 'INVALID_COUPON_CODE', referral: 'INVALID_REFERRAL_CODE' };

export const checkoutStatus = gateway('onboarding', [
  post(
    '/user-session/checkout/stage',
    json({ cartDTO: record(cartFields), userId: text, journeyType }),
    ({ state, body }) => {
      const person = userOf(state, body.userId);
      const { currentStage, userDetails, orderDetailsDTO } = sessionOf(state, person);
      const { phoneNo, isNumberLost, isDisabled } = lastCheck(person);
      const isSameNumber = phoneNo === person.phoneNo;
      const rejected = rejectedCode(body.cartDTO, 'status');
      return {
        currentStage: lineOrderOf(state, person)?.state === 'PAID' ? 'CONFIRM_PAYMENT' : currentStage,
        userDetails: { ...userDetails, ...(isSameNumber && isNumberLost && { phoneNo: null }) },
        userAccountStatus: { error: false, disabled: isSameNumber && isDisabled },
        cartDetails: { error: Boolean(rejected), errorMsg: rejected ? CODE_ERRORS[rejected] : null },
        deliveryDetailsDTO: deliveryCheck(person),
        orderDetailsDTO: orderDetailsDTO && { state: orderDetailsDTO.state },
      };
    },
  ),
]);

export const codeHints = hints(
  'Codes at the checkout',
  Object.entries(promoCodes).map(([name, { shows }]) => [name, shows]),
);
