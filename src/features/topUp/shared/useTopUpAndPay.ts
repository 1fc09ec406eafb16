import { useRef } from 'react';
import { hasSavedCards } from '@/features/payments/state/cards';
import { appEventBus } from '@/services/appEventBus';
import { APP_EVENTS_ENUM } from '@/services/constants/app';
import { whenOnline } from '@/services/device/network';
import { type Navigation, useAppNavigation } from '@/services/navigation';
import { ADD_CREDIT_CARD, TOP_UP_STACK, TOPUP_TAB_ROUTE } from '@/services/routes';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { type Outcome, VOID } from '@/services/state/outcome';
import { useOnChange, useOnMount } from '@/ui/hooks/timing';
import {
  actionChangeTopupAmount,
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
  navigate(TOP_UP_STACK);
};

// Two screens share an origin, and both may have asked: the top-up is for the later one.
let newestAsker: object | undefined;
let payer: ((result: Outcome<unknown>) => void) | undefined;

/** For the screen that took the money: the result of the purchase that asked for it, or void when its page has gone. */
export const purchaseAfterTopUp = () =>
  newestAsker ? new Promise<Outcome<unknown>>(tell => (payer = tell)) : Promise.resolve(VOID);

export const tellPayer = (result: Outcome<unknown>) => payer?.(result);

/**
 * Gives `topUpFor(order, { amount })`, which opens the top-up. Once that is paid, `place` gets that very order,
 * once, while the asking screen is still covered.
 */
export function useTopUpAndPay<Order>(origin: TopupOrigin, place: (order: Order) => void) {
  const navigation = useAppNavigation();
  const paidFor = useAppSelector(state => state.topupAndPayActionReducer.topupAndPayActionType);
  const asked = useRef<{ order: Order }>(undefined);

  useOnChange(paidFor, () => {
    if (paidFor !== origin || !asked.current || asked.current !== newestAsker) return;
    newestAsker = undefined;
    dispatchAction(actionTopAndPayClearReducer());
    const { order } = asked.current;
    // An order that the store holds back for want of a network may be dropped, and nobody would tell of it.
    whenOnline().then(() => place(order));
  });

  useOnMount(() => () => {
    if (newestAsker === asked.current) newestAsker = undefined;
  });

  return (order: Order, handOff: HandOff) => {
    newestAsker = asked.current = { order };
    openTopUp(navigation, { ...handOff, origin });
  };
}
