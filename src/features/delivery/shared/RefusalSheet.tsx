import { type Ref, useImperativeHandle, useRef } from 'react';
import { JOURNEY_TYPE } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { USER_NOT_FOUND } from '@/services/constants/resultCodes';
import { useAppNavigation } from '@/services/navigation';
import { getState } from '@/services/state/handle';
import { leaveJourney } from '@/ui/headers/leaveJourney';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { DeliveryFailure } from '../state/records';

export type RefusalHandle = { open: (failure?: DeliveryFailure) => void };

// The service forgets whoever was bringing a number along when somebody else begins with that number.
const isNumberReleased = (failure?: DeliveryFailure) =>
  failure?.message === USER_NOT_FOUND && getState().journeyReducer.journeyType === JOURNEY_TYPE.KIVO_MNP;

/** Tells of a failed call: that the number was released, which ends the journey, or that something went wrong. */
export function RefusalSheet({ ref }: { ref: Ref<RefusalHandle> }) {
  const navigation = useAppNavigation();
  const released = useRef<SheetHandle>(null);
  const other = useRef<SheetHandle>(null);
  useImperativeHandle(ref, () => ({
    open: failure => (isNumberReleased(failure) ? released : other).current?.open(),
  }));

  return (
    <>
      <FailureBottomSheet
        ref={released}
        message={strings('msisdn_released_on_payment_mnp')}
        height={340}
        onClosed={() => leaveJourney(navigation)}
      />
      <ErrorBottomSheet ref={other} message={strings('bottom_sheet_something_went_wrong')} />
    </>
  );
}
