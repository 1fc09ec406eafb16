import { defineFeature } from '@/services/state/feature';
import { assetExchangeReducer } from './assetExchange';
import { cugReducer } from './friendsAndFamily';
import { passwordValidationReducer, passwordValidationWatcherSaga } from './passwordValidation';
import {
  simSwapEnableLableReducer,
  simSwapPaymentReducer,
  simSwapPaymentWatcherSaga,
  simSwapPhaseReducer,
  simSwapPriceReducer,
} from './simSwap';

export const feature = defineFeature({
  slices: {
    cugReducer,
    assetExchangeReducer,
    passwordValidationReducer,
    simSwapPhaseReducer,
    simSwapEnableLableReducer,
    simSwapPriceReducer,
    simSwapPaymentReducer,
  },
  tasks: [passwordValidationWatcherSaga, simSwapPaymentWatcherSaga],
});
