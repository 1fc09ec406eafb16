import { defineFeature } from '@/services/state/feature';
import { preferredLanguageReducer, preferredLanguageWatcherSaga } from './preferredLanguage';
import { profileReducer } from './profile';

export const feature = defineFeature({
  slices: { profileReducer, preferredLanguageReducer },
  tasks: [preferredLanguageWatcherSaga],
});
