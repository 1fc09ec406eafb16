import type { PlanUsage } from '@/features/addons/state/activeAddons';
import type { BoosterType } from './state/booster';
import type { PlanCombination } from './state/catalogue';

/** The plan in force this month. */
type CurrentPlan = {
  msisdn?: string;
  combinationId?: string;
  byop?: PlanUsage | null;
  isManageNextMonth?: boolean;
};

/** The home screen hands over more than the screens read. */
type AndMore = { [unread: string]: unknown };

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
    NEXT_MONTH_PLAN: CurrentPlan & {
      nextMonthCombinationId?: string;
      /** Three months have been paid for. */
      isLongTermPlan?: boolean;
      externalID?: string;
      expiryDate?: string;
      /** "Jan 05 2024" */
      mainPlanValidity?: string;
      useCard?: boolean;
      planCombinationArray?: PlanCombination[];
    } & AndMore;
    BUY_NEW_PLAN:
      ({ byopPlanData?: PlanUsage | null; previousPlanAutoRenewOn?: boolean } & AndMore) | undefined;
    PLAN_BOOSTER: {
      boosterType: BoosterType;
      msisdn?: string;
      /** "Jan 05 2024" */
      mainPlanValidity?: string;
      planExpiryDate?: string;
    } & AndMore;
    DOWNGRADE_PLAN: CurrentPlan & {
      downgradePlanCombinations: PlanCombination[];
      /** Empty when the catalogue does not know the plan in force. */
      selectedDataObj?: Partial<PlanCombination>;
      isMinimumPlanSubscribed?: boolean;
      isUserPlanValid?: boolean;
    } & AndMore;
  }
}
