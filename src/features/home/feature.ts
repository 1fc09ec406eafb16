import { defineFeature } from '@/services/state/feature';
import { dashboardReducer } from './dashboard';
import { isHomeDataCompletelyLoadedReducer } from './homeLoaded';
import { subscriptionReducer } from './subscription';
import { usageReducer } from './usage';

export const feature = defineFeature({
  slices: { usageReducer, dashboardReducer, subscriptionReducer, isHomeDataCompletelyLoadedReducer },
});
