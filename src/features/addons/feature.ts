import { defineFeature } from '@/services/state/feature';
import { setAddonsReducer } from './state/activeAddons';
import { manageAddonAutoRenew, subscribeAddonReducer } from './state/addonOrder';
import { addonsReducer, addonsWatcherSaga } from './state/addonPrices';
import { AOCReducer } from './state/adviceOfCharge';
import { vedizAruvurEligibilityReducer } from './state/cinema';
import { manageAddonWatcherSaga } from './state/manageAddon';
import { intlRoamReducer } from './state/savedAddons';
import { countryReducer, countryWatcherSaga } from './state/zones';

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
