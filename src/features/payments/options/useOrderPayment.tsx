import { useRef, useState } from 'react';
import { strings } from '@/i18n/locale';
import { logEventInUXCam } from '@/services/sessionRecording';
import { useRequest } from '@/ui/hooks/useRequest';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { RefusedCode } from '../state/refusedCode';
import { CheckoutPaymentSuccessSheet } from '../shared/CheckoutPaymentSuccessSheet';
import { SecurePageModal } from '../shared/SecurePageModal';
import { usePayingScreen } from '../shared/usePayingScreen';
import { completePayment } from './completion';
import { METHODS } from './methods';
import type { Attempt } from './methodStarts';
import { placeLineOrder } from './placeLineOrder';
import { useObstacleSheets } from './useObstacleSheets';

/** "Place order", and the sheets in which it can end. */
export function useOrderPayment(offerRemoval: (code: RefusedCode) => void, deliveryType?: string | null) {
  const screen = usePayingScreen();
  const { navigation } = screen;
  const [paid, setPaid] = useState<Attempt>();
  const successSheetRef = useRef<SheetHandle>(null);
  const obstacles = useObstacleSheets(offerRemoval, deliveryType);
  const inDoubt = useRef<Attempt>(undefined);

  const succeed = (attempt: Attempt) => {
    setPaid(attempt);
    const method = METHODS[attempt.method];
    if (method.isPaidOnDelivery) return completePayment(navigation, attempt);
    logEventInUXCam(method.event);
    successSheetRef.current?.open();
  };

  const request = useRequest((attempt: Attempt) => placeLineOrder(attempt, screen), {
    onAnswer: (_, attempt) => succeed(attempt),
    onError: (error, attempt) => {
      const obstacle = error ?? { is: 'failure' };
      // The payment that nobody could confirm has gone through after all.
      if (obstacle.is === 'alreadyPaid' && inDoubt.current) return succeed(inDoubt.current);
      if (obstacle.is === 'failure' && obstacle.isInDoubt) inDoubt.current = attempt;
      obstacles.show(obstacle, attempt.method);
    },
  });

  return {
    isPaid: Boolean(paid),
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
        <CheckoutPaymentSuccessSheet
          ref={successSheetRef}
          title={strings('checkout_payment_options_payment_success_title')}
          message={strings('checkout_payment_options_card_payment_success_messgae')}
          isInApp={false}
          onPress={() => successSheetRef.current?.close()}
          onClose={() => paid && completePayment(navigation, paid)}
        />
      </>
    ),
  };
}
