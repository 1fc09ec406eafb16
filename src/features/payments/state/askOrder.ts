import type { OrderNumber } from '@/features/checkout/state/orderRecords';
import { lookUpOrder } from '@/features/checkout/state/productOrder';
import { whenOnline } from '@/services/device/network';
import { isRefusal } from '@/services/gateway/failure';
import { rememberUser } from '@/services/state/signOut';
import { type PaymentError, refusedCodeOf } from './refusedCode';

/** The gateway has turned the call away before its service saw it. */
const UNHEARD = [401, 408, 429];

/** Whether a call went out and nobody said how it ended, so that the money may have been taken. */
export const lacksVerdict = (error?: PaymentError) => {
  if (!error || error.result || refusedCodeOf(error)) return false;
  const { status, data } = error;
  if (typeof status === 'number') return UNHEARD.includes(status) || !isRefusal({ status, data });
  return !status && !error.message;
};

export async function lookAtOrder(orderNumber: OrderNumber) {
  const read = await lookUpOrder({ orderId: orderNumber });
  const { paidAmount, finalPrice } = read.is === 'answer' ? read.answer : {};
  if (finalPrice == null) return 'unknown';
  // An order that nobody has paid may lack the paid amount.
  if (!Number(paidAmount)) return 'unpaid';
  return Number(paidAmount) < Number(finalPrice) ? 'partlyPaid' : 'paid';
}

const LOOKS = 3;
const PAUSE = 2000;

/** Asks the order what became of its payment, which may still be under way at the first look. */
export async function findOutIfPaid(orderNumber: OrderNumber) {
  const isSameUser = rememberUser();
  for (let look = 1; ; look += 1) {
    await whenOnline();
    if (!isSameUser()) return 'unknown';
    const found = await lookAtOrder(orderNumber);
    if (found === 'paid' || look === LOOKS) return found;
    await new Promise(resolve => setTimeout(resolve, PAUSE));
  }
}
