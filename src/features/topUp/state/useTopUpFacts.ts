import { useMemo } from 'react';
import { useAppSelector } from '@/services/state/appState';
import { readBonusTable } from './rechargeBonus';

/** What the pending purchase lacks, in IQD; 0 without one. */
export const useRequiredAmount = () =>
  useAppSelector(state => state.topupAmountReducer.requiredTopupAmount || 0);

export function useBonusTable() {
  const catalogue = useAppSelector(state => state.productCatalogReducer.catalogItemsData);
  return useMemo(() => readBonusTable(catalogue), [catalogue]);
}
