import { createAction } from '@reduxjs/toolkit';
import { slice } from '@/services/state/slice';

export const actionGetUsageDetailsClear = createAction('ACTION_USAGE_DETAIL_GET_CLEAR');

const initial: { isLoading: boolean; usageData: unknown; error: unknown } = {
  isLoading: false,
  usageData: null,
  error: null,
};

export const usageReducer = slice(initial, on => {
  on(actionGetUsageDetailsClear, initial);
});
