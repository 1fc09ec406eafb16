import type { Visits } from '@/services/visits';

const socialAccount = {
  socialUserData: { name: 'Zana', email: 'zana@example.com', authToken: 'token' },
  socialLoginType: 'google',
};

export const visits: Visits = {
  ACCOUNT_CREATION_MAIN_APPLE_CONFIRMATION: { params: socialAccount },
  ACCOUNT_CREATION_MNP_CONFIRM_DETAIL: { params: socialAccount },
  ACTIVATION_COMPLETE_IN_APP: { params: { isInAppp: true } },
};
