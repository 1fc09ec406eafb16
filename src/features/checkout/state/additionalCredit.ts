import { createAction } from '@reduxjs/toolkit';
import { slice } from '@/services/state/slice';

export type AdditionalCreditChoice = {
  isTextInput: boolean;
  textInputValue: string;
  /** The chosen tile, or -1. */
  suggestedPlanIndex: number;
  price?: number;
};

export const additionalCreditRequest = createAction<AdditionalCreditChoice>(
  'ACTION_ADDITIONAL_CREDIT_REQUEST',
);
/** Nothing dispatches this action. */
export const additionalCreditResponse = createAction('ACTION_ADDITIONAL_CREDIT_RESPONSE');
export const additionalCreditClearRequest = createAction('ACTION_ADDITIONAL_CREDIT_CLEAR_REQUEST');

const initial: { additionalCreditResponse: AdditionalCreditChoice | null } = {
  additionalCreditResponse: null,
};

/** The credit that a newcomer adds to the order. */
export const additionalCreditReducer = slice(initial, on => {
  on(additionalCreditRequest, choice => ({ additionalCreditResponse: choice }));
  on(additionalCreditClearRequest, initial);
});
