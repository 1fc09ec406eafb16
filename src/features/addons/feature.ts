import { defineFeature } from '@/services/state/feature';
import { setAddonsReducer } from './activeAddons';
import { manageAddonAutoRenew, subscribeAddonReducer } from './addonOrder';
import { addonsReducer, addonsWatcherSaga } from './addonPrices';
import { AOCReducer } from './adviceOfCharge';
import { vedizAruvurEligibilityReducer } from './cinema';
import { manageAddonWatcherSaga } from './manageAddon';
import { intlRoamReducer } from './savedAddons';
import { countryReducer, countryWatcherSaga } from './zones';

export const feature = defineFeature({
  slices: {
    addonsReducer,
    AOCReducer,
    countryReducer,
    intlRoamReducer,
    manageAddonAutoRenew,
    setAddonsReducer,
    subscribeAddonReducer,
    vedizAruvurEligibilityReducer,
  },
  tasks: [addonsWatcherSaga, manageAddonWatcherSaga, countryWatcherSaga],
});
