import { defineFeature } from '@/services/state/feature';
import { mnpActivationReducer, mnpActivationSaga } from './state/activation';
import { editProfileReducer, profileCheckWatcherSaga } from './state/correction';
import { mnpParallelDeletionReducer, parallelMNPDeletionWatcherSaga } from './state/deregistration';
import { journeySwitchReducer, journeySwitchWatcherSaga } from './state/journeySwitch';
import { getKYCDetailsWatcherSaga, kycReducer } from './state/kyc';
import { mnpValidationReducer, mnpValidationWatcherSaga } from './state/numberCheck';
import { mnpOTPResendReducer, mnpOTPResendWatcherSaga } from './state/otpResend';

export const feature = defineFeature({
  slices: {
    kycReducer,
    mnpValidationReducer,
    mnpActivationReducer,
    mnpOTPResendReducer,
    mnpParallelDeletionReducer,
    editProfileReducer,
    journeySwitchReducer,
  },
  tasks: [
    mnpValidationWatcherSaga,
    mnpActivationSaga,
    mnpOTPResendWatcherSaga,
    parallelMNPDeletionWatcherSaga,
    getKYCDetailsWatcherSaga,
    profileCheckWatcherSaga,
    journeySwitchWatcherSaga,
  ],
});
