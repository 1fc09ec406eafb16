import AsyncStorage from '@react-native-async-storage/async-storage';
import { StackActions } from '@react-navigation/native';
import { getUsageDetails } from '@/features/line/state/usage';
import { isPortIn } from '@/features/newLine/state/journey';
import { getOwnNumber } from '@/features/profile/state/profile';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { showAlert } from '@/services/device/alert';
import { formate } from '@/services/format/formate';
import { getPrice } from '@/services/format/prices';
import { navigationRef } from '@/services/navigation';
import { CHECKOUT_SUMMARY, HOME_SCREEN_ROUTE, HOME_TAB_ROUTE } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { answered, failed, type Outcome, VOID } from '@/services/state/outcome';
import { lookAtOrder } from '../state/askOrder';
import {
  closePayment,
  lookAfterPayments,
  type OpenPayment,
  readArrived,
  readOpenPayments,
} from '../state/unconfirmed';
import { nextPaymentBegins } from '../state/wallet';

const textOf = (key: TextKey, { amount }: Pick<OpenPayment, 'amount'>) =>
  formate(strings(key), getPrice(Number(amount)));

const asksWhether = (question: TextKey, consent: TextKey, open: OpenPayment) =>
  new Promise<boolean>(resolve =>
    showAlert('', textOf(question, open), [
      { text: strings('wait'), onPress: () => resolve(false), isSafe: true },
      { text: strings(consent), onPress: () => resolve(true) },
    ]),
  );

const wantsToPayAgain = (open: OpenPayment) => asksWhether('payment_still_open', 'pay_again', open);

/** Payments in spite of which the user changes his order. In this run he is not asked about them again. */
const givenUp = new Set<OpenPayment['id']>();

const wantsToChangeOrder = async (open: OpenPayment) => {
  if (givenUp.has(open.id)) return true;
  const { journeyType } = getState().journeyReducer;
  const consent = isPortIn(journeyType) ? 'checkout_change_plan' : 'checkout_change_plan_and_number';
  const isSure = await asksWhether('payment_still_open_for_order', consent, open);
  if (isSure) givenUp.add(open.id);
  return isSure;
};

/** What a user may want while a payment is open. */
const QUESTIONS = { pay: wantsToPayAgain, changeOrder: wantsToChangeOrder };
type Purpose = keyof typeof QUESTIONS;

/** Tells of a payment, in one sum with what has arrived before it. Ends when the user has acknowledged it. */
async function tellOfArrival(payment: OpenPayment) {
  const arrived = (await readOpenPayments()).filter(({ hasArrived }) => hasArrived);
  const amount = arrived.reduce((sum, earlier) => sum + Number(earlier.amount), 0);
  const message = textOf('payment_has_arrived', { amount });
  await new Promise<void>(resolve => showAlert('', message, [{ text: strings('ok'), onPress: resolve }]));
  closePayment(payment);
}

/**
 * Nothing: the user may go on. Void: he would rather wait.
 * An answer is an earlier payment that has arrived, of which he is still to be told.
 */
async function findEarlierPayment(purpose: Purpose): Promise<Outcome<OpenPayment, never> | undefined> {
  await lookAfterPayments();
  const open = (await readOpenPayments()).at(-1);
  if (open && !(await readArrived())) {
    if (!(await QUESTIONS[purpose](open))) return VOID;
    // It may have arrived while he made up his mind, or looked into his wallet.
    await lookAfterPayments();
  }
  const arrived = await readArrived();
  if (arrived) return answered(arrived);
  if (purpose === 'pay') dispatchAction(nextPaymentBegins());
  return undefined;
}

/** Whether a payment has paid for the whole order of the line. The price may have risen since. */
async function isForWholeOrder({ orderNumber }: OpenPayment) {
  // After a new sign-in the phone knows of no order until the next one is saved.
  const isSameOrder = [null, String(orderNumber)].includes(await AsyncStorage.getItem('orderNumber'));
  // The stage of the journey follows the payment a little later, so it is not asked.
  return isSameOrder && (await lookAtOrder(orderNumber)) !== 'partlyPaid';
}

/** Whether the line's order is paid, for a screen that looks by itself: the user is asked nothing, and led nowhere. */
export async function isOrderPaid() {
  await lookAfterPayments();
  const arrived = await readArrived();
  return Boolean(arrived && (await isForWholeOrder(arrived)));
}

/**
 * Asked before the order of a line is paid or changed. Nothing: its user may go on. An error: it is paid. Void: he
 * would rather wait, or has been told that a part of it is paid.
 */
export async function checkLineOrder(purpose: Purpose): Promise<Outcome<never, 'alreadyPaid'> | undefined> {
  const earlier = await findEarlierPayment(purpose);
  if (earlier?.is !== 'answer') return earlier;
  if (await isForWholeOrder(earlier.answer)) return failed('alreadyPaid');
  await tellOfArrival(earlier.answer);
  // The checkout knows what is left to pay.
  if (purpose === 'pay') navigationRef.dispatch(StackActions.popTo(CHECKOUT_SUMMARY));
  return VOID;
}

/** Asked before a subscriber pays. False: he has been told why not, and nothing is left to say. */
export async function mayTopUp() {
  const earlier = await findEarlierPayment('pay');
  if (earlier?.is !== 'answer') return !earlier;

  getUsageDetails(getOwnNumber());
  await tellOfArrival(earlier.answer);
  // The money may be all that a purchase was waiting for, whose page is under the top-up.
  if (getState().topupAndPayActionReducer.topupAndPayActionFrom)
    navigationRef.dispatch(StackActions.popTo(HOME_SCREEN_ROUTE));
  else navigationRef.navigate(HOME_TAB_ROUTE);
  return false;
}
