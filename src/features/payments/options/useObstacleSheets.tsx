import { useRef, useState } from 'react';
import { leaveJourney } from '@/ui/headers/leaveJourney';
import { NumberLostSheet } from '@/features/checkout/shared/NumberLostSheet';
import { PaidAlreadySheet } from '@/features/checkout/shared/PaidAlreadySheet';
import { TimeSlotSheet } from '@/features/checkout/shared/TimeSlotSheet';
import type { Id } from '@/features/delivery/state/records';
import { deliveryTimeData } from '@/features/delivery/state/timeSlots';
import { strings } from '@/i18n/locale';
import type { PaymentMethod } from '@/services/constants/products';
import { useAppNavigation } from '@/services/navigation';
import { SUGGESTED_DELIVERY } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { type RefusedCode, refusedCodeOf } from '../state/refusedCode';
import { METHODS } from './methods';
import type { PaymentFailure } from './methodStarts';
import type { PaymentObstacle } from './placeLineOrder';

/** Tells why an order was not paid. */
export function useObstacleSheets(offerRemoval: (code: RefusedCode) => void, deliveryType?: string | null) {
  const navigation = useAppNavigation();
  const failureSheetRef = useRef<SheetHandle>(null);
  const numberLostSheetRef = useRef<SheetHandle>(null);
  const mnpReleasedSheetRef = useRef<SheetHandle>(null);
  const paidSheetRef = useRef<SheetHandle>(null);
  const timeSlotSheetRef = useRef<SheetHandle>(null);
  const [told, setTold] = useState({ title: '', message: '' });
  const storeId = useRef<Id>('');
  const lastFailure = useRef<PaymentFailure>(undefined);

  const tell = (message: string, title = strings('payment_failed_title_text')) => {
    setTold({ title, message });
    failureSheetRef.current?.open();
  };

  const tellOfDoubt = () =>
    tell(strings('payment_unconfirmed_message'), strings('payment_settings_page_title_text'));

  const showFailure = async (failure: PaymentFailure, method: PaymentMethod) => {
    lastFailure.current = failure;
    if (failure.refusedCode) return offerRemoval(failure.refusedCode);
    const text = failure.message ?? strings('error_generic_message');
    if (failure.isInDoubt && !METHODS[method].isPaidOnDelivery) tellOfDoubt();
    else if (!failure.isSilent) tell(text);

    // A report that fails late says nothing about the attempt that has followed.
    const reported = await failure.report;
    if (reported?.is !== 'error' || lastFailure.current !== failure) return;
    const code = refusedCodeOf(reported.error);
    if (code) offerRemoval(code);
    else if (failure.isSilent) tell(text);
  };

  const show = (obstacle: PaymentObstacle, method: PaymentMethod) => {
    switch (obstacle.is) {
      case 'failure':
        return showFailure(obstacle, method);
      case 'unconfirmed':
        return tellOfDoubt();
      case 'slotGone':
        storeId.current = obstacle.storeId;
        return timeSlotSheetRef.current?.open();
      case 'portInClaimed':
        return mnpReleasedSheetRef.current?.open();
      case 'alreadyPaid':
        return paidSheetRef.current?.open();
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
          title={told.title}
          message={told.message}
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
        <PaidAlreadySheet ref={paidSheetRef} deliveryType={deliveryType} />
        <TimeSlotSheet ref={timeSlotSheetRef} onClose={chooseAnotherSlot} />
      </>
    ),
  };
}
