import type { Visits } from '@/services/visits';

const recovery = {
  forgotPasswordData: { emailId: 'sara@example.com', phoneNo: '7701000001' },
  emailUsedToForgetPassword: true,
};

export const visits: Visits = {
  FORGOT_PASSWORD_OTP: { params: { ...recovery, emailId: 'sara@example.com' } },
  RESET_PASSWORD: { params: { ...recovery, otpCode: '123456', inApp: false } },
};
