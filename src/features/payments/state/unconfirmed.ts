import { createAction } from '@reduxjs/toolkit';
import type { OrderNumber } from '@/features/checkout/state/orderRecords';
import { actionSignOutRequest } from '@/features/signIn/state/auth';
import { KIVO_WALLET_STATUS } from '@/services/constants/products';
import { dispatchAction, getState, persistedStateIsStored } from '@/services/state/handle';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { lastingSlice } from '@/services/state/slice';
import { findOutIfPaid, lacksVerdict, lookAtOrder } from './lostAnswer';
import type { PaymentError } from './refusedCode';
import { reportPayment, type ProviderPaymentUpdate } from './wallet';

/** A payment that may have taken money, as long as nobody has said what became of it. */
type Unconfirmed = {
  /** As the payment service knows the payer: a newcomer's id, a subscriber's e-mail address. */
  userId: string;
  orderNumber: OrderNumber;
  /** In IQD. */
  amount: number | string;
  begunAt?: number;
  /** What the wallet's page has ended with. The service counts it once, however often it is handed in. */
  proof?: ProviderPaymentUpdate;
};

const paymentBegun = createAction<Unconfirmed>('ACTION_UNCONFIRMED_PAYMENT_BEGUN');
export const paymentSettled = createAction<Unconfirmed>('ACTION_UNCONFIRMED_PAYMENT_SETTLED');

const none: { payments: Unconfirmed[] } = { payments: [] };

const exceptOf = ({ userId }: Unconfirmed, payments: Unconfirmed[]) =>
  payments.filter(payment => payment.userId !== userId);

/**
 * Of each user on this phone the one payment that the next one must ask for first. It outlives the run, and a sign-out
 * that nobody asked for: when the session has ended by itself, the same user finds it again.
 */
export const unconfirmedPaymentReducer = lastingSlice(none, on => {
  on(paymentBegun, (begun, { payments }) => ({ payments: [...exceptOf(begun, payments), begun] }));
  on(paymentSettled, (settled, { payments }) => ({ payments: exceptOf(settled, payments) }));
  on(actionSignOutRequest, none);
});

/** To be called before the money moves: from then on the app may be closed at any moment. */
export async function keepInMind(payment: Unconfirmed) {
  dispatchAction(paymentBegun({ begunAt: Date.now(), ...payment }));
  await persistedStateIsStored();
}

/** What the service has answered to a proof. */
type Word = PaymentError & { msg?: string };

/** So long after the app has asked for it, a bank may still charge. */
const BANK_PATIENCE = 2 * 60 * 1000;

/** Finds out what became of a payment. An error without a word: nobody knows, and the payment is kept. */
export async function settle(payment: Unconfirmed): Promise<Outcome<null, Word>> {
  const { proof, orderNumber, begunAt = 0 } = payment;
  const reported = proof ? await reportPayment(proof) : answered<{ status?: string }>({});
  if (reported.is === 'void') return reported;

  const isConfirmed = reported.is === 'answer' && reported.answer.status === KIVO_WALLET_STATUS.success;
  const word: Word = (reported.is === 'answer' ? reported.answer : reported.error) ?? {};
  const isRefused = !lacksVerdict(word);
  // A proof may be refused just because it has been taken before.
  const found = isConfirmed ? 'paid' : await (isRefused ? lookAtOrder : findOutIfPaid)(orderNumber);
  const mayStillBePaid = proof ? !isRefused : Date.now() - begunAt < BANK_PATIENCE;
  if (found === 'unknown' || (found === 'unpaid' && mayStillBePaid)) return failed();

  dispatchAction(paymentSettled(payment));
  return found === 'paid' ? answered(null) : failed(word);
}

const DAY = 24 * 60 * 60 * 1000;

/** Whoever tops up again within a day with no more than before wants the money that he has missed. */
const covers = ({ amount, begunAt = 0 }: Unconfirmed, wanted: number) =>
  !wanted || (Number(amount) >= wanted && Date.now() - begunAt < DAY);

export type EarlierPayment = 'alreadyPaid' | 'unconfirmed';

/**
 * Whoever is about to save an order or to take money asks this first, so that nobody pays twice for one thing.
 * Nothing: he may go on. An amount is named for a top-up, which may be another than the earlier one.
 */
export async function settleEarlier(
  userId: string,
  amount: number | string = 0,
): Promise<EarlierPayment | undefined> {
  const earlier = getState().unconfirmedPaymentReducer.payments.find(payment => payment.userId === userId);
  if (!earlier) return undefined;
  const settled = await settle(earlier);
  if (settled.is === 'answer') return covers(earlier, Number(amount)) ? 'alreadyPaid' : undefined;
  return settled.is === 'error' && settled.error ? undefined : 'unconfirmed';
}
