import type { Visits } from '@/services/visits';

const msisdnData = {
  msisdnId: 10_001,
  msisdnNumber: '7810000000',
  category: 4,
  categoryName: 'GOLD',
  price: '250000 IQD',
};

export const visits: Visits = {
  CONFIRM_MY_OWN_NUMBER: { params: { msisdnData } },
};
