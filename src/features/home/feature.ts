import { defineFeature } from '@/services/state/feature';
import { dashboardReducer, dashboardWatcherSaga } from './state/dashboard';
import { isHomeDataCompletelyLoadedReducer } from './state/homeLoaded';
import { planHistoryReducer } from './state/planHistory';
import { productCatalogReducer } from './state/productCatalog';
import { lineReducer } from './state/reloadLine';
import { subscriptionReducer, subscriptionWatcherSaga } from './state/subscription';
import { usageReducer } from './state/usage';

export const feature = defineFeature({
  slices: {
    usageReducer,
    lineReducer,
    productCatalogReducer,
    subscriptionReducer,
    planHistoryReducer,
    isHomeDataCompletelyLoadedReducer,
    dashboardReducer,
  },
  tasks: [subscriptionWatcherSaga, dashboardWatcherSaga],
});
