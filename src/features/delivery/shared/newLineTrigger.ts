import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { useOnChange } from '@/ui/hooks/timing';
import { getDeliveryTriggerV2 } from '../state/delivery';
import type { DeliveryTriggerV2 } from '../state/records';

export const fetchDeliveryDetails = () =>
  void dispatchAction(getDeliveryTriggerV2({ isLoader: true, isInAppp: false, isSimSwap: null }));

/** Hears every word on a newcomer's order, whichever screen asked. A failure comes as no answer. */
export function useNewLineTrigger(hear: (answer?: DeliveryTriggerV2) => void) {
  const { deliveryTriggerResponse, deliveryTriggerError } = useSlice('deliveryTriggerReducer');
  useOnChange(deliveryTriggerError ?? deliveryTriggerResponse, news => {
    if (news) hear(deliveryTriggerError ? undefined : (news as DeliveryTriggerV2));
  });
}
