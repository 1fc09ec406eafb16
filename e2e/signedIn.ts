import type { Phone } from './harness';

/** Signs a subscriber in from the first screen. */
export const signInFromStart = async (phone: Phone, number: string) => {
  await phone.press('onboardingloginBtnId');
  await phone.type('loginEmailId', number);
  await phone.type('loginPwdId', 'Tazu2024');
  await phone.press('loginLoginBtnId');
};

/** Opens the app on a new phone and signs a subscriber in. */
export const openAs = async (phone: Phone, number: string, start?: Parameters<Phone['open']>[0]) => {
  await phone.open(start);
  await signInFromStart(phone, number);
};
