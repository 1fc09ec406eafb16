import { answer, refuse } from '../answers';
import type { Order } from '../book';
import { anything, flag, json, number, oneOf, optional, record, text } from '../fields';
import { type Card, CARDS, cardSession, issuerPage, openCardSession } from '../outside/cardGateway';
import { checkAmount, checkCodes, isForLine, orderOf, takeMoney } from '../paying';
import { mine } from '../person';
import { type Call, gateway, post, put } from '../routes';
import { memory, type State } from '../state';
import { cardsOf, saveCard } from './savedCards';

const charge = {
  transactionId: text,
  orderId: anything,
  orderAmount: anything,
  orderTaxAmount: anything,
  orderCurrency: oneOf('IQD'),
};
const typedCard = {
  sessionId: text,
  secureId: anything,
  cardNumber: text,
  expiryMonth: text,
  expiryYear: text,
};
const payment = { ...charge, apiOperation: oneOf('PAY'), msisdn: text };

const cardFields = record({ ...typedCard, targetTransactionId: optional(text), customerId: optional(text) });
type Charge = { transactionId: string; orderId: unknown; orderAmount: unknown };

const transactions = memory(() => new Set<string>());
const refunded = memory(() => new Set<Order>());

const spend = (state: State, transactionId: string) => {
  if (transactions(state).has(transactionId)) refuse(409, 'the transaction id was used before');
  transactions(state).add(transactionId);
};

const orderToCharge = (state: State, sent: Charge) => {
  if ('securityCode' in sent) refuse(400, 'the security code is for the gateway only');
  spend(state, sent.transactionId);
  const order = orderOf(state, sent.orderId);
  checkAmount(order, sent.orderAmount);
  return order;
};

const sessionWithCard = (state: State, sent: unknown) => {
  const { sessionId, cardNumber, expiryMonth, expiryYear } = cardFields(sent, 'body');
  const session = cardSession(state, sessionId);
  const card = session.card ?? refuse(409, 'the session holds no card');
  if (
    [card.cardNumber, Number(card.month), card.year].join() !== [cardNumber, expiryMonth, expiryYear].join()
  )
    refuse(400, 'the session holds another card');
  return { session, card };
};

/** The card of a session whose holder has passed the page that he needed. */
const verifiedCard = (state: State, sent: Charge) => {
  const { session, card } = sessionWithCard(state, sent);
  const { transactionId, order, isPassed } = session.enrollment ?? refuse(409, 'the card was not enrolled');
  const { targetTransactionId, secureId } = cardFields(sent, 'body');
  if (targetTransactionId !== transactionId || ![secureId, sent.orderId].every(id => String(id) === order))
    refuse(400, 'the payment names another enrollment');
  return isPassed ? card : refuse(403, "the holder has not passed his bank's page");
};

const savedCard = ({ me }: Call<unknown>, id: unknown) => {
  const card = cardsOf(me).cards.find(saved => saved.id === id);
  if (!card) throw answer(404, { message: 'NO_SUCH_CARD' });
  return card;
};

const pay = (state: State, sent: Charge & { msisdn: string }, card: Card) => {
  const order = orderToCharge(state, sent);
  const person = state.customer(order.user);
  mine(sent.msisdn, person);
  if (isForLine(order)) checkCodes(person.cart ?? {});
  const isDeclined = card.cardNumber === CARDS.declined;
  if (!isDeclined) {
    // The dinar that proves a new card comes as a number, and earns nothing.
    const earnsBonus = sent.orderAmount !== 1;
    takeMoney(state, order, {
      method: 'CARD',
      amount: Number(sent.orderAmount),
      reference: sent.transactionId,
      earnsBonus,
    });
  }
  return { result: 'SUCCESS', status: isDeclined ? 'FAILED' : 'CAPTURED', order: { id: sent.orderId } };
};

const enrollment = json({
  ...charge,
  ...typedCard,
  apiOperation: oneOf('INITIATE_AUTHENTICATION'),
  secureIdResponseUrl: text,
  language: oneOf('en-US', 'ar-IQ'),
});
const payAndSave = json({
  ...payment,
  customerId: text,
  channel: record({ name: oneOf('App') }),
  preferred: optional(flag),
});
const refund = json({
  apiOperation: oneOf('REFUND'),
  transactionAmount: number,
  transactionId: text,
  orderId: anything,
});

export const cardPayments = gateway('paymentmanagement', [
  post(
    '/payment-management/v2/payment/create-session',
    json({ orderId: anything, amount: anything }),
    ({ state, body, headers }) => {
      checkAmount(orderOf(state, body.orderId), body.amount);
      return openCardSession(state, headers.host);
    },
  ),

  put('/payment-management/payment/check3DSEnrollment', enrollment, ({ state, body }) => {
    orderToCharge(state, body);
    const { session, card } = sessionWithCard(state, body);
    const needsPage = card.cardNumber !== CARDS.withoutPage;
    session.enrollment = {
      transactionId: body.transactionId,
      order: String(body.orderId),
      isPassed: !needsPage,
    };
    if (!needsPage) return { status: 'NOT_ENROLLED' };
    const htmlContent = issuerPage(body.sessionId, Number(body.orderAmount), body.secureIdResponseUrl);
    return { status: 'PROCEED', htmlContent };
  }),

  put('/payment-management/payment/pay', json({ ...payment, paymentMethodId: optional(text) }), call => {
    const { state, body } = call;
    return pay(
      state,
      body,
      body.paymentMethodId ? savedCard(call, body.paymentMethodId) : verifiedCard(state, body),
    );
  }),

  put('/payment-management/payment/tokenize', payAndSave, ({ state, body }) => {
    const card = verifiedCard(state, body);
    const person = state.customer(orderOf(state, body.orderId).user);
    mine(body.customerId, person);
    const paid = pay(state, body, card);
    if (paid.status !== 'FAILED') saveCard(person, card, body.preferred);
    return paid;
  }),

  put('/payment-management/payment/refund', refund, ({ state, me, body }) => {
    spend(state, body.transactionId);
    const order = orderOf(state, body.orderId);
    mine(order.user, me);
    if (refunded(state).has(order) || body.transactionAmount !== order.paid)
      refuse(409, 'nothing to give back');
    refunded(state).add(order);
    state.book.charge(me, order.paid, 'REFUND');
    return { result: 'SUCCESS' };
  }),
]);
