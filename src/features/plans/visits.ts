import type { Visits } from '@/services/visits';

const plan = (combinationId: string, voice: string, price: string) => ({
  combinationId,
  data: '15',
  voice,
  sms: '100',
  price,
});
const plans = [plan('2', '300', '15000'), plan('3', '600', '18000')];

const line = {
  msisdn: '7701000001',
  byop: {
    data: { total: '15', consumed: 9, parentResourceId: 'plan' },
    voice: { total: 600, consumed: 450 },
  },
};

export const visits: Visits = {
  NEXT_MONTH_PLAN: {
    params: { ...line, combinationId: '2', nextMonthCombinationId: '2', planCombinationArray: plans },
  },
  PLAN_BOOSTER: { params: { ...line, boosterType: 'Data booster' } },
  DOWNGRADE_PLAN: {
    params: { ...line, combinationId: '3', selectedDataObj: plans[1], downgradePlanCombinations: plans },
  },
};
