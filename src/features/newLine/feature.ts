import { defineFeature } from '@/services/state/feature';
import {
  accountActivationReducer,
  accountActivationSaga,
  accountCheckReducer,
  accountCheckSaga,
  accountCreationReducer,
  accountCreationSaga,
} from './account';
import {
  iccidValidationReducer,
  updateCCIDReducer,
  updateCCIDWatcherSaga,
  validateICCIDWatcherSaga,
} from './iccid';
import { journeyReducer } from './journey';
import { onboardingKycAfterFailReducer, provisionReducer, provisionWatcherSaga } from './provision';
import { chooseYourSimTypeReducer, productSimReducer } from './simCatalogue';
import { getOnlyUserDetailsOnboardingReducer } from './userDetails';
import { globalSessionStateReducer, saveUserStageWatcherSaga, userSessionReducer } from './userSession';

export const feature = defineFeature({
  slices: {
    journeyReducer,
    accountCheckReducer,
    accountCreationReducer,
    accountActivationReducer,
    iccidValidationReducer,
    updateCCIDReducer,
    provisionReducer,
    onboardingKycAfterFailReducer,
    getOnlyUserDetailsOnboardingReducer,
    productSimReducer,
    chooseYourSimTypeReducer,
    userSessionReducer,
    globalSessionStateReducer,
  },
  tasks: [
    saveUserStageWatcherSaga,
    accountCheckSaga,
    accountCreationSaga,
    accountActivationSaga,
    validateICCIDWatcherSaga,
    updateCCIDWatcherSaga,
    provisionWatcherSaga,
  ],
});
