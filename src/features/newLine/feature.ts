import { defineFeature } from '@/services/state/feature';
import { accountActivationReducer } from './account';
import { journeyReducer } from './journey';
import { chooseYourSimTypeReducer, productSimReducer } from './simCatalogue';
import { getOnlyUserDetailsOnboardingReducer } from './userDetails';
import { globalSessionStateReducer, saveUserStageWatcherSaga, userSessionReducer } from './userSession';

export const feature = defineFeature({
  slices: {
    journeyReducer,
    accountActivationReducer,
    getOnlyUserDetailsOnboardingReducer,
    productSimReducer,
    chooseYourSimTypeReducer,
    userSessionReducer,
    globalSessionStateReducer,
  },
  tasks: [saveUserStageWatcherSaga],
});
