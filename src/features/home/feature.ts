import { defineFeature } from '@/services/state/feature';
import { dashboardReducer, dashboardWatcherSaga } from './dashboard';
import { isHomeDataCompletelyLoadedReducer } from './homeLoaded';
import { planHistoryReducer } from './planHistory';
import { productCatalogReducer } from './productCatalog';
import { subscriptionReducer, subscriptionWatcherSaga } from './subscription';
import { usageReducer } from './usage';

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
