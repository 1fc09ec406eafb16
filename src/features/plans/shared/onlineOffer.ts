import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { needsSim } from '@/features/newLine/state/journey';
import { BADGE_DISPLAY_PRICE_LIMIT } from '@/services/constants/app';

/** Dearer plans are advertised as an online offer to those who have no SIM yet. */
export const isOnlineOffer = (plan: PlanCombination | undefined, journeyType: string | null | undefined) =>
  Number(plan?.price) >= BADGE_DISPLAY_PRICE_LIMIT && needsSim(journeyType);
