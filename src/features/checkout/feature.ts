import { defineFeature } from '@/services/state/feature';
import { additionalCreditReducer } from './additionalCredit';
import { cartServiceReducer, cartServiceWatcherSaga, planSelectionSaveReducer } from './cart';
import { promotionCartReducer } from './promotionCart';

export const feature = defineFeature({
  slices: { planSelectionSaveReducer, cartServiceReducer, additionalCreditReducer, promotionCartReducer },
  tasks: [cartServiceWatcherSaga],
});
