import { useAppNavigation } from '@/services/navigation';
import { useReturnToApp } from '@/ui/hooks/events';
import { useOnFocus } from '@/ui/hooks/timing';
import { checkLineOrder } from './earlierPayments';

/**
 * After a lost answer a newcomer waits, or looks into his wallet. As soon as he is back and his order is paid he is
 * told, as a subscriber is by Home.
 */
export function useAwaitedPayment(onPaid: () => void, isPaying: boolean) {
  const { isFocused } = useAppNavigation();
  const look = async () => {
    if (isPaying || !isFocused()) return;
    const order = await checkLineOrder();
    if (order?.is === 'error' && isFocused()) onPaid();
  };
  useOnFocus(look);
  useReturnToApp(look);
}
