import { defineFeature } from '@/services/state/feature';
import { creditCardSessionReducer, walletCreditCardWatcherSaga } from './cards';

export const feature = defineFeature({
  slices: { creditCardSessionReducer },
  tasks: [walletCreditCardWatcherSaga],
});
