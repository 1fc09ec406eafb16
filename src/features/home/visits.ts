import type { Visits } from '@/services/visits';
import { getLastThreeMonths } from './history/ranges';

export const visits: Visits = {
  DASHBOARD_DETAIL_ROUTE: { params: { months: getLastThreeMonths(), formattedData: {} } },
};
