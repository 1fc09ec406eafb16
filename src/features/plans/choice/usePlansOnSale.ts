import { useMemo, useState } from 'react';
import { getPlansOnSale } from '@/features/catalogue/state/plans';
import { useSlice } from '@/services/state/appState';

/** The subscriber's catalogue under the two tabs. Without plans of three months there is only the first. */
export function usePlansOnSale(startsOnLongTerm = false) {
  const { catalogItemsData, isFetchingCatalog } = useSlice('productCatalogReducer');
  const [wantsLongTerm, setIsLongTermTab] = useState(startsOnLongTerm);
  const [monthly, longTerm] = useMemo(
    () => [false, true].map(isLong => getPlansOnSale(catalogItemsData?.Results, isLong)),
    [catalogItemsData],
  );
  const isLongTermAvailable = longTerm.length > 0;
  const isLongTermTab = wantsLongTerm && isLongTermAvailable;

  return {
    planList: isLongTermTab ? longTerm : monthly,
    isLongTermAvailable,
    isLongTermTab,
    setIsLongTermTab,
    isWaiting: !catalogItemsData && isFetchingCatalog,
  };
}
