// The steps of a SIM swap up to its payment.
import type { Phone, Start } from './harness';
import { openSetting } from './settings';
import { openAs } from './signedIn';

export const social = { stored: { IS_SOCIAL_LOGIN: 'true' } };

export const openSwap = (phone: Phone) => openSetting(phone, 'SIM_SWAP');

export const bookDelivery = async (phone: Phone) => {
  await phone.press('deliveryDetailsConfirmId');
  await phone.type('AddrContactInputId', '7901112233');
  await phone.press('deliveryDetailsConfirmId');
  await phone.press('deliveryConfirmBtnId');
  await phone.shows('SimSwapCODPressID');
};

/** Goes through a SIM swap up to its payment, with a provider's account, which has no password to ask for. */
export const reachPayment = async (phone: Phone, number: string, start: Start = {}) => {
  const person = await openAs(phone, number, { ...start, stored: { ...start.stored, ...social.stored } });
  await openSwap(phone);
  await phone.press('SimSwapNextPressID');
  await bookDelivery(phone);
  return person;
};
