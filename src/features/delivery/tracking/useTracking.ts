import { useState } from 'react';
import { getProfileData } from '@/features/profile/state/profileApi';
import { SIM_SWAP_ORDER_TYPE } from '@/services/constants/products';
import { useReturnOfConnection } from '@/services/device/network';
import { useAppNavigation } from '@/services/navigation';
import { CANCEL_ORDER, ORDER_FAILURE, POLLING_SCREEN } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { useLater, useOnFocus, useOnMount } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import type { TrackedOrder } from '../routeParams';
import { useNextRound } from '../shared/useNextRound';
import { clearDeliveryTrigger, readDeliveryTrigger } from '../state/delivery';
import type { DeliveryTrigger } from '../state/records';
import {
  advance,
  BEFORE_ACTIVATION,
  type Ending,
  judge,
  type Progress,
  SHORT_PAUSE,
  variantOf,
} from './progress';

/** Asks for a subscriber's delivery while the screen is in front, and leads on when it has ended. */
export function useTracking(order: TrackedOrder, isCancelling: boolean) {
  const navigation = useAppNavigation();
  const later = useLater();
  const [progress, setProgress] = useState<Progress>();
  const [hasFailed, setHasFailed] = useState(false);
  const { isInAppp = false, orderNumber } = order;
  const variant = variantOf(order);
  const isSimSwap = variant === 'simSwap';

  const moveToNextStep = () => {
    if (!isInAppp) return later(() => navigation.navigate(POLLING_SCREEN), BEFORE_ACTIVATION);
    // Beneath the wait this screen would open again as it stands, for the next delivery.
    if (isSimSwap) return navigation.replace(POLLING_SCREEN, { isInAppp, orderType: SIM_SWAP_ORDER_TYPE });
    navigation.replace(POLLING_SCREEN, { isInAppp, isWorkingOnRequest: true });
    getProfileData();
  };

  const handOver = (ending: Ending, { numberOfRetries }: DeliveryTrigger) => {
    dispatchAction(clearDeliveryTrigger());
    if (ending === 'activation' || ending === 'delivered') return moveToNextStep();
    navigation.goBack();
    if (ending === 'cancelled') navigation.navigate(CANCEL_ORDER, { userCancelled: true, isInAppp });
    else navigation.navigate(ORDER_FAILURE, { numberOfRetries, isInAppp, isSimSwap });
  };

  const trigger = useRequest(readDeliveryTrigger, {
    newestWins: true,
    // What comes while the screen is covered is dropped: it asks anew when it is back.
    actsCovered: true,
    onAnswer: record => {
      setHasFailed(false);
      if (!navigation.isFocused()) return;
      // The user's own cancellation leads on by its answer.
      if (isCancelling) return nextRound.after(SHORT_PAUSE);
      const { isShown, next } = judge(record, variant, orderNumber);
      if (isShown) setProgress(advance(progress, record, variant));
      if (typeof next === 'number') nextRound.after(next);
      else handOver(next, record);
    },
    onError: () => {
      setHasFailed(true);
      nextRound.after(SHORT_PAUSE);
    },
  });

  const getOrderStatus = (): void => {
    nextRound.stop();
    if (!navigation.isFocused()) return;
    trigger.send({ isLoader: !progress, isInAppp, isSimSwap: isSimSwap ? SIM_SWAP_ORDER_TYPE : null });
  };
  const nextRound = useNextRound(getOrderStatus);

  useOnMount(() => {
    if (variant === 'kyc') getProfileData();
  });
  useOnFocus(getOrderStatus);
  useReturnOfConnection(getOrderStatus);

  return { progress, hasFailed };
}
