import { useRef } from 'react';
import { releasePromoCodeFromHold } from '@/features/checkout/state/promotionCart';
import { logError } from '@/services/logger';
import { useAppNavigation } from '@/services/navigation';
import { useOnMount } from '@/ui/hooks/timing';

type Page = {
  holdsPromoCode: boolean;
  /** The user has gone back by himself. */
  onLeft?: () => void;
};

/** A payment's page ends once: going back a second time would close the paying screen. */
export function usePageEnd({ holdsPromoCode, onLeft }: Page) {
  const navigation = useAppNavigation();
  const ending = useRef<{ isPassed: boolean }>(undefined);

  useOnMount(() => {
    const stop = navigation.addListener('beforeRemove', () => {
      if (ending.current) return;
      ending.current = { isPassed: false };
      onLeft?.();
    });
    return () => {
      stop();
      if (holdsPromoCode && !ending.current?.isPassed) releasePromoCodeFromHold().catch(logError);
    };
  });

  return (isPassed: boolean, tell?: () => void) => {
    if (ending.current) return;
    ending.current = { isPassed };
    tell?.();
    navigation.goBack();
  };
}
