import type { Phone } from './harness';
import { openScreen } from './openScreen';

const rightToLeft = { 'layout-direction': 'rtl' };

/** Signs in on the screen that is open for it. */
export const signIn = async (phone: Phone, number: string) => {
  await phone.type('loginEmailId', number);
  await phone.type('loginPwdId', 'Tazu2024');
  await phone.press('loginLoginBtnId');
};

/** Opens the app and signs a subscriber in. */
export const openAs = async (phone: Phone, number: string, language: 'en' | 'ar' | 'ku' = 'en') => {
  await phone.open({ language, stored: language === 'en' ? {} : rightToLeft });
  await phone.shows('SplashScreen').catch(() => {});
  await phone.page.getByTestId('SplashScreen').waitFor({ state: 'detached', timeout: 20_000 });
  await openScreen(phone, 'LOGIN_ROUTE');
  await signIn(phone, number);
};
