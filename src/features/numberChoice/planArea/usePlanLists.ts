import { useMemo, useState } from 'react';
import {
  getPlanSuggestedListWithRecommenedPlan,
  mergePlansAndOffers,
} from '@/features/catalogue/state/plans';
import { needsSim } from '@/features/newLine/state/journey';
import { readRemoteVariables } from '@/services/remoteVariables';
import { useSlice } from '@/services/state/appState';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnMount } from '@/ui/hooks/timing';
import { useLastKnown } from '@/ui/hooks/useLastKnown';

/** The plans of the carousel, all monthly plans, and the weekly trial where it is offered. */
export const usePlanLists = () => {
  const { journeyType } = useSlice('journeyReducer');
  const plans = useSlice('planSelectionReducer');
  const catalogue = useLastKnown(plans.planCatalogueResponse);
  const offers = useLastKnown(useSlice('planOfferReducer').planOfferResponse);
  const weeklyTrialPlan = useLastKnown(plans.weeklyTrialPlan);
  const [defaultId, setDefaultId] = useState<string>();
  useOnMount(() => void AppStorage.getDefaultPlanCombinationId().then(id => setDefaultId(String(id))));

  const lists = useMemo(() => {
    const monthly = catalogue?.productInfoList?.[0];
    if (!monthly || !offers || defaultId === undefined) return { planList: [], allPlans: [] };
    const allPlans = mergePlansAndOffers(catalogue, offers) ?? [];
    const withOffers = { productInfoList: [{ ...monthly, combinations: allPlans }] };
    return { planList: getPlanSuggestedListWithRecommenedPlan(withOffers, defaultId) ?? [], allPlans };
  }, [catalogue, offers, defaultId]);

  const isTrialOffered = !!readRemoteVariables().ShowWeeklyPlan && needsSim(journeyType);
  return { ...lists, weeklyTrialPlan: isTrialOffered ? weeklyTrialPlan : undefined };
};

export type PlanLists = ReturnType<typeof usePlanLists>;
