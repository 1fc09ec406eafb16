import { checkLineOrder } from '@/features/payments/shared/earlierPayments';
import { isAnyPaymentOpen } from '@/features/payments/state/unconfirmed';
import { answered } from '@/services/state/outcome';
import { useRequest } from '@/ui/hooks/useRequest';

/** The way to another number or plan. Whoever may have paid for those that he has is asked first. */
export function useOrderChange(change: () => void, onPaid: () => void) {
  const check = useRequest<void, null, 'alreadyPaid'>(
    async () => (await checkLineOrder('changeOrder')) ?? answered(null),
    { onAnswer: change, onError: onPaid },
  );
  return { isBusy: check.isBusy, begin: () => (isAnyPaymentOpen() ? check.send() : change()) };
}
