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

/** What the home screen hands over as well. No screen reads it. */
type Unread = Partial<
  Record<
    | 'byobEndTime'
    | 'defaultPlanCombinationIdState'
    | 'maxDataValue'
    | 'maxVoiceValue'
    | 'nextMonthCombinationIdOrg'
    | 'previousPlanCombinationId'
    | 'walletBalance',
    unknown
  >
>;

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
    } & Unread;
    BUY_NEW_PLAN:
      ({ byopPlanData?: PlanUsage | null; previousPlanAutoRenewOn?: boolean } & Unread) | undefined;
    PLAN_BOOSTER: {
      boosterType: BoosterType;
      msisdn?: string;
      /** "Jan 05 2024" */
      mainPlanValidity?: string;
      planExpiryDate?: string;
      byop?: PlanUsage | null;
    } & Unread;
    DOWNGRADE_PLAN: CurrentPlan & {
      downgradePlanCombinations: PlanCombination[];
      /** Empty when the catalogue does not know the plan in force. */
      selectedDataObj?: Partial<PlanCombination>;
      isMinimumPlanSubscribed?: boolean;
      isUserPlanValid?: boolean;
    } & Unread;
  }
}
