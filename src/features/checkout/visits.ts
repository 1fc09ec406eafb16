import type { Visits } from '@/services/visits';

export const visits: Visits = {
  ADDITIONAL_CREDIT: { params: { summary: { cartDTO: { items: [] } }, amount: 20_000, topup: 5000 } },
};
