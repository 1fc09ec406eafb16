import type { Visits } from '@/services/visits';

const msisdnData = {
  msisdnId: 10_001,
  msisdnNumber: '7810000000',
  category: 4,
  categoryName: 'GOLD',
  price: '250000 IQD',
};

export const visits: Visits = {
  LOCATION_PERMISSION_SCREEN: { params: { isJoinQelo: true } },
  YOUR_LOCATION_SCREEN: { params: { city: 'Kut', isJoinQelo: true } },
  CONFIRM_MY_OWN_NUMBER: { params: { msisdnData } },
};
