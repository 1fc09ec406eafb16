import { useRequest } from '@/ui/hooks/useRequest';
import { SecurePageModal } from '../shared/SecurePageModal';
import { useAwaitedPayment } from '../shared/useAwaitedPayment';
import { usePaidOrder } from '../shared/usePaidOrder';
import { usePayingScreen } from '../shared/usePayingScreen';
import type { RefusedCode } from '../state/refusedCode';
import type { Attempt } from './methodStarts';
import { placeLineOrder } from './placeLineOrder';
import { useObstacleSheets } from './useObstacleSheets';

/** "Place order", and the sheets in which it can end. */
export function useOrderPayment(offerRemoval: (code: RefusedCode) => void, deliveryType?: string | null) {
  const screen = usePayingScreen();
  const order = usePaidOrder(deliveryType);
  const obstacles = useObstacleSheets(offerRemoval, order.tellOfPaidOrder);

  const request = useRequest((attempt: Attempt) => placeLineOrder(attempt, screen), {
    onAnswer: (_, attempt) => order.succeed(attempt),
    onError: error => obstacles.show(error ?? { is: 'failure' }),
  });
  useAwaitedPayment(order.tellOfPaidOrder, request.isBusy);

  return {
    isPaid: order.isPaid,
    isWaiting: request.isBusy && !screen.isPageOpen,
    forgetFailure: obstacles.forget,
    place: (attempt: Attempt) => {
      obstacles.forget();
      request.send(attempt);
    },
    tellOf: obstacles.show,
    sheets: (
      <>
        {obstacles.sheets}
        <SecurePageModal />
        {order.sheet}
      </>
    ),
  };
}
