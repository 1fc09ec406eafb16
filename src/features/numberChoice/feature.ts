import { defineFeature } from '@/services/state/feature';
import { categoriesReducer, categoriesWatcherSaga } from './state/categories';
import { cityReducer, citySelectionWatcherSaga } from './state/city';
import {
  areaNotCoveredWatcherSaga,
  voteReducer,
  voteYourCityReducer,
  voteYourCityWatcherSaga,
} from './state/cityVotes';
import {
  msisdnAvailibilityReducer,
  msisdnConfirmationReducer,
  msisdnConfirmationWatcherSaga,
} from './state/confirmation';
import { generateMSIDNReducer, generateMSISDNWatcherSaga } from './state/generatedNumber';
import { onboardingAddonReducer } from './state/onboardingAddon';
import { chooseMyOwnNumberReducer, myOwnNumberWatcherSaga } from './state/ownNumber';
import {
  bookMyNumberReducer,
  bookMyNumberWatcherSaga,
  chooseVIPNumberReducer,
  vipNumberWatcherSaga,
} from './state/pricedNumbers';
import { reviveMsisdnReducer, reviveMsisdnWatcherSaga } from './state/revivedNumber';
import { getUserIdReducer, userIdWatcher } from './state/userId';

export const feature = defineFeature({
  slices: {
    cityReducer,
    voteReducer,
    voteYourCityReducer,
    onboardingAddonReducer,
    reviveMsisdnReducer,
    generateMSIDNReducer,
    msisdnConfirmationReducer,
    msisdnAvailibilityReducer,
    getUserIdReducer,
    chooseMyOwnNumberReducer,
    chooseVIPNumberReducer,
    bookMyNumberReducer,
    categoriesReducer,
  },
  tasks: [
    citySelectionWatcherSaga,
    areaNotCoveredWatcherSaga,
    voteYourCityWatcherSaga,
    reviveMsisdnWatcherSaga,
    generateMSISDNWatcherSaga,
    msisdnConfirmationWatcherSaga,
    userIdWatcher,
    myOwnNumberWatcherSaga,
    vipNumberWatcherSaga,
    bookMyNumberWatcherSaga,
    categoriesWatcherSaga,
  ],
});
