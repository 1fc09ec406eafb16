import type { Screens } from '@/services/state/feature';
import { ChangePassword } from './change/ChangePassword';
import { Biometric } from './login/Biometric';
import { LoginScreen } from './login/LoginScreen';
import { MsdinNotRecognized } from './login/MsdinNotRecognized';
import { ForgotPassword } from './recovery/ForgotPassword';
import { ForgotPasswordOtp } from './recovery/ForgotPasswordOtp';
import { ResetPassword } from './recovery/ResetPassword';
import { ResetPasswordCompleted } from './recovery/ResetPasswordCompleted';

export const screens = {
  LOGIN_ROUTE: () => LoginScreen,
  MSISDN_NOT_RECOGNIZED: () => MsdinNotRecognized,
  BIOMATRIC_ROUTE: () => Biometric,
  FORGOT_PASSWORD: () => ForgotPassword,
  FORGOT_PASSWORD_OTP: () => ForgotPasswordOtp,
  RESET_PASSWORD: () => ResetPassword,
  RESET_PASSWORD_COMPLETED: () => ResetPasswordCompleted,
  CHANGE_PASSWORD: () => ChangePassword,
} satisfies Screens;
