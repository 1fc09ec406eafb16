import { createAction } from '@reduxjs/toolkit';
import { slice } from '@/services/state/slice';

export const actionDashboardDataClear = createAction('DASHBOARD_DATA_CLEAR');

const initial = { isFetching: false };

export const dashboardReducer = slice(initial, on => {
  on(actionDashboardDataClear, initial);
});
