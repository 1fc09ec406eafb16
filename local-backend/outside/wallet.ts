import { randomUUID } from 'node:crypto';
import { answer, page } from '../answers';
import { get, site } from '../routes';
import { memory, type State } from '../state';
import { plainPage } from './plainPage';

type Payment = { orderId: number; amount: number; redirectUrl: string };

// By transaction id.
export const walletPayments = memory(() => new Map<string, Payment>());

const REFUSALS = [
  'incorrect_otp',
  'Invalid credentials for requester',
  'Not enough credit on balance',
  'Requester state is not authorized for this operation',
  'The requester is unknown',
  'Monthly debited amount exceeded on balance',
  'Daily debited amount exceeded on balance',
];

/** Opens a payment, and gives the transaction id with which the wallet's page is called. */
export const openWalletPayment = (state: State, payment: Payment) => {
  const transactionId = randomUUID();
  walletPayments(state).set(transactionId, payment);
  return transactionId;
};

/** Why the token that the wallet's page gave back proves no payment; nothing when it does. */
export const walletRefusal = (transactionId: string, token = '') => {
  if (token === `paid-${transactionId}`) return undefined;
  return REFUSALS.find((_, index) => token === `refused-${index}`) ?? 'Transaction was cancelled';
};

export const wallet = site('/wallet', [
  get('/transaction/pay?id={0}', ({ state, params: [id] }) => {
    const payment = walletPayments(state).get(id);
    if (!payment) return answer(404, 'There is no such payment.', { 'content-type': 'text/plain' });
    const link = (text: string, token: string, look = '') =>
      `<p><a class="${look}" href="${payment.redirectUrl}?token=${token}">${text}</a></p>`;
    return page(
      plainPage(
        'Movra wallet',
        `<p>Tazu asks for ${payment.amount.toLocaleString('en')} IQD.</p>
         ${link('Pay', `paid-${id}`, 'button')} ${link('Cancel', 'cancelled')}
         <h2>Or be refused</h2> ${REFUSALS.map((reason, index) => link(reason, `refused-${index}`)).join('')}`,
      ),
    );
  }),
]);
