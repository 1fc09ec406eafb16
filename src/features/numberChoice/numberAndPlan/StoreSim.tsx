import { ActivatedEsimBottomSheet } from '@/features/newLine/shared/ActivatedEsimBottomSheet';
import { useActivatedEsimBottomSheet } from '@/features/newLine/shared/useActivatedEsimBottomSheet';
import { fetchSim } from '@/features/newLine/state/simCatalogue';
import { useOnMount } from '@/ui/hooks/timing';

/** For those who hold a SIM from a store: reads its price for the cart, and says so if it is an eSIM. */
export function StoreSim() {
  const { activatedEsimBottomSheetRef, closeActivatedEsimBottomSheet } = useActivatedEsimBottomSheet();
  useOnMount(() => void fetchSim());
  return (
    <ActivatedEsimBottomSheet
      ref={activatedEsimBottomSheetRef}
      closeActivatedEsimBottomSheet={closeActivatedEsimBottomSheet}
    />
  );
}
