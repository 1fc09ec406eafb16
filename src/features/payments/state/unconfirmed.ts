import { createAction, nanoid } from '@reduxjs/toolkit';
import type { OrderNumber } from '@/features/checkout/state/orderRecords';
import { KIVO_WALLET_STATUS } from '@/services/constants/products';
import { dispatchInAllTabs } from '@/services/identity/otherTabs';
import { getState, persistedStateIsStored } from '@/services/state/handle';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { lastingSlice } from '@/services/state/slice';
import { AppStorage } from '@/services/storage/AppStorage';
import { withTimeLimit } from '@/services/timeLimit';
import { lookAtOrder } from './askOrder';
import { type PaymentError, refusedCodeOf } from './refusedCode';
import { type ProviderPaymentUpdate, reportOnce } from './wallet';

/** One payment that may have taken money, as long as the user has not been told what became of it. */
export type OpenPayment = {
  id: string;
  userId: string;
  orderNumber: OrderNumber;
  /** In IQD. */
  amount: number | string;
  begunAt: number;
  /** What the wallet's page has ended with. The service counts it once, however often it is handed in. */
  proof?: ProviderPaymentUpdate;
  /** Its money is there, and the user is still to be told. */
  hasArrived?: true;
  /** The user has paid since. The proof is still handed in, but he is asked no more about it. */
  isPast?: true;
};

const paymentBegun = createAction<OpenPayment>('ACTION_UNCONFIRMED_PAYMENT_BEGUN');
const paymentArrived = createAction<OpenPayment>('ACTION_UNCONFIRMED_PAYMENT_ARRIVED');
const paymentForgotten = createAction<OpenPayment>('ACTION_UNCONFIRMED_PAYMENT_FORGOTTEN');
const userHasPaid = createAction<Pick<OpenPayment, 'userId' | 'begunAt'>>('ACTION_UNCONFIRMED_PAYMENTS_PAST');

const none: { payments: OpenPayment[] } = { payments: [] };

const without = ({ id }: OpenPayment, payments: OpenPayment[]) =>
  payments.filter(payment => payment.id !== id);

const asPast = (payment: OpenPayment): OpenPayment[] =>
  payment.proof && !payment.hasArrived ? [{ ...payment, isPast: true }] : [];

/** The open payments outlive the run and every sign-out, and are each user's own. */
export const unconfirmedPaymentReducer = lastingSlice(none, on => {
  on(paymentBegun, (begun, { payments }) => ({ payments: [...without(begun, payments), begun] }));
  on(paymentArrived, ({ id }, { payments }) => ({
    payments: payments.map(payment => (payment.id === id ? { ...payment, hasArrived: true } : payment)),
  }));
  on(paymentForgotten, (forgotten, { payments }) => ({ payments: without(forgotten, payments) }));
  on(userHasPaid, ({ userId, begunAt }, { payments }) => ({
    payments: payments.flatMap(payment =>
      payment.userId === userId && payment.begunAt <= begunAt ? asPast(payment) : payment,
    ),
  }));
});

/** A user's id, before he has a line and after. His e-mail address, which the payment service goes by, may change. */
const readUserId = async () =>
  getState().profileReducer.profile?.user ?? ((await AppStorage.getUserId()) ?? '').trim();

/** Records a payment before its money moves, and again with its proof: the app may be closed at any moment. */
export async function keepInMind(
  payment: Pick<OpenPayment, 'orderNumber' | 'amount'> | OpenPayment,
): Promise<OpenPayment> {
  const kept = { id: nanoid(), userId: await readUserId(), begunAt: Date.now(), ...payment };
  dispatchInAllTabs(paymentBegun(kept));
  await persistedStateIsStored();
  return kept;
}

/** Drops a payment that has taken no money. */
export const forgetPayment = (payment: OpenPayment) => dispatchInAllTabs(paymentForgotten(payment));

