import { defineFeature } from '@/services/state/feature';
import { cityReducer } from './city';
import { msisdnConfirmationReducer } from './confirmation';

export const feature = defineFeature({ slices: { cityReducer, msisdnConfirmationReducer } });
