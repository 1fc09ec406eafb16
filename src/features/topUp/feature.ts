import { defineFeature } from '@/services/state/feature';
import { topupAmountReducer, topupAndPayActionReducer } from './topUpAndPay';

export const feature = defineFeature({ slices: { topupAmountReducer, topupAndPayActionReducer } });
