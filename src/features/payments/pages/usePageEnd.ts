import { useRef } from 'react';
import { releasePromoCodeFromHold } from '@/features/checkout/state/promotionCart';
import { logError } from '@/services/logger';
import { useAppNavigation } from '@/services/navigation';
import { useOnMount } from '@/ui/hooks/timing';

type Page = {
  holdsPromoCode: boolean;
  /** The user has gone back by himself. Says whether he may have paid all the same. */
  onLeft?: () => boolean;
};

/** A payment's page ends once: going back a second time would close the paying screen. */
export function usePageEnd({ holdsPromoCode, onLeft }: Page) {
  const navigation = useAppNavigation();
  const ending = useRef<{ mayHavePaid: boolean }>(undefined);

  useOnMount(() => {
    const stop = navigation.addListener('beforeRemove', () => {
      ending.current ??= { mayHavePaid: onLeft?.() ?? false };
    });
    return () => {
      stop();
      if (holdsPromoCode && !ending.current?.mayHavePaid) releasePromoCodeFromHold().catch(logError);
    };
  });

  return (mayHavePaid: boolean, tell?: () => void) => {
    if (ending.current) return;
    ending.current = { mayHavePaid };
    tell?.();
    navigation.goBack();
  };
}
