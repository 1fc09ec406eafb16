import { useRef } from 'react';
import { useAppNavigation } from '@/services/navigation';
import { useWayBack } from '@/ui/hooks/useBackKey';
import { useRequest } from '@/ui/hooks/useRequest';
import { alertUnsaved, saveMethod } from './saveMethod';

const returnToDelivery = (_nothing: void) => saveMethod('HOME_DELIVERY', { former: 'STORE_PICKUP' });

/**
 * The screens beneath a store list that the address form opened are those of a home delivery. Whoever goes back
 * to them gets that method again, or the courier would bring a SIM at the store's price.
 */
export function useReturnToDelivery(isOverDelivery: boolean) {
  const navigation = useAppNavigation();
  const isDue = useRef(isOverDelivery);
  const settle = () => void (isDue.current = false);
  const { send, isBusy } = useRequest(returnToDelivery, {
    onAnswer: () => {
      settle();
      navigation.goBack();
    },
    onError: alertUnsaved,
  });
  useWayBack(() => {
    if (isDue.current) send();
    return isDue.current;
  });

  return { isBusy, keepPickup: settle };
}
