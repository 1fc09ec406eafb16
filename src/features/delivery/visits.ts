import type { Visits } from '@/services/visits';

export const visits: Visits = {
  EXTRA_DELIVERY_DETAILS: { params: { markerCoord: { latitude: 33.3152, longitude: 44.3661 } } },
  SUGGESTED_DELIVERY: { params: { storeId: 1101 } },
  DELIVERY_TRACKING_ROUTE: { params: { isInAppp: true, orderType: 'SIM_SWAP' }, as: '7701000028' },
  ORDER_FAILURE: { params: { isInAppp: true, numberOfRetries: 1 } },
};
