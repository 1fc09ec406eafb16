import { defineFeature } from '@/services/state/feature';
import { getKYCDetailsWatcherSaga, kycReducer } from './kyc';
import { mnpValidationReducer, mnpValidationWatcherSaga } from './numberCheck';
import { getUserIdReducer } from './userId';

export const feature = defineFeature({
  slices: { kycReducer, getUserIdReducer, mnpValidationReducer },
  tasks: [mnpValidationWatcherSaga, getKYCDetailsWatcherSaga],
});
