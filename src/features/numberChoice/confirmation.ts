import { createAction } from '@reduxjs/toolkit';
import { slice } from '@/services/state/slice';

export const msisdnConfirmationClearRequest = createAction('ACTION_MSISDN_CONFIRMATION_CLEAR_REQUEST');

type Confirmation = { isLoading: boolean; isError: boolean; msisdnConfirmationData: unknown; error: unknown };
const initial: Confirmation = { isLoading: false, isError: false, msisdnConfirmationData: null, error: null };

export const msisdnConfirmationReducer = slice(initial, on => {
  on(msisdnConfirmationClearRequest, initial);
});
