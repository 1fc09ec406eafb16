import { useRef, useState } from 'react';
import { isPortIn } from '@/features/newLine/state/journey';
import { chooseAnotherNumber } from '@/features/numberChoice/shared/chooseAnotherNumber';
import { strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { leaveJourney } from '@/ui/headers/leaveJourney';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { Obstacle } from '../state/obstacles';
import { TimeSlotSheet } from './TimeSlotSheet';

/** Tells why a new line can be neither ordered nor paid. Closing the sheet leads to where that can be mended. */
export function useObstacleSheets(chooseAnotherSlot = () => {}) {
  const navigation = useAppNavigation();
  const slotSheet = useRef<SheetHandle>(null);
  const numberSheet = useRef<SheetHandle>(null);
  const [obstacle, setObstacle] = useState<Obstacle>();
  const isMoving = isPortIn(useSlice('journeyReducer').journeyType);
  // Nothing can replace a number that was to move over: somebody else is bringing it along.
  const isClaimed = isMoving || obstacle === 'numberClaimed';
  const isLost = obstacle === 'numberLost';

  return {
    show: (found: Obstacle) => {
      setObstacle(found);
      (found === 'slotGone' ? slotSheet : numberSheet).current?.open();
    },
    sheets: (
      <>
        <TimeSlotSheet ref={slotSheet} onClose={chooseAnotherSlot} />
        <FailureBottomSheet
          ref={numberSheet}
          title={isLost ? strings('payment_failed_title_text') : undefined}
          message={strings(isClaimed ? 'msisdn_released_on_payment_mnp' : 'msisdn_released_on_payment')}
          height={isLost ? 400 : undefined}
          isBackButton={isLost}
          onClose={() => numberSheet.current?.close()}
          onClosed={() => (isClaimed ? leaveJourney : chooseAnotherNumber)(navigation)}
        />
      </>
    ),
  };
}
