import { defineFeature } from '@/services/state/feature';
import { setAddonsReducer } from './state/activeAddons';
import { lineReducer } from './state/reloadLine';
import { subscriptionReducer, subscriptionWatcherSaga } from './state/subscription';
import { usageReducer } from './state/usage';

export const feature = defineFeature({
  slices: { usageReducer, lineReducer, subscriptionReducer, setAddonsReducer },
  tasks: [subscriptionWatcherSaga],
});
