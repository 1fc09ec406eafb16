import type { Phone } from './harness';

/** Taps the backdrop, once the sheet has come to rest. */
export const tapBesideSheet = (phone: Phone) => phone.find('Outside').click({ position: { x: 180, y: 20 } });

/** Waits for the sheet with a text, and closes it. */
export const closeResult = async (phone: Phone, text: string | RegExp) => {
  const shown = phone.page.getByRole('dialog').getByText(text);
  await shown.waitFor();
  await tapBesideSheet(phone);
  await shown.waitFor({ state: 'detached' });
};
