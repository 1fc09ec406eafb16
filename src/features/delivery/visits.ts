import type { Visits } from '@/services/visits';

export const visits: Visits = {
  SUGGESTED_DELIVERY: { params: { storeId: 1101 } },
  DELIVERY_TRACKING_ROUTE: { params: { isInAppp: true, orderType: 'SIM_SWAP' }, as: '7701000028' },
  ORDER_FAILURE: { params: { isInAppp: true, numberOfRetries: 1 } },
};
