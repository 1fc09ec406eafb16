import type { Screens } from '@/services/state/feature';
import { Biometric } from './Biometric';
import { ChangePassword } from './ChangePassword';
import { ForgotPassword } from './ForgotPassword';
import { ForgotPasswordOtp } from './ForgotPasswordOtp';
import { LoginScreen } from './LoginScreen';
import { MsdinNotRecognized } from './MsdinNotRecognized';
import { ResetPassword } from './ResetPassword';
import { ResetPasswordCompleted } from './ResetPasswordCompleted';

export const screens: Screens = {
  LOGIN_ROUTE: () => LoginScreen,
  MSISDN_NOT_RECOGNIZED: () => MsdinNotRecognized,
  BIOMATRIC_ROUTE: () => Biometric,
  FORGOT_PASSWORD: () => ForgotPassword,
  FORGOT_PASSWORD_OTP: () => ForgotPasswordOtp,
  RESET_PASSWORD: () => ResetPassword,
  RESET_PASSWORD_COMPLETED: () => ResetPasswordCompleted,
  CHANGE_PASSWORD: () => ChangePassword,
};
