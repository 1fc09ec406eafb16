import { defineFeature } from '@/services/state/feature';
import { cartServiceReducer, cartServiceWatcherSaga, planSelectionSaveReducer } from './cart';

export const feature = defineFeature({
  slices: { planSelectionSaveReducer, cartServiceReducer },
  tasks: [cartServiceWatcherSaga],
});
