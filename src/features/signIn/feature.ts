import { defineFeature } from '@/services/state/feature';
import { loginReducer } from './auth';
import { loginWatcherSaga } from './authTasks';
import { changePasswordReducer, changePasswordWatcherSaga } from './passwordChange';
import {
  forgotPasswordOTPReducer,
  forgotPasswordReducer,
  forgotPasswordWatcherSaga,
  resetPasswordReducer,
} from './recovery/passwordRecovery';
import { socialLoginReducer, socialLoginWatcherSaga } from './social';

export const feature = defineFeature({
  slices: {
    authReducer: loginReducer,
    socialLoginReducer,
    forgotPasswordReducer,
    forgotPasswordOTPReducer,
    resetPasswordReducer,
    changePasswordReducer,
  },
  tasks: [loginWatcherSaga, socialLoginWatcherSaga, forgotPasswordWatcherSaga, changePasswordWatcherSaga],
});
