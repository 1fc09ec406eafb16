import type { BoosterType } from './state/booster';

declare module '@/services/navigation' {
  interface RouteParams {
    PLAN_SELECTION_NEW:
      | {
          /** The plan to begin with. Without it: the default one. */
          selectedRecommendedCatalogId?: string;
          isLongTermPlan?: boolean;
          msisdnPrice?: string;
        }
      | undefined;
    /** What is ordered for next month when the page is opened: it begins with that. */
    NEXT_MONTH_PLAN: {
      nextMonthCombinationId?: string;
      /** Three months have been paid for. */
      isLongTermPlan?: boolean;
    };
    BUY_NEW_PLAN: { previousPlanAutoRenewOn?: boolean } | undefined;
    PLAN_BOOSTER: { boosterType: BoosterType };
  }
}
