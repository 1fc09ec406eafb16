import type { Visits } from '@/services/visits';

export const visits: Visits = {
  SUGGESTED_DELIVERY: { params: { storeId: 1101 } },
};
