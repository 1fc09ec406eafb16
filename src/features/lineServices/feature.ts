import { defineFeature } from '@/services/state/feature';
import { assetExchangeReducer } from './assetExchange';
import { cugReducer } from './friendsAndFamily';
import { simSwapEnableLableReducer, simSwapPhaseReducer } from './simSwap';

export const feature = defineFeature({
  slices: { cugReducer, assetExchangeReducer, simSwapPhaseReducer, simSwapEnableLableReducer },
});
