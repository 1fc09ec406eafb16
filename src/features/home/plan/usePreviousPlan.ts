import { useState } from 'react';
import { isUserPlanValidBasedOnUsageData, type UsageData } from '@/features/line/state/usage';
import { NEVER } from '@/features/plans/state/orderBodies';
import type { UserProfile } from '@/features/profile/state/profile';
import { MAIN_PLAN_ITEM, PLAN_CATEGORY_META } from '@/services/constants/products';
import { useOnChange } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { type EndedPlan, getPlanHistory } from '../state/planHistory';

export type PreviousPlan = { combinationId?: string; isLongTerm: boolean; wasRenewedByItself: boolean };

const findPreviousPlan = (history: EndedPlan[]): PreviousPlan => {
  const last = history.find(
    ({ planType, productRef }) => planType === 'PLAN' && String(productRef) === MAIN_PLAN_ITEM,
  );
  return {
    combinationId: last?.planRef && String(last.planRef),
    isLongTerm: last?.planDetail?.planRefType === PLAN_CATEGORY_META.LONGTERM,
    wasRenewedByItself: last?.endTime === NEVER,
  };
};

/** Whoever has no plan is offered the one that ended last. */
export const usePreviousPlan = (usageData: UsageData | null, profile: UserProfile | null) => {
  const [history, setHistory] = useState<EndedPlan[]>();
  const isNeeded = Boolean(usageData) && !isUserPlanValidBasedOnUsageData(usageData);

  const { send } = useRequest(getPlanHistory, {
    onAnswer: setHistory,
    onError: () => setHistory(history ?? []),
    newestWins: true,
    actsCovered: true,
  });
  useOnChange(usageData, () => isNeeded && send({ msisdn: profile?.phoneNo, type: 'PLAN' }));

  return { previousPlan: findPreviousPlan(history ?? []), isAwaited: isNeeded && !history };
};
