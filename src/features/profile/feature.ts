import { defineFeature } from '@/services/state/feature';
import { profileReducer } from './profile';

export const feature = defineFeature({ slices: { profileReducer } });
