import { defineFeature } from '@/services/state/feature';
import { getKYCDetailsWatcherSaga, kycReducer } from './kyc';
import { getUserIdReducer } from './userId';

export const feature = defineFeature({
  slices: { kycReducer, getUserIdReducer },
  tasks: [getKYCDetailsWatcherSaga],
});
