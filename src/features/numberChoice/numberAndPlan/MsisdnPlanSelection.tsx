import type { PlanCombination } from '@/features/plans/catalogue';
import type { NumberRecord } from '../numberRecord';

declare module '@/services/navigation' {
  interface RouteParams {
    MSISDN_PLAN_SELECTION:
      | {
          /** The number that was picked, or the one that moves over from Kivo. */
          msisdnData?: NumberRecord;
          /** What the plan builder made. */
          planData?: { productDetail: PlanCombination };
          isComingFromJourneySwitch?: boolean;
          isJoinQelo?: boolean;
          requestType?: string;
        }
      | undefined;
  }
}
