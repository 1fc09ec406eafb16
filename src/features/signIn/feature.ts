import { defineFeature } from '@/services/state/feature';
import { loginReducer } from './auth';
import { loginWatcherSaga } from './authTasks';
import { changePasswordReducer, changePasswordWatcherSaga } from './passwordChange';
import {
  forgotPasswordOTPReducer,
  forgotPasswordReducer,
  forgotPasswordWatcherSaga,
  resetPasswordReducer,
} from './passwordRecovery';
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
  screens: {
    LOGIN_ROUTE: () => require('./LoginScreen').LoginScreen,
    MSISDN_NOT_RECOGNIZED: () => require('./MsdinNotRecognized').MsdinNotRecognized,
    BIOMATRIC_ROUTE: () => require('./Biometric').Biometric,
    FORGOT_PASSWORD: () => require('./ForgotPassword').ForgotPassword,
    FORGOT_PASSWORD_OTP: () => require('./ForgotPasswordOtp').ForgotPasswordOtp,
    RESET_PASSWORD: () => require('./ResetPassword').ResetPassword,
    RESET_PASSWORD_COMPLETED: () => require('./ResetPasswordCompleted').ResetPasswordCompleted,
    CHANGE_PASSWORD: () => require('./ChangePassword').ChangePassword,
  },
});
