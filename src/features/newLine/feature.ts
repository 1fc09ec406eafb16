import { defineFeature } from '@/services/state/feature';
import { accountActivationReducer } from './account';
import { journeyReducer } from './journey';
import { getOnlyUserDetailsOnboardingReducer } from './userDetails';
import { globalSessionStateReducer, saveUserStageWatcherSaga, userSessionReducer } from './userSession';

export const feature = defineFeature({
  slices: {
    journeyReducer,
    accountActivationReducer,
    getOnlyUserDetailsOnboardingReducer,
    userSessionReducer,
    globalSessionStateReducer,
  },
  tasks: [saveUserStageWatcherSaga],
});
