import { defineFeature } from '@/services/state/feature';
import { cugReducer } from './friendsAndFamily';

export const feature = defineFeature({ slices: { cugReducer } });
