import { answer, refuse } from '../answers';
import type { Order } from '../book';
import { anything, anyText, json, number, oneOf, optional, text } from '../fields';
import { openWalletPayment, walletPayments, walletRefusal } from '../outside/wallet';
import { checkAmount, checkCodes, orderOf, takeMoney } from '../paying';
import { mine } from '../person';
import { gateway, post } from '../routes';
import type { State } from '../state';

// Some callers write the amount as a text.
const payer = { amount: anything, msisdn: text, userId: text };

const paymentStart = json({
  ...payer,
  orderId: number,
  redirectUrl: text,
  serviceType: oneOf('WALLET', 'COD', 'ZERO_PAY', 'TOPUP'),
  couponCode: optional(text),
  promoCode: optional(text),
});

const placeOrder = json({
  ...payer,
  orderId: anything,
  serviceType: oneOf('WALLET', 'CARD'),
  token: optional(anyText),
  transactionId: optional(text),
  status: optional(oneOf('PAYMENT_FAILED')),
});

const ownOrder = (state: State, { orderId, userId }: { orderId: unknown; userId: string }) => {
  const order = orderOf(state, orderId);
  mine(userId, state.customer(order.user));
  return order;
};

/** The ways that need no page. An order that is paid stays as it is. */
const settle = (state: State, order: Order, serviceType: string, amount: unknown) => {
  if (order.state === 'PAID') return;
  if (serviceType === 'COD') return state.book.pay(order, { method: 'CASH' });
  checkAmount(order, amount);
  const person = state.customer(order.user);
  if (serviceType === 'ZERO_PAY') {
    const surplus = order.paid - order.amount;
    if (surplus > 0) state.book.credit(person, surplus, 'TOP_UP');
    return state.book.pay(order, { method: 'FREE' });
  }
  if (!state.book.charge(person, order.amount, order.type))
    throw answer(400, { message: 'INSUFFICIENT_BALANCE' });
  state.book.pay(order, { method: 'BALANCE' });
};

export const paymentManagement = gateway('paymentmanagement', [
  post('/movra/start', paymentStart, ({ state, body }) => {
    const { amount, orderId, redirectUrl, serviceType } = body;
    const order = ownOrder(state, body);
    checkCodes(body);
    if (serviceType !== 'WALLET') {
      settle(state, order, serviceType, amount);
      return { orderId, serviceType };
    }
    checkAmount(order, amount);
    const transactionId = openWalletPayment(state, { orderId, amount: Number(amount), redirectUrl });
    return answer(201, { transactionId, orderId, serviceType });
  }),

  post('/wallet/update/provider', placeOrder, ({ state, body }) => {
    const order = ownOrder(state, body);
    // The report of a failed card payment moves no money. It may come late.
    if (body.status) {
      if (order.state === 'PENDING' && !order.paid) order.state = 'FAILED';
      return { status: 'success', msg: '' };
    }

    const { transactionId: reference = '', token } = body;
    const { orderId, amount } = walletPayments(state).get(reference) ?? refuse(404, 'no such transaction');
    if (orderId !== order.id || amount !== Number(body.amount))
      refuse(400, 'the transaction is for something else');
    const msg = walletRefusal(reference, token);
    if (msg) return { status: 'failed', msg };
    takeMoney(state, order, { method: 'WALLET', amount, reference });
    return { status: 'success', msg: '' };
  }),
]);
