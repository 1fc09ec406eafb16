import { sessionAnswer, whenPaid } from '../additions';
import { answer, refuse } from '../answers';
import { isOpen, numberOf, type Order } from '../book';
import { anything, json, listOf, oneOf, record, text } from '../fields';
import { lineOrderOf } from '../newcomers';
import { mine, type Person } from '../person';
import { gateway, get, post } from '../routes';
import type { State } from '../state';
import { orderSwap } from './simSwap';

type Sent = Record<string, any>;

const orderBody = json({
  email: text,
  // Some callers write the amount as a text.
  finalPrice: anything,
  orderType: oneOf('NEW_CONNECTION', 'KIVO_MNP', 'TOP_UP', 'SIM_SWAP'),
  orderSubType: oneOf('NEW_TO_CLIENT', 'HAVE_A_SIM', 'STORE_PICKUP', 'SIM_SWAP'),
  orderItems: listOf(
    record({ productDescription: text, productName: text, finalPrice: record({}), itemPrice: record({}) }),
  ),
  orderTotalPrice: listOf(record({ name: oneOf('FINAL_PRICE', 'PROMOTION_DISCOUNT') })),
  context: record({}),
});

const methodOf = ({ book }: State, order?: Order) =>
  book.payments.findLast(({ orderId }) => orderId === order?.id)?.method;

/** What was paid for a cancelled order counts for the next one; only a store takes no promise of cash. */
const isStillPaid = (state: State, person: Person, order: Order) => {
  const method = methodOf(state, order);
  return order.state === 'CANCELLED' && method && !(method === 'CASH' && person.pickup);
};

/** Saved again, the order of a line is the same order. */
const orderLine = (state: State, sent: Sent) => {
  const person = state.byUserId(sent.userId) ?? refuse(404, `nobody is ${sent.userId}`);
  const cart = person.cart ?? refuse(409, 'there is no cart');
  const amount = cart.finalPayable;
  mine(sent.email, person);
  if (sent.finalPrice !== amount) refuse(400, `the cart costs ${amount}, not ${sent.finalPrice}`);
  if (JSON.parse(text(sent.metaData, 'metaData')).planType !== 'PLAN') refuse(400, 'metaData names no plan');

  const known = lineOrderOf(state, person);
  if (known?.state === 'PAID') throw answer(409, { error: 'ORDER_ALREADY_PAID', status: 'CONFLICT' });
  if (known && isOpen(known))
    return Object.assign(known, { state: 'PENDING', type: sent.orderType, amount, details: sent });
  if (!known || !sent.userCancelled || !isStillPaid(state, person, known))
    return state.book.place(person, { type: sent.orderType, amount, details: sent });

  if (amount > known.amount) refuse(400, `nobody has paid ${amount} for the cancelled order`);
  // A courier takes what it costs by now.
  if (methodOf(state, known) === 'CASH') known.paid = amount;
  Object.assign(known, { state: 'PAID', amount, details: sent });
  for (const follow of whenPaid) follow(known, person, state);
  return known;
};

export const productOrder = gateway('productorder', [
  post('/productorder', orderBody, call => {
    const { state, body } = call;
    const isForLine = body.orderType === 'NEW_CONNECTION' || body.orderType === 'KIVO_MNP';
    if (!isForLine) mine(body.email, call.me);
    const order = isForLine
      ? orderLine(state, body)
      : body.orderType === 'SIM_SWAP'
        ? orderSwap(state, call.me, body)
        : state.book.place(call.me, { type: body.orderType, amount: Number(body.finalPrice), details: body });
    return answer(201, { orderId: order.id, orderNumber: numberOf(order) });
  }),

  get('/productorder/{0}', ({ state, params: [number] }) => {
    if (state.book.order(number)) refuse(400, `${number} is the id of an order, not its number`);
    const order = state.book.orders.find(known => numberOf(known) === number);
    if (!order) return answer(404, { status: 'NOT_FOUND' });
    const { context: _context, orderTotalPrice = [], ...sent } = order.details;
    return {
      orderItems: [],
      ...sent,
      orderId: order.id,
      orderNumber: numberOf(order),
      state: order.state,
      finalPrice: order.amount,
      paidAmount: order.paid,
      orderTotalPrice: [...orderTotalPrice, { name: 'TAX', dutyFreeAmount: 0, taxIncludedAmount: 0 }],
    };
  }),
]);

const SERVICE_TYPES: Record<string, string> = { CASH: 'COD', FREE: 'ZERO_PAY' };

sessionAnswer.add((person, state) => {
  const order = lineOrderOf(state, person);
  const method = methodOf(state, order);
  const isCancelled = order?.state === 'CANCELLED';
  return {
    ...(order && { orderType: isCancelled ? 'CANCEL_ORDER' : order.type }),
    orderListSize: state.book.orders.filter(
      order => order.user === person.user && /NEW_CONNECTION|KIVO_MNP/.test(order.type),
    ).length,
    paymentDetails: method && { serviceType: SERVICE_TYPES[method] ?? method },
  };
});
