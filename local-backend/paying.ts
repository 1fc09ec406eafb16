// What every way of paying has in common.
import { whenPaid } from './additions';
import { answer, refuse } from './answers';
import { dueOf, isOpen, type Order } from './book';
import { addToHistory } from './history';
import { rejectedCode } from './promoCodes';
import { rechargeBonus } from './rechargeBonus';
import type { State } from './state';

export const isForLine = ({ type }: Order) => type === 'NEW_CONNECTION' || type === 'KIVO_MNP';

/** The order of an id, which the card gateway writes with a prefix such as "D-". */
export const orderOf = ({ book }: State, id: unknown) =>
  book.order(String(id).replace(/^[A-Z]-/, '')) ?? refuse(404, `there is no order ${id}`);

/** A payment is for an open order, and for just what that lacks. */
export const checkAmount = (order: Order, amount: unknown) => {
  if (!isOpen(order)) throw answer(409, { message: `ORDER_${order.state}` });
  const due = dueOf(order);
  // The app may not have heard of a voucher that was taken.
  if (Number(amount) !== due && order.paid) throw answer(409, { message: 'ORDER_PARTLY_PAID' });
  if (Number(amount) !== due) refuse(400, `the order ${order.id} lacks ${due}, not ${amount}`);
};

export const checkCodes = (codes: Parameters<typeof rejectedCode>[0]) => {
  const rejected = rejectedCode(codes, 'payment');
  if (rejected)
    throw answer(400, { message: rejected === 'promo' ? 'COUPON_NOT_VALID' : 'REFERRAL_CODE_NOT_VALID' });
};

const VENDORS = { CARD: 'Credit', WALLET: 'Movra', VOUCHER: 'Voucher' };

type Money = { method: keyof typeof VENDORS; amount: number; reference: string; earnsBonus?: boolean };

/** Money from outside. A top-up goes to the balance, and so does whatever a voucher is worth beyond its order. */
export const takeMoney = (
  state: State,
  order: Order,
  { method, amount, reference, earnsBonus = true }: Money,
) => {
  const { book } = state;
  if (book.payments.some(known => known.reference === reference)) return;
  const person = state.customer(order.user);
  const isTopUp = order.type === 'TOP_UP';
  const due = isOpen(order) ? dueOf(order) : 0;
  const credit = isTopUp ? amount : Math.max(0, amount - due);
  const bonus = earnsBonus && (isTopUp || method === 'VOUCHER') ? rechargeBonus(amount, method) : 0;

  if (credit || bonus) {
    book.credit(person, credit, 'TOP_UP', bonus);
    const event = {
      vendorId: VENDORS[method],
      currencyGrant: credit,
      bonusAmountRecieved: bonus || undefined,
    };
    if (credit) addToHistory(person, 'paymentEvents', event);
  }
  if (due) book.pay(order, { method, amount, reference });
};

whenPaid.push((order, person) => {
  if (isForLine(order)) person.journey.currentStage = 'CONFIRM_PAYMENT';
});
