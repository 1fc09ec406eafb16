import { useEffect, useRef } from 'react';
import { useAppNavigation } from '@/services/navigation';
import { useNewest } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { alertUnsaved, saveMethod } from './saveMethod';

const returnToDelivery = (_nothing: void) => saveMethod('HOME_DELIVERY', { former: 'STORE_PICKUP' });

/**
 * The screens beneath a store list that the address form opened are those of a home delivery. Who goes back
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
  const restore = useNewest(send);

  useEffect(
    () =>
      navigation.addListener('beforeRemove', event => {
        if (!isDue.current || !['GO_BACK', 'POP'].includes(event.data.action.type)) return;
        event.preventDefault();
        restore.current();
      }),
    [navigation, restore],
  );

  return { isBusy, keepPickup: settle };
}
