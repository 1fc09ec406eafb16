import { defineFeature } from '@/services/state/feature';
import { intlRoamReducer } from './savedAddons';

export const feature = defineFeature({ slices: { intlRoamReducer } });
