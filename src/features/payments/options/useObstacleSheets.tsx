import { useRef, useState } from 'react';
import { NumberLostSheet } from '@/features/checkout/shared/NumberLostSheet';
import { TimeSlotSheet } from '@/features/checkout/shared/TimeSlotSheet';
import type { Id } from '@/features/delivery/state/records';
import { deliveryTimeData } from '@/features/delivery/state/timeSlots';
import { strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { SUGGESTED_DELIVERY } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { alertUnconfirmed } from '@/ui/alertUnconfirmed';
import { leaveJourney } from '@/ui/headers/leaveJourney';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { type RefusedCode, refusedCodeOf } from '../state/refusedCode';
import type { PaymentFailure } from './methodStarts';
import type { PaymentObstacle } from './placeLineOrder';

/** Tells why an order was not paid. */
export function useObstacleSheets(offerRemoval: (code: RefusedCode) => void, onPaidAlready: () => void) {
  const navigation = useAppNavigation();
  const failureSheetRef = useRef<SheetHandle>(null);
  const numberLostSheetRef = useRef<SheetHandle>(null);
  const mnpReleasedSheetRef = useRef<SheetHandle>(null);
  const timeSlotSheetRef = useRef<SheetHandle>(null);
  const [told, setTold] = useState('');
  const storeId = useRef<Id>('');
  const lastFailure = useRef<PaymentFailure>(undefined);

  const tell = (message: string) => {
    setTold(message);
    failureSheetRef.current?.open();
  };

  const showFailure = async (failure: PaymentFailure) => {
    lastFailure.current = failure;
    if (failure.refusedCode) return offerRemoval(failure.refusedCode);
    if (failure.isInDoubt) return alertUnconfirmed('payment');
    const text = failure.message ?? strings('error_generic_message');
    if (!failure.isSilent) tell(text);

    // A report that fails late says nothing about the attempt that has followed.
    const reported = await failure.report;
    if (reported?.is !== 'error' || lastFailure.current !== failure) return;
    const code = refusedCodeOf(reported.error);
    if (code) offerRemoval(code);
    else if (failure.isSilent) tell(text);
  };

  const show = (obstacle: PaymentObstacle) => {
    switch (obstacle.is) {
      case 'failure':
        return showFailure(obstacle);
      case 'slotGone':
        storeId.current = obstacle.storeId;
        return timeSlotSheetRef.current?.open();
      case 'portInClaimed':
        return mnpReleasedSheetRef.current?.open();
      case 'alreadyPaid':
        return onPaidAlready();
      case 'numberReleased':
        return numberLostSheetRef.current?.open();
    }
  };

  const chooseAnotherSlot = () => {
    navigation.navigate(SUGGESTED_DELIVERY);
    dispatchAction(deliveryTimeData({ storeId: storeId.current }));
  };

  return {
    show,
    forget: () => void (lastFailure.current = undefined),
    sheets: (
      <>
        <FailureBottomSheet
          ref={failureSheetRef}
          title={strings('payment_failed_title_text')}
          message={told}
          height={400}
          isBackButton
          onClose={() => failureSheetRef.current?.close()}
        />
        <FailureBottomSheet
          ref={mnpReleasedSheetRef}
          message={strings('msisdn_released_on_payment_mnp')}
          onClosed={() => leaveJourney(navigation)}
        />
        <NumberLostSheet ref={numberLostSheetRef} />
        <TimeSlotSheet ref={timeSlotSheetRef} onClose={chooseAnotherSlot} />
      </>
    ),
  };
}
