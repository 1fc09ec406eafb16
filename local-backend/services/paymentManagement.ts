import { answer } from '../answers';
import { anything, json, number, oneOf, optional, text } from '../fields';
import { isWalletPaymentPaid, openWalletPayment } from '../outside/wallet';
import { gateway, post } from '../routes';

const paymentStart = json({
  // Some callers write the amount as a text.
  amount: anything,
  msisdn: text,
  orderId: number,
  redirectUrl: text,
  serviceType: oneOf('WALLET', 'COD', 'ZERO_PAY', 'TOPUP'),
  userId: text,
});

const walletOrder = json({
  amount: number,
  orderId: anything,
  serviceType: text,
  userId: text,
  token: text,
  transactionId: optional(text),
});

export const paymentManagement = gateway('paymentmanagement', [
  post('/movra/start', paymentStart, ({ state, body: { amount, orderId, redirectUrl, serviceType } }) => {
    if (serviceType !== 'WALLET') return { orderId, serviceType };
    const transactionId = openWalletPayment(state, { amount: Number(amount), redirectUrl });
    return answer(201, { transactionId, orderId, serviceType });
  }),

  post('/wallet/update/provider', walletOrder, ({ body: { transactionId = '', token } }) =>
    isWalletPaymentPaid(transactionId, token)
      ? { status: 'success', msg: '' }
      : { status: 'failed', msg: 'Transaction was cancelled' },
  ),
]);
