import { useRef, useState } from 'react';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import type { SheetHandle } from '@/ui/sheets/Sheet';

/** Ties the offer sheet to a choice: it opens on the chosen plan, and may choose another. */
export function useOfferSheet(plan: PlanCombination | undefined, choose: (plan: PlanCombination) => void) {
  const ref = useRef<SheetHandle>(null);
  const [moreInfoCombinationId, setShown] = useState<PlanCombination>();
  const onMoreInfoClicked = () => {
    if (!plan) return;
    setShown(plan);
    ref.current?.open();
  };
  return {
    onMoreInfoClicked,
    sheetProps: { ref, moreInfoCombinationId, setCustomPlanData: choose, onClose: () => setShown(undefined) },
  };
}