/** Notes that a payment has taken its money. Whoever tells the user closes it: its own screen may have gone. */
export const noteArrival = (payment: OpenPayment) => dispatchInAllTabs(paymentArrived(payment));

/** Closes a payment, once the user is told that it has arrived, and with it all that he tried before. */
export const closePayment = (payment: OpenPayment) => dispatchInAllTabs(userHasPaid(payment));

/** Closes all open payments of this user: he has just paid. */
export const closeEarlierPayments = async () =>
  dispatchInAllTabs(userHasPaid({ userId: await readUserId(), begunAt: Date.now() }));

/** What the payment service says of a proof. */
type Word = PaymentError & { msg?: string };
type Report = (proof: ProviderPaymentUpdate) => Promise<Outcome<Word, PaymentError>>;

/** What the service says of a proof; nothing for a gateway's "404", a server's failure or a web page. */
const wordIn = (reported: Outcome<Word, PaymentError>) => {
  if (reported.is === 'answer') return reported.answer.status ? reported.answer : undefined;
  return reported.is === 'error' && refusedCodeOf(reported.error) ? reported.error : undefined;
};

/** So long after the app has asked for it, a bank may still charge. */
const BANK_PATIENCE = 2 * 60 * 1000;
/** What nobody could tell in a month, nobody will. */
const MONTH = 30 * 24 * 60 * 60 * 1000;

/** Finds out what became of a payment. An error without a word: nobody knows, and it stays open. */
export async function settle(
  payment: OpenPayment,
  report: Report = reportOnce,
): Promise<Outcome<null, Word>> {
  const { proof, orderNumber, begunAt, hasArrived } = payment;
  if (hasArrived) return answered(null);
  const reported = proof && (await report(proof));
  if (reported?.is === 'void') return reported;
  const word = reported && wordIn(reported);
  const isTaken = word?.status === KIVO_WALLET_STATUS.success;

  // A proof may be refused just because it was taken before. Without a word on it, something else may have paid.
  const found = isTaken ? 'paid' : proof && !word ? 'unknown' : await lookAtOrder(orderNumber);
  if (found === 'paid') {
    noteArrival(payment);
    return answered(null);
  }

  // A clock may have been set meanwhile, forwards or backwards. One that begins anew has not let a month go by.
  const age = Date.now() - begunAt;
  const hasFailed = found !== 'unknown' && (Boolean(word) || Math.abs(age) > BANK_PATIENCE);
  if (hasFailed || age > MONTH) forgetPayment(payment);
  return failed(hasFailed ? (word ?? {}) : undefined);
}

const openPayments = () => getState().unconfirmedPaymentReducer.payments;

/** Whether any payment is open, also another user's: `readOpenPayments` tells them apart, but not at once. */
export const isAnyPaymentOpen = () => openPayments().length > 0;

export const isOrderInDoubt = (number: OrderNumber) =>
  openPayments().some(({ orderNumber }) => orderNumber === number);

/** The user's open payments, the newest last. Those of the past only Home looks after. */
export async function readOpenPayments({ withPast = false } = {}) {
  const userId = await readUserId();
  return openPayments().filter(payment => payment.userId === userId && (withPast || !payment.isPast));
}

/** The newest payment of which the user is still to be told that it has arrived. */
export const readArrived = async () => (await readOpenPayments()).findLast(({ hasArrived }) => hasArrived);

/** Looks once after each of these payments, and gives those that have arrived. */
export async function findArrived(payments: OpenPayment[]) {
  const outcomes = await Promise.all(payments.map(payment => settle(payment)));
  return payments.filter((_, index) => outcomes[index].is === 'answer');
}

/** For a look that a user waits for: nothing, when it takes longer than a few seconds. */
export const briefly = <Found>(look: Promise<Found>) => withTimeLimit(look, 5000).catch(() => undefined);

/** To be called before anything that goes by what is paid: a wallet's money counts only once its proof is handed in. */
export const lookAfterPayments = async () => briefly(findArrived(await readOpenPayments()));
