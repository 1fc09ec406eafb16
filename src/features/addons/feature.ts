import { defineFeature } from '@/services/state/feature';
import { setAddonsReducer } from './activeAddons';
import { subscribeAddonReducer } from './addonOrder';
import { AOCReducer } from './adviceOfCharge';
import { manageAddonWatcherSaga } from './manageAddon';
import { intlRoamReducer } from './savedAddons';

export const feature = defineFeature({
  slices: { intlRoamReducer, AOCReducer, setAddonsReducer, subscribeAddonReducer },
  tasks: [manageAddonWatcherSaga],
});
