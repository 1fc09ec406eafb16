import { defineFeature } from '@/services/state/feature';
import { manageAddonAutoRenew, manageAddonWatcherSaga, subscribeAddonReducer } from './state/addonOrder';
import { addonsReducer, addonsWatcherSaga } from './state/addonPrices';
import { adviceOfChargeWatcher, AOCReducer } from './state/adviceOfCharge';
import { cinemaWatcher, vedizAruvurEligibilityReducer } from './state/cinema';
import { intlRoamReducer } from './state/savedAddons';
import { countryReducer, countryWatcherSaga } from './state/zones';

export const feature = defineFeature({
  slices: {
    addonsReducer,
    AOCReducer,
    countryReducer,
    intlRoamReducer,
    manageAddonAutoRenew,
    subscribeAddonReducer,
    vedizAruvurEligibilityReducer,
  },
  tasks: [
    addonsWatcherSaga,
    adviceOfChargeWatcher,
    cinemaWatcher,
    countryWatcherSaga,
    manageAddonWatcherSaga,
  ],
});
