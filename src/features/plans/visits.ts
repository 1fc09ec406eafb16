import type { Visits } from '@/services/visits';

export const visits: Visits = {
  NEXT_MONTH_PLAN: { params: { nextMonthCombinationId: '2' } },
  PLAN_BOOSTER: { params: { boosterType: 'Data booster' } },
};
