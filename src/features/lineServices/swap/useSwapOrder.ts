import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { deliveryConfirmedTrackEventAndRegisterAttributes } from '@/features/delivery/state/deliveryConfirmed';
import { alertNotBought } from '@/features/topUp/shared/alertNotBought';
import { useTopUpAndPay } from '@/features/topUp/shared/useTopUpAndPay';
import { DELIVERY_TYPE, SIM_SWAP_ORDER_TYPE, SIM_SWAP_PHASE } from '@/services/constants/products';
import { type Navigation, useAppNavigation } from '@/services/navigation';
import { HOME_TAB_ROUTE, PENDING_SIM_SWAP_DELIVERY_ACCEPTANCE_SCREEN } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { VOID } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { alertUnconfirmed } from '@/ui/alertUnconfirmed';
import { useRequest } from '@/ui/hooks/useRequest';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { actionEnableSimSwapLable, actionSetSimSwapPhase } from '../state/simSwap';
import { placeSwapOrder } from './placeSwapOrder';
import type { SwapOrder } from './swapOrder';

type Placed = { orderNumber?: string; isCOD: boolean };

const getProfile = () => getState().profileReducer.profile;

const handOver = (navigation: Navigation, { orderNumber, isCOD }: Placed) => {
  const paymentMode = isCOD ? 'COD' : null;
  AppStorage.savePaymentInfo(getProfile()?.user ?? '', { orderType: SIM_SWAP_ORDER_TYPE, paymentMode });
  dispatchAction(actionEnableSimSwapLable(true));
  // The wait is shown in the home tab, and this tab goes back to its menu.
  navigation.goBack();
  navigation.navigate(HOME_TAB_ROUTE, {
    screen: PENDING_SIM_SWAP_DELIVERY_ACCEPTANCE_SCREEN,
    initial: false,
    params: { isInAppp: true, orderNumber, orderType: DELIVERY_TYPE.DELIVERY_SIM_SWAP, isCOD },
  });
};

const complete = () => {
  deliveryConfirmedTrackEventAndRegisterAttributes(true, getProfile(), true, true);
  const phase = SIM_SWAP_PHASE.DELIVERY_IN_PROGRESS;
  dispatchAction(actionSetSimSwapPhase({ phase, phaseName: 'goto delivery screen' }));
};

const NOT_PLACED: Placed = { isCOD: false };

/** The one order of a swap, at once or after a top-up, and the way on from it. */
export function useSwapOrder() {
  const navigation = useAppNavigation();
  const { phase } = useSlice('simSwapPhaseReducer');
  const [placed, setPlaced] = useState(NOT_PLACED);
  const wasSent = useRef(false);
  const successSheet = useRef<SheetHandle>(null);
  const errorSheet = useRef<SheetHandle>(null);

  const request = useRequest(placeSwapOrder, {
    onAnswer: (orderNumber, { paymentMode }) => {
      setPlaced({ orderNumber, isCOD: paymentMode === 'COD' });
      if (paymentMode === 'COD') complete();
      else successSheet.current?.open();
    },
    onError: (reason, { paymentMode, isToppedUp }) => {
      if (reason && paymentMode === 'TOPUP') alertUnconfirmed('payment', () => navigation.goBack());
      else if (isToppedUp) alertNotBought(() => navigation.goBack());
      else errorSheet.current?.open();
    },
  });

  // Whatever becomes of the order, the screen is left after it.
  const place = async (order: SwapOrder) => {
    if (wasSent.current) return VOID;
    wasSent.current = true;
    return request.send(order);
  };
  const topUpFor = useTopUpAndPay('simSwap', (paid: SwapOrder) => place({ ...paid, isToppedUp: true }));

  const isOnItsWay = useIsFocused() && !request.isBusy && phase === SIM_SWAP_PHASE.DELIVERY_IN_PROGRESS;
  useEffect(() => {
    if (isOnItsWay) handOver(navigation, placed);
  }, [isOnItsWay, navigation, placed]);

  return { place, topUpFor, complete, isBusy: request.isBusy, successSheet, errorSheet };
}
