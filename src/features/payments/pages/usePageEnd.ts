import { useRef } from 'react';
import { releasePromoCodeFromHold } from '@/features/checkout/state/promotionCart';
import { logError } from '@/services/logger';
import { useAppNavigation } from '@/services/navigation';
import { useOnMount } from '@/ui/hooks/timing';

/** A payment's page ends once: going back a second time would close the paying screen. */
export function usePageEnd({ holdsPromoCode }: { holdsPromoCode: boolean }) {
  const navigation = useAppNavigation();
  const ending = useRef<{ isPassed: boolean }>(undefined);

  useOnMount(() => {
    const stop = navigation.addListener('beforeRemove', () => (ending.current ??= { isPassed: false }));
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
