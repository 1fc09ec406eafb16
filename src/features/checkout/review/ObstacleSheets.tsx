import { type Ref, type RefObject, useImperativeHandle, useRef } from 'react';
import { isPortIn } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { dispatchAction } from '@/services/state/handle';
import { actionEmitAppEvent, APP_REDUX_EVENTS_ENUM } from '@/services/state/shell';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { Obstacle } from '../order/decisions';
import { checkoutMsisdnReset } from '../state/productOrder';
import { leaveJourney } from '@/ui/headers/leaveJourney';
import { PaidAlreadySheet } from '../shared/PaidAlreadySheet';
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

/** The page of number and plan then offers another number. */
const tellOfReleasedNumber = () => dispatchAction(actionEmitAppEvent(APP_REDUX_EVENTS_ENUM.msisdnReleased));

/** Tells why the order does not go on, and leads to where that can be mended. */
export function ObstacleSheets({ ref, errorSheet, journeyType, deliveryType, ways, onErrorClosed }: Props) {
  const navigation = useAppNavigation();
  const numberReleasedSheet = useRef<SheetHandle>(null);
  const userNotFoundSheet = useRef<SheetHandle>(null);
  const stageMessageSheet = useRef<SheetHandle>(null);
  const timeSlotSheet = useRef<SheetHandle>(null);
  const paidSheet = useRef<SheetHandle>(null);

  useImperativeHandle(ref, () => ({
    show: obstacle => {
      if (obstacle === 'accountGone') dispatchAction(checkoutMsisdnReset(false));
      if (obstacle === 'numberLost') tellOfReleasedNumber();
      const sheets = {
        failure: errorSheet,
        accountGone: isPortIn(journeyType) ? userNotFoundSheet : numberReleasedSheet,
        userNotFound: userNotFoundSheet,
        slotGone: timeSlotSheet,
        alreadyPaid: paidSheet,
        numberLost: stageMessageSheet,
      };
      sheets[obstacle].current?.open();
    },
  }));

  const chooseAnotherNumber = () => {
    tellOfReleasedNumber();
    ways.changePlanAndNumber();
  };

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
        onClosed={chooseAnotherNumber}
      />
      <FailureBottomSheet
        ref={userNotFoundSheet}
        message={strings('msisdn_released_on_payment_mnp')}
        onClosed={() => leaveJourney(navigation)}
      />
      <FailureBottomSheet
        ref={stageMessageSheet}
        title={strings('payment_failed_title_text')}
        message={strings('msisdn_released_on_payment')}
        isBackButton
        onClose={() => stageMessageSheet.current?.close()}
      />
      <PaidAlreadySheet ref={paidSheet} deliveryType={deliveryType} />
      <TimeSlotSheet ref={timeSlotSheet} onClose={ways.openSuggestedDeliveryScreen} />
    </>
  );
}
