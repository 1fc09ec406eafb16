import { useMemo, useState } from 'react';
import { planSelectionRequestV2 } from '@/features/catalogue/state/catalogue';
import { getMonthlyPlans, isDisplayed } from '@/features/catalogue/state/plans';
import { usePlanPageOpening } from '@/features/numberChoice/shared/usePlanPageOpening';
import { PRODUCT_TYPES } from '@/services/constants/products';
import type { RouteParams } from '@/services/navigation';
import { readRemoteVariables } from '@/services/remoteVariables';
import { useSlice } from '@/services/state/appState';
import { getState } from '@/services/state/handle';
import { VOID } from '@/services/state/outcome';
import { useOnChange } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { type PlanAmounts, smallestOf, usePlanDials } from '../choice/usePlanDials';

const readCatalogue = async () =>
  getState().planSelectionReducer.planCatalogueResponse ? VOID : planSelectionRequestV2();

/** The plans of the builder's two tabs, and the one on its wheels. */
export function useBuilder(params: NonNullable<RouteParams['PLAN_SELECTION_NEW']>) {
  const { selectedRecommendedCatalogId, isLongTermPlan = false, msisdnPrice } = params;
  const defaultPlanId = usePlanPageOpening(msisdnPrice);
  // A failure leaves the lists empty, and the view says so.
  const { isBusy: isLoading } = useLoad(readCatalogue, { onError: () => {} });

  const { planCatalogueResponse, longTermPlan } = useSlice('planSelectionReducer');
  const { journeyType } = useSlice('journeyReducer');
  const [monthly, longTerm] = useMemo(
    () =>
      [getMonthlyPlans(planCatalogueResponse), longTermPlan?.combinations].map(plans =>
        (plans ?? []).filter(isDisplayed),
      ),
    [planCatalogueResponse, longTermPlan],
  );
  const haveLongTermPlan = longTerm.length > 0;
  const [wantsLongTerm, setWantsLongTerm] = useState(isLongTermPlan);
  const isLongTerm = wantsLongTerm && haveLongTermPlan;
  const planList = isLongTerm ? longTerm : monthly;

  const byId = (id: unknown) => planList.find(({ combinationId }) => String(combinationId) === String(id));
  const start = byId(selectedRecommendedCatalogId) ?? byId(defaultPlanId) ?? planList[0];
  const choice = usePlanDials(planList, start, { keepsMinutesPosition: true });

  useOnChange(useSlice('cartServiceReducer').cartResponse, cart => {
    const inCart = cart?.items?.find(({ productType }) => productType === PRODUCT_TYPES.PLAN)?.productDetail;
    if (inCart && !selectedRecommendedCatalogId) choice.choose(inCart as PlanAmounts);
  });

  const selectTab = (isLong: boolean) => {
    setWantsLongTerm(isLong);
    choice.choose(smallestOf(isLong ? longTerm : monthly));
  };
  const longTermAllowedJourney: string[] = readRemoteVariables().LongTermAllowedJourney;

  return {
    ...choice,
    planList,
    journeyType,
    isLoading,
    isLongTerm,
    hasTabs: haveLongTermPlan && longTermAllowedJourney.includes(journeyType ?? ''),
    selectTab,
  };
}

export type Builder = ReturnType<typeof useBuilder>;
