import { defineFeature } from '@/services/state/feature';
import {
  accountActivationReducer,
  accountActivationSaga,
  accountCheckReducer,
  accountCheckSaga,
  accountCreationReducer,
  accountCreationSaga,
} from './state/account';
import {
  iccidValidationReducer,
  updateCCIDReducer,
  updateCCIDWatcherSaga,
  validateICCIDWatcherSaga,
} from './state/iccid';
import { journeyReducer } from './state/journey';
import { onboardingKycAfterFailReducer, provisionReducer, provisionWatcherSaga } from './state/provision';
import { chooseYourSimTypeReducer, productSimReducer } from './state/simCatalogue';
import { globalSessionStateReducer, saveUserStageWatcherSaga, userSessionReducer } from './state/userSession';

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
