import { defineFeature } from '@/services/state/feature';
import { mnpActivationReducer, mnpActivationSaga } from './activation';
import { editProfileReducer, profileCheckWatcherSaga } from './correction';
import { mnpParallelDeletionReducer, parallelMNPDeletionWatcherSaga } from './deregistration';
import { journeySwitchReducer, journeySwitchWatcherSaga } from './journeySwitch';
import { getKYCDetailsWatcherSaga, kycReducer } from './kyc';
import { mnpValidationReducer, mnpValidationWatcherSaga } from './numberCheck';
import { mnpOTPResendReducer, mnpOTPResendWatcherSaga } from './otpResend';
import { getUserIdReducer } from './userId';

export const feature = defineFeature({
  slices: {
    kycReducer,
    getUserIdReducer,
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
