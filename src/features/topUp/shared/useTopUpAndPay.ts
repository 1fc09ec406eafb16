import { useRef } from 'react';
import { hasSavedCards } from '@/features/payments/state/cards';
import { appEventBus } from '@/services/appEventBus';
import { APP_EVENTS_ENUM } from '@/services/constants/app';
import { whenOnline } from '@/services/device/network';
import { type Navigation, useAppNavigation } from '@/services/navigation';
import { ADD_CREDIT_CARD, HOME_SCREEN_ROUTE, TOP_UP_STACK, TOPUP_TAB_ROUTE } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { type Outcome, VOID } from '@/services/state/outcome';
import { useNewest, useOnMount } from '@/ui/hooks/timing';
import {
  actionChangeTopupAmount,
  actionResetTopupAmount,
  actionTopAndPayClearReducer,
  actionTopAndPayFromPage,
  type TopupOrigin,
} from '../state/topUpAndPay';

export type HandOff = {
  /** What the balance lacks, in IQD. */
  amount: number;
  apiRequest?: Parameters<typeof actionTopAndPayFromPage>[1];
};

/** Opens the top-up screens: for the purchase of an origin, or for a plain top-up. */
export const openTopUp = (
  { navigate }: Pick<Navigation, 'navigate'>,
  { origin, amount = 0, apiRequest }: Partial<HandOff> & { origin?: TopupOrigin } = {},
) => {
  dispatchAction(actionTopAndPayClearReducer());
  dispatchAction(actionChangeTopupAmount(amount));
  if (origin) dispatchAction(actionTopAndPayFromPage(origin, apiRequest));

  const isCardSaved = hasSavedCards(getState());
  if (isCardSaved && amount) {
    const params = origin === 'simSwap' ? { isSimSwap: true } : undefined;
    return navigate(TOP_UP_STACK, { screen: ADD_CREDIT_CARD, params });
  }
  if (isCardSaved) appEventBus.emit(APP_EVENTS_ENUM.navigationBottomTabPressed, TOPUP_TAB_ROUTE);
  // A link may find the top-up of a purchase open, which is given up now: nothing could be paid there.
  if (!origin) navigate(HOME_SCREEN_ROUTE);
  navigate(TOP_UP_STACK);
};

type Place<Order> = (order: Order) => Promise<Outcome<unknown>>;

/** The purchase that waits for a top-up: that of the page which asked last, for as long as this page is open. */
let waiting: (() => Promise<Outcome<unknown>>) | undefined;

const forgetHandOff = () => {
  waiting = undefined;
  dispatchAction(actionTopAndPayClearReducer());
  dispatchAction(actionResetTopupAmount());
};

/** For the screen that has taken the money: the purchase goes on, and this is how it ends. */
export const finishPurchase = async () => {
  const purchase = waiting;
  forgetHandOff();
  // An order that the store holds back for want of a network may be dropped, and nobody would tell of it.
  await whenOnline();
  return purchase ? purchase() : VOID;
};

/**
 * Gives `topUpFor(order, { amount })`, which opens the top-up. Once that is paid, `place` gets that very order,
 * once, while the asking screen is still covered.
 */
export function useTopUpAndPay<Order>(origin: TopupOrigin, place: Place<Order>) {
  const navigation = useAppNavigation();
  const newest = useNewest(place);
  const asked = useRef<typeof waiting>(undefined);

  // A later top-up is not for a purchase that was left.
  useOnMount(() => () => void (waiting && waiting === asked.current && forgetHandOff()));

  return (order: Order, handOff: HandOff) => {
    waiting = asked.current = () => newest.current(order);
    openTopUp(navigation, { ...handOff, origin });
  };
}
