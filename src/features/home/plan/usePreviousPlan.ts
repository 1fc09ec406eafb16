import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { PLAN_CATEGORY_META } from '@/services/constants/products';
import type { AppState } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { actionGetPlanHistoryClear } from '../planHistory';

export const MAIN_PLAN_ITEM = '480';
/** The end time of what renews by itself. */
export const NEVER = '65535-12-31T23:59:59.999999Z';

export type PreviousPlan = { combinationId?: string; isLongTerm: boolean; wasRenewedByItself: boolean };

/** The main plan that ended last, once the history has been asked for. */
export const usePreviousPlan = () => {
  const history = useSelector((state: AppState) => state.planHistoryReducer.planHistoryResponse);
  const [previousPlan, setPreviousPlan] = useState<PreviousPlan>({
    isLongTerm: false,
    wasRenewedByItself: false,
  });

  useEffect(() => {
    if (!history) return;
    const last = history.find(
      ({ planType, productRef }) => planType === 'PLAN' && productRef === MAIN_PLAN_ITEM,
    );
    if (last) {
      setPreviousPlan({
        combinationId: last.planRef,
        isLongTerm: last.planDetail?.planRefType === PLAN_CATEGORY_META.LONGTERM,
        wasRenewedByItself: last.endTime === NEVER,
      });
    }
    dispatchAction(actionGetPlanHistoryClear());
  }, [history]);

  return previousPlan;
};
