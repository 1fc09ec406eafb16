import { randomUUID } from 'node:crypto';
import { answer, page } from '../answers';
import { get, site } from '../routes';
import { memory, type State } from '../state';

type Payment = { amount: number; redirectUrl: string };

// By transaction id.
const payments = memory(() => new Map<string, Payment>());

const PAID = 'paid-';

/** Opens a payment, and gives the transaction id with which the wallet's page is called. */
export const openWalletPayment = (state: State, payment: Payment) => {
  const transactionId = randomUUID();
  payments(state).set(transactionId, payment);
  return transactionId;
};

/** Whether the token that the wallet's page gave back proves the payment. */
export const isWalletPaymentPaid = (transactionId: string, token: string) => token === PAID + transactionId;

export const wallet = site('/wallet', [
  get('/transaction/pay?id={0}', ({ state, params: [id] }) => {
    const payment = payments(state).get(id);
    if (!payment) return answer(404, 'There is no such payment.', { 'content-type': 'text/plain' });
    const back = (token: string) => `${payment.redirectUrl}?${new URLSearchParams({ token })}`;
    return page(
      `<meta name="viewport" content="width=device-width"><h1>Movra wallet</h1>
       <p>Tazu asks for ${payment.amount.toLocaleString('en')} IQD.</p>
       <p><a href="${back(PAID + id)}">Pay</a></p><p><a href="${back('cancelled')}">Cancel</a></p>`,
    );
  }),
]);
