import { createAction } from '@reduxjs/toolkit';
import { lastingSlice } from '@/services/state/slice';

export const mnpValidationClearRequest = createAction('ACTION_MNPVALIDATION_CLEAR_REQUEST');

const initial: { isFetching: boolean; isError: boolean; mnpValidationResponse: unknown; error: unknown } = {
  isFetching: false,
  isError: false,
  mnpValidationResponse: null,
  error: null,
};

/** Whether a Kivo number can be moved over. */
export const mnpValidationReducer = lastingSlice(initial, on => {
  on(mnpValidationClearRequest, { mnpValidationResponse: null, error: null });
});
