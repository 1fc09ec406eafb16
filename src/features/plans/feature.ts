import { defineFeature } from '@/services/state/feature';
import { planOfferReducer, planSelectionReducer } from './catalogue';

export const feature = defineFeature({ slices: { planSelectionReducer, planOfferReducer } });
