import type { Phone, Start } from './harness';
import { openAs } from './signedIn';

/** Goes by the settings tab to a row of its menu. */
export const openSetting = async (phone: Phone, route: string) => {
  await phone.press('SettingsTabRouteID');
  await phone.press(`menu-${route}`);
};

export const openSettingAs = async (phone: Phone, number: string, route: string, start?: Start) => {
  const person = await openAs(phone, number, start);
  await openSetting(phone, route);
  return person;
};

export const dismissAlert = (phone: Phone) => phone.page.getByRole('alertdialog').getByRole('button').click();
