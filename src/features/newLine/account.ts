import { createAction } from '@reduxjs/toolkit';
import { lastingSlice } from '@/services/state/slice';

export const accountActivationClearRequest = createAction('ACTION_ACCOUNT_ACTIVATION_CLEAR_REQUEST');

const activation: { response: { status?: string } | null; error: unknown } = { response: null, error: null };

export const accountActivationReducer = lastingSlice(activation, on => {
  on(accountActivationClearRequest, { response: null, error: null });
});
