import { useRef } from 'react';
import type { Id } from '@/features/delivery/state/records';
import { KycStatus } from '@/features/newLine/state/enumerations';
import type { UserSession } from '@/features/newLine/state/userSession';
import { useAppNavigation } from '@/services/navigation';
import { PROFILE_CHECK, REGISTRATION_COMPLETED_ACKNOWLEDGEMENT } from '@/services/routes';
import { getState } from '@/services/state/handle';
import { useAppEvent } from '@/ui/hooks/events';
import { useRequest } from '@/ui/hooks/useRequest';
import type { CheckoutSummaryResponse } from '../state/summary';
import { isNothingToPay } from './cartLines';
import { type OrderObstacle, resumeInfoOf, stepAfterSaving } from './decisions';
import { completeFreeOrder, moveToPaymentOption } from './handOff';
import { initiatePayWithFullDiscount, type SavedOrder, saveAgreedOrder } from './saveAgreedOrder';

type Given = {
  session: UserSession | null;
  onObstacle: (obstacle: OrderObstacle, storeId?: Id | null) => void;
  /** The order goes on to a later screen. */
  onHandOff: () => void;
};

/** What Next does: from the agreed summary to the screen that follows the saved order. */
export function useProceed({ session, onObstacle, onHandOff }: Given) {
  const navigation = useAppNavigation();
  const resumeInfo = resumeInfoOf(session);
  // A free order whose settling failed. Perhaps only the answer was lost.
  const unsettled = useRef<SavedOrder>(undefined);
  const awaitsIdentity = useRef<SavedOrder>(undefined);

  const complete = (saved: SavedOrder) => {
    onHandOff();
    completeFreeOrder(navigation, saved);
  };

  const zeroPayment = useRequest(initiatePayWithFullDiscount, {
    onAnswer: (_started, saved) => complete(saved),
    onError: (_error, saved) => {
      unsettled.current = saved;
      onObstacle('failure');
    },
  });

  const steps = {
    zeroPayment: (saved: SavedOrder) => void zeroPayment.send(saved),
    payment: (saved: SavedOrder) => {
      onHandOff();
      moveToPaymentOption(navigation, saved);
    },
    acknowledgement: ({ deliveryType }: SavedOrder) => {
      onHandOff();
      navigation.navigate(REGISTRATION_COMPLETED_ACKNOWLEDGEMENT, {
        paymentMode: resumeInfo.paymentMode,
        deliveryType,
      });
    },
    identityCheck: (saved: SavedOrder) => {
      onHandOff();
      awaitsIdentity.current = saved;
      navigation.navigate(PROFILE_CHECK);
    },
  };

  useAppEvent('identity_accepted', () => {
    const saved = awaitsIdentity.current;
    if (saved) steps[isNothingToPay(saved) ? 'zeroPayment' : 'payment'](saved);
  });

  const order = useRequest(saveAgreedOrder, {
    onAnswer: saved => {
      const isIdentityAccepted = [getState().kycReducer.kycResponse, session?.kycDTO].some(
        check => check?.personalDetailsVerificationStatus === KycStatus.ACCEPTED,
      );
      const { lastPaymentMode } = resumeInfo;
      steps[stepAfterSaving({ ...saved, lastPaymentMode, isIdentityAccepted })](saved);
    },
    onError: stop => {
      if (stop?.obstacle === 'alreadyPaid' && unsettled.current) complete(unsettled.current);
      else onObstacle(stop?.obstacle ?? 'failure', stop?.storeId);
    },
  });

  return {
    isBusy: order.isBusy || zeroPayment.isBusy,
    goToNextScreen: (summary: CheckoutSummaryResponse) =>
      order.send({
        summary,
        journeyType: getState().journeyReducer.journeyType,
        userCancelled: resumeInfo.userCancelled,
      }),
  };
}
