import { useAppNavigation } from '@/services/navigation';
import { useReturnToApp } from '@/ui/hooks/events';
import { useNewest, useOnFocus } from '@/ui/hooks/timing';
import { isOrderPaid } from './earlierPayments';

/**
 * After a lost answer a newcomer waits, or looks into his wallet. As soon as he is back and his order is paid he is
 * told, as a subscriber is by Home. While the screen itself asks, for a press, it does not look.
 */
export function useAwaitedPayment(onPaid: () => void, isAsking: boolean) {
  const { isFocused } = useAppNavigation();
  // On opening, the checkout does not know yet how the order is handed over.
  const tell = useNewest(onPaid);
  const look = async () => {
    if (!isAsking && isFocused() && (await isOrderPaid()) && isFocused()) tell.current();
  };
  useOnFocus(look);
  useReturnToApp(look);
}
