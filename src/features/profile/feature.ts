import { defineFeature } from '@/services/state/feature';
import { preferredLanguageReducer, preferredLanguageWatcherSaga } from './preferredLanguage';
import { profileReducer } from './profile';
import { changeAddressWatcherSaga, getUserAddressReducer } from './userAddress';

export const feature = defineFeature({
  slices: { profileReducer, preferredLanguageReducer, getUserAddressReducer },
  tasks: [preferredLanguageWatcherSaga, changeAddressWatcherSaga],
});
