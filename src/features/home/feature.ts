import { defineFeature } from '@/services/state/feature';
import { dashboardReducer, dashboardWatcherSaga } from './state/dashboard';
import { isHomeDataCompletelyLoadedReducer } from './state/homeLoaded';
import { planHistoryReducer } from './state/planHistory';
import { productCatalogReducer } from './state/productCatalog';
import { subscriptionReducer, subscriptionWatcherSaga } from './state/subscription';
import { usageReducer } from './state/usage';

export const feature = defineFeature({
  slices: {
    usageReducer,
    productCatalogReducer,
    subscriptionReducer,
    planHistoryReducer,
    isHomeDataCompletelyLoadedReducer,
    dashboardReducer,
  },
  tasks: [subscriptionWatcherSaga, dashboardWatcherSaga],
});
