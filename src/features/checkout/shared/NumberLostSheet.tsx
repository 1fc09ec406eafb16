import type { RefObject } from 'react';
import { isPortIn } from '@/features/newLine/state/journey';
import { chooseAnotherNumber } from '@/features/numberChoice/shared/chooseAnotherNumber';
import { strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { leaveJourney } from '@/ui/headers/leaveJourney';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';

/**
 * Just before the order or its payment the number turns out to be lost, and closing this leads to another one.
 * Nothing can replace a number that was to move over: somebody else is bringing it along.
 */
export function NumberLostSheet({ ref }: { ref: RefObject<SheetHandle | null> }) {
  const navigation = useAppNavigation();
  const isMoving = isPortIn(useSlice('journeyReducer').journeyType);
  return (
    <FailureBottomSheet
      ref={ref}
      title={strings('payment_failed_title_text')}
      message={strings(isMoving ? 'msisdn_released_on_payment_mnp' : 'msisdn_released_on_payment')}
      height={400}
      isBackButton
      onClose={() => ref.current?.close()}
      onClosed={() => (isMoving ? leaveJourney : chooseAnotherNumber)(navigation)}
    />
  );
}
