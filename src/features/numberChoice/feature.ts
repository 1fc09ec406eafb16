import { defineFeature } from '@/services/state/feature';
import { categoriesReducer, categoriesWatcherSaga } from './categories';
import { cityReducer, citySelectionWatcherSaga } from './city';
import {
  areaNotCoveredWatcherSaga,
  voteReducer,
  voteYourCityReducer,
  voteYourCityWatcherSaga,
} from './cityVotes';
import {
  msisdnAvailibilityReducer,
  msisdnConfirmationReducer,
  msisdnConfirmationWatcherSaga,
} from './confirmation';
import { generateMSIDNReducer, generateMSISDNWatcherSaga } from './generatedNumber';
import { onboardingAddonReducer } from './onboardingAddon';
import { chooseMyOwnNumberReducer, myOwnNumberWatcherSaga } from './ownNumber';
import {
  bookMyNumberReducer,
  bookMyNumberWatcherSaga,
  chooseVIPNumberReducer,
  vipNumberWatcherSaga,
} from './pricedNumbers';
import { reviveMsisdnReducer, reviveMsisdnWatcherSaga } from './revivedNumber';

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
    myOwnNumberWatcherSaga,
    vipNumberWatcherSaga,
    bookMyNumberWatcherSaga,
    categoriesWatcherSaga,
  ],
});
