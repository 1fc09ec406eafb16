import AsyncStorage from '@react-native-async-storage/async-storage';
import { useRef, useState } from 'react';
import { productRequest } from '@/features/checkout/state/productOrder';
import { checkoutSummaryClearRequest } from '@/features/checkout/state/summary';
import { holdsStoreSim, JOURNEY_TYPE } from '@/features/newLine/state/journey';
import { readProvision } from '@/features/newLine/state/provision';
import { fetchSim } from '@/features/newLine/state/simCatalogue';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { appEventBus } from '@/services/appEventBus';
import { DELIVERY_TYPES } from '@/services/constants/products';
import { useReturnOfConnection } from '@/services/device/network';
import { logError } from '@/services/logger';
import { type ScreenProps, useAppNavigation } from '@/services/navigation';
import * as routes from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { useLater, useOnFocus, useOnMount } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { fetchDeliveryDetails, useNewLineTrigger } from '../shared/newLineTrigger';
import { useNextRound } from '../shared/useNextRound';
import { clearDeliveryTrigger } from '../state/delivery';
import { getRecipientId } from '../state/identity';
import type { DeliveryTriggerV2 } from '../state/records';
import { BEFORE_ACTIVATION, type Ending, SHORT_PAUSE, USUAL_PAUSE } from '../tracking/progress';
import { type OrderView, takeIn } from './orderView';

const PROVISIONING_PAUSE = 30_000;

const askForOrder = async () => {
  const orderId = await AsyncStorage.getItem('orderNumber');
  // Another phone than the one that ordered has none.
  if (orderId) dispatchAction(productRequest({ orderId }));
};

const askForProvision = async () => readProvision({ userId: await AppStorage.getUserId() });

/** Whoever holds a SIM already waits for the line alone. It gives the step that begins the wait. */
function useProvisioning() {
  const navigation = useAppNavigation();
  const provision = useRequest<void, { subscriberLifecycleStatus?: string }, unknown>(askForProvision, {
    actsCovered: true,
    newestWins: true,
    onAnswer: ({ subscriberLifecycleStatus }) => {
      if (subscriberLifecycleStatus === 'ACTIVATED') navigation.navigate(routes.ACTIVATION_COMPLETED);
      else nextRound.after(PROVISIONING_PAUSE);
    },
    onError: () => nextRound.after(PROVISIONING_PAUSE),
  });
  const callProvisionStatus = (): void => void provision.send();
  const nextRound = useNextRound(callProvisionStatus);
  return callProvisionStatus;
}

export const methodOf = ({ isPickup }: OrderView) => (isPickup ? DELIVERY_TYPES.STORE_PICKUP : null);

/** Follows a new line's order, also beneath other screens, and leads on once when it has ended. */
export function useOrderStatus({
  navigation,
  route: { params = {} },
}: ScreenProps<'REGISTRATION_COMPLETED_ACKNOWLEDGEMENT'>) {
  const { isInAppp = false, deliveryType } = params;
  const { journeyType } = useSlice('journeyReducer');
  const [view, setView] = useState<OrderView>({ isPickup: deliveryType === DELIVERY_TYPES.STORE_PICKUP });
  const hasEnded = useRef(false);
  const later = useLater();
  const nextRound = useNextRound(fetchDeliveryDetails);
  const callProvisionStatus = useProvisioning();

  const handOver = (ending: Ending, { deliveryDetailsDTO: record }: DeliveryTriggerV2) => {
    if (ending === 'cancelled') {
      navigation.navigate(routes.CANCEL_ORDER, {
        userCancelled: true,
        isInAppp,
        deliveryType: methodOf(view),
      });
      appEventBus.emit('user_order_cancelled', true);
    } else if (ending === 'failed') {
      navigation.navigate(routes.REGISTRATION_COMPLETED_ACKNOWLEDGEMENT, { fromDeliveryTracking: false });
      const numberOfRetries = record?.numberOfRetries;
      navigation.push(routes.ORDER_FAILURE_REVAMP, { numberOfRetries, isInAppp: false, isSimSwap: false });
    } else {
      if (ending === 'delivered') trackEvent(strings('event_order_tracked'), { status: 'DELIVERED' });
      later(() => navigation.navigate(routes.POLLING_SCREEN), BEFORE_ACTIVATION);
    }
  };

  const askAgain = (trackingPause: number) => {
    const isTracking =
      navigation.getState().routes.at(-1)?.name === routes.DELIVERY_TRACKING_ROUTE_ONBOARDING;
    nextRound.after(isTracking ? trackingPause : USUAL_PAUSE);
  };

  useNewLineTrigger(answer => {
    dispatchAction(clearDeliveryTrigger());
    nextRound.stop();
    if (!answer) return hasEnded.current || askAgain(SHORT_PAUSE);
    if (!answer.deliveryDetailsDTO && !answer.storePickupDetailsDTO && holdsStoreSim(journeyType)) return;

    const [newView, next] = takeIn(view, answer);
    setView(newView);
    if (newView.hasCourier) getRecipientId().then(AppStorage.clearPaymentInfo).catch(logError);
    if (typeof next === 'number') askAgain(next);
    else if (!hasEnded.current) handOver(next, answer);
    hasEnded.current = typeof next !== 'number';
  });

  const getIntialTrackingDetails = () => {
    if (hasEnded.current) return;
    askForOrder().catch(logError);
    if (holdsStoreSim(journeyType)) callProvisionStatus();
    const journey = journeyType === JOURNEY_TYPE.JOIN_QELO ? 'join_qelo' : 'qelo_sim';
    trackEvent(strings(`screen_${journey}_registration_complete`));
    dispatchAction(checkoutSummaryClearRequest());
    fetchDeliveryDetails();
  };

  useOnMount(() => {
    fetchSim();
    getIntialTrackingDetails();
  });
  useReturnOfConnection(getIntialTrackingDetails);
  // Back from an ending, with a new delivery of which no answer has told yet.
  useOnFocus(() => {
    if (!hasEnded.current) return;
    hasEnded.current = false;
    fetchDeliveryDetails();
  });

  return view;
}
