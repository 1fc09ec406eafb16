import { useRef } from 'react';
import { useObstacleSheets } from '@/features/checkout/shared/useObstacleSheets';
import type { Id } from '@/features/delivery/state/records';
import { SUGGESTED_DELIVERY } from '@/services/routes';
import { useRequest } from '@/ui/hooks/useRequest';
import { SecurePageModal } from '../shared/SecurePageModal';
import { useAwaitedPayment } from '../shared/useAwaitedPayment';
import { usePaidOrder } from '../shared/usePaidOrder';
import { usePayingScreen } from '../shared/usePayingScreen';
import type { RefusedCode } from '../state/refusedCode';
import type { Attempt } from './methodStarts';
import { type PaymentObstacle, placeLineOrder } from './placeLineOrder';
import { useFailureSheet } from './useFailureSheet';

/** "Place order", and the sheets in which it can end. */
export function useOrderPayment(offerRemoval: (code: RefusedCode) => void, deliveryType?: string | null) {
  const screen = usePayingScreen();
  const order = usePaidOrder(deliveryType);
  const failure = useFailureSheet(offerRemoval);
  const storeId = useRef<Id>(undefined);
  const obstacles = useObstacleSheets(() =>
    screen.navigation.navigate(SUGGESTED_DELIVERY, { storeId: storeId.current }),
  );

  const tellOf = (obstacle: PaymentObstacle) => {
    if (obstacle.is === 'failure') return failure.show(obstacle);
    if (obstacle.is === 'alreadyPaid') return order.tellOfPaidOrder();
    storeId.current = obstacle.storeId;
    obstacles.show(obstacle.is);
  };

  const request = useRequest((attempt: Attempt) => placeLineOrder(attempt, screen), {
    onAnswer: (_, attempt) => order.succeed(attempt),
    onError: error => tellOf(error ?? { is: 'failure' }),
  });
  useAwaitedPayment(order.tellOfPaidOrder, request.isBusy);

  return {
    isPaid: order.isPaid,
    isWaiting: request.isBusy && !screen.isPageOpen,
    forgetFailure: failure.forget,
    place: (attempt: Attempt) => {
      failure.forget();
      request.send(attempt);
    },
    tellOf,
    sheets: (
      <>
        {failure.sheet}
        {obstacles.sheets}
        <SecurePageModal />
        {order.sheet}
      </>
    ),
  };
}
