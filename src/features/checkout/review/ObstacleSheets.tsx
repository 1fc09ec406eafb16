import { type Ref, type RefObject, useImperativeHandle, useRef } from 'react';
import { isPortIn } from '@/features/newLine/state/journey';
import { chooseAnotherNumber } from '@/features/numberChoice/shared/chooseAnotherNumber';
import { usePaidOrder } from '@/features/payments/shared/usePaidOrder';
import { strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { leaveJourney } from '@/ui/headers/leaveJourney';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { Obstacle } from '../order/decisions';
import { NumberLostSheet } from '../shared/NumberLostSheet';
import { TimeSlotSheet } from '../shared/TimeSlotSheet';
import type { WaysOut } from './useWaysOut';

export type ObstacleHandle = { show: (obstacle: Exclude<Obstacle, `${string}Expired`>) => void };

type Props = {
  ref: Ref<ObstacleHandle>;
  errorSheet: RefObject<SheetHandle | null>;
  journeyType: string;
  deliveryType?: string | null;
  ways: WaysOut;
  onErrorClosed: () => void;
};

/** Tells why the order does not go on, and leads to where that can be mended. */
export function ObstacleSheets({ ref, errorSheet, journeyType, deliveryType, ways, onErrorClosed }: Props) {
  const navigation = useAppNavigation();
  const numberReleasedSheet = useRef<SheetHandle>(null);
  const userNotFoundSheet = useRef<SheetHandle>(null);
  const numberLostSheet = useRef<SheetHandle>(null);
  const timeSlotSheet = useRef<SheetHandle>(null);
  const paidOrder = usePaidOrder(deliveryType);

  useImperativeHandle(ref, () => ({
    show: obstacle => {
      if (obstacle === 'alreadyPaid') return paidOrder.tellOfPaidOrder();
      const sheets = {
        failure: errorSheet,
        accountGone: isPortIn(journeyType) ? userNotFoundSheet : numberReleasedSheet,
        userNotFound: userNotFoundSheet,
        slotGone: timeSlotSheet,
        numberLost: numberLostSheet,
      };
      sheets[obstacle].current?.open();
    },
  }));

  return (
    <>
      <FailureBottomSheet
        ref={errorSheet}
        message={strings('bottom_sheet_something_went_wrong')}
        onClosed={onErrorClosed}
      />
      <FailureBottomSheet
        ref={numberReleasedSheet}
        message={strings('msisdn_released_on_payment')}
        onClosed={() => chooseAnotherNumber(navigation)}
      />
      <FailureBottomSheet
        ref={userNotFoundSheet}
        message={strings('msisdn_released_on_payment_mnp')}
        onClosed={() => leaveJourney(navigation)}
      />
      <NumberLostSheet ref={numberLostSheet} />
      {paidOrder.sheet}
      <TimeSlotSheet ref={timeSlotSheet} onClose={ways.openSuggestedDeliveryScreen} />
    </>
  );
}
