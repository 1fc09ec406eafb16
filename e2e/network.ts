import type { Phone } from './harness';

/** Presses in the very moment in which the connection goes: any later, the offline page is in the way. */
export const pressAsNetworkGoes = async (phone: Phone, testId: string) => {
  await phone.find(testId).click({ trial: true });
  await phone.find(testId).evaluate((button: HTMLElement) => {
    Object.defineProperty(navigator, 'onLine', { value: false, configurable: true });
    window.dispatchEvent(new Event('offline'));
    return Promise.resolve().then(() => button.click());
  });
  await phone.sees('No internet connection');
};

export const bringNetworkBack = (phone: Phone) =>
  phone.page.evaluate(() => {
    Reflect.deleteProperty(navigator, 'onLine');
    window.dispatchEvent(new Event('online'));
  });
