import { createAction } from '@reduxjs/toolkit';
import { lastingSlice } from '@/services/state/slice';

export const additionalCreditClearRequest = createAction('ACTION_ADDITIONAL_CREDIT_CLEAR_REQUEST');

const initial: { additionalCreditResponse: unknown } = { additionalCreditResponse: null };

/** The credit that a newcomer adds to the order. */
export const additionalCreditReducer = lastingSlice(initial, on => {
  on(additionalCreditClearRequest, initial);
});
