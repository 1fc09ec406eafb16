import { defineFeature } from '@/services/state/feature';
import { assetExchangeReducer } from './state/assetExchange';
import { cugReducer } from './state/friendsAndFamily';
import { passwordValidationReducer, passwordValidationWatcherSaga } from './state/passwordValidation';
import {
  simSwapEnableLableReducer,
  simSwapPaymentReducer,
  simSwapPaymentWatcherSaga,
  simSwapPhaseReducer,
  simSwapPriceReducer,
} from './state/simSwap';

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
