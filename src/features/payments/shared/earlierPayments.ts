import { StackActions } from '@react-navigation/native';
import { getUsageDetails } from '@/features/home/state/usage';
import { getOwnNumber } from '@/features/profile/state/profile';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { showAlert } from '@/services/device/alert';
import { formate } from '@/services/format/formate';
import { getPrice } from '@/services/format/prices';
import { navigationRef } from '@/services/navigation';
import { HOME_SCREEN_ROUTE, HOME_TAB_ROUTE } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { answered, type Outcome, VOID } from '@/services/state/outcome';
import {
  briefly,
  closePayment,
  findArrived,
  type OpenPayment,
  readArrived,
  readOpenPayments,
} from '../state/unconfirmed';
import { nextPaymentBegins } from '../state/wallet';

const textOf = (key: TextKey, { amount }: Pick<OpenPayment, 'amount'>) =>
  formate(strings(key), getPrice(Number(amount)));

const wantsToPayAgain = (open: OpenPayment) =>
  new Promise<boolean>(resolve =>
    showAlert('', textOf('payment_still_open', open), [
      { text: strings('wait'), onPress: () => resolve(false), isSafe: true },
      { text: strings('pay_again'), onPress: () => resolve(true) },
    ]),
  );

/** In one sum with whatever has arrived before it. Ends when the user has acknowledged it. */
export async function tellOfArrival(payment: OpenPayment) {
  const arrived = (await readOpenPayments()).filter(({ hasArrived }) => hasArrived);
  const amount = arrived.reduce((sum, earlier) => sum + Number(earlier.amount), 0);
  const message = textOf('payment_has_arrived', { amount });
  await new Promise<void>(resolve => showAlert('', message, [{ text: strings('ok'), onPress: resolve }]));
  closePayment(payment);
}

/**
 * Everybody who takes money asks this first. Nothing: he may go on. Void: the user would rather wait.
 * An answer is an earlier payment that has arrived, of which the user is still to be told.
 */
export async function findEarlierPayment(): Promise<Outcome<OpenPayment, never> | undefined> {
  await briefly(findArrived(await readOpenPayments()));
  const open = (await readOpenPayments()).at(-1);
  if (open && !(await readArrived()) && !(await wantsToPayAgain(open))) return VOID;
  // It may have arrived while he made up his mind.
  const arrived = await readArrived();
  if (arrived) return answered(arrived);
  dispatchAction(nextPaymentBegins());
  return undefined;
}

/** False: the subscriber has been told why not, and nothing is left to say. */
export async function mayTopUp() {
  const earlier = await findEarlierPayment();
  if (earlier?.is !== 'answer') return !earlier;

  getUsageDetails(getOwnNumber());
  await tellOfArrival(earlier.answer);
  // The money may be all that a purchase was waiting for, whose page is under the top-up.
  if (getState().topupAndPayActionReducer.topupAndPayActionFrom)
    navigationRef.dispatch(StackActions.popTo(HOME_SCREEN_ROUTE));
  else navigationRef.navigate(HOME_TAB_ROUTE);
  return false;
}
