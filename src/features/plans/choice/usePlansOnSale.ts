import { useMemo, useState } from 'react';
import { getProductCatalog } from '@/features/home/state/productCatalog';
import { getOwnNumber } from '@/features/profile/state/profile';
import { useSlice } from '@/services/state/appState';
import { useOnMount } from '@/ui/hooks/timing';
import { getPlansOnSale } from '../state/planHelpers';

/** The subscriber's catalogue under the two tabs. Without plans of three months there is only the first. */
export function usePlansOnSale(startsOnLongTerm = false) {
  const { catalogItemsData, isFetchingCatalog } = useSlice('productCatalogReducer');
  const [wantsLongTerm, setIsLongTerm] = useState(startsOnLongTerm);
  // The order of a month names no price: what stands here must be the present one.
  useOnMount(() => void getProductCatalog(getOwnNumber()));
  const [monthly, longTerm] = useMemo(
    () => [false, true].map(isLong => getPlansOnSale(catalogItemsData?.Results, isLong)),
    [catalogItemsData],
  );
  const isLongTermAvailable = longTerm.length > 0;
  const isLongTerm = wantsLongTerm && isLongTermAvailable;

  return {
    planList: isLongTerm ? longTerm : monthly,
    isLongTermAvailable,
    isLongTerm,
    setIsLongTerm,
    isWaiting: !catalogItemsData && isFetchingCatalog,
  };
}
