import { defineFeature } from '@/services/state/feature';
import { loginReducer } from './state/auth';
import { loginWatcherSaga } from './state/authTasks';
import { changePasswordReducer, changePasswordWatcherSaga } from './state/passwordChange';
import {
  forgotPasswordOTPReducer,
  forgotPasswordReducer,
  forgotPasswordWatcherSaga,
  resetPasswordReducer,
} from './state/passwordRecovery';
import { socialLoginReducer, socialLoginWatcherSaga } from './state/social';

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
