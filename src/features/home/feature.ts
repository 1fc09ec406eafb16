import { defineFeature } from '@/services/state/feature';
import { dashboardReducer, dashboardWatcherSaga } from './state/dashboard';
import { isHomeDataCompletelyLoadedReducer } from './state/homeLoaded';
import { planHistoryReducer } from './state/planHistory';

export const feature = defineFeature({
  slices: { planHistoryReducer, isHomeDataCompletelyLoadedReducer, dashboardReducer },
  tasks: [dashboardWatcherSaga],
});
