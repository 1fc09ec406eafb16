import type { Phone, Start } from './harness';

export const PASSWORD = 'Tazu2024';

/** Fills in the sign-in page and sends it. */
export const signIn = async (phone: Phone, name: string, password = PASSWORD) => {
  await phone.type('loginEmailId', name);
  await phone.type('loginPwdId', password);
  await phone.press('loginLoginBtnId');
};

export const isSignedIn = (phone: Phone) => phone.shows('HomeTabRouteID');

/** Signs a subscriber in from the first screen. */
export const signInFromStart = async (phone: Phone, number: string) => {
  await phone.press('onboardingloginBtnId');
  await signIn(phone, number);
};

/** Opens the app on a new phone and signs a subscriber in. */
export const openAs = async (phone: Phone, number: string, start?: Start) => {
  await phone.open(start);
  await signInFromStart(phone, number);
};
