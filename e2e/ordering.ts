// The steps between a newcomer's account and his SIM.
import type { Phone } from './harness';

export const pick = async (phone: Phone, kind: 'city' | 'district', name: string) => {
  await phone.press(`${kind}DropDownListId`);
  await phone.page.getByRole('radio', { name, exact: true }).click();
};

export const fillAddress = async (phone: Phone, number = '7901112233') => {
  await phone.type('AddrStreetInputId', 'Palm Street');
  await phone.type('AddrBuildingInputId', 'Blue  House');
  await phone.type('AddrContactInputId', number);
};

/** From the choice of the way of delivery to the time slots. */
export const giveAddress = async (phone: Phone, city: string) => {
  await phone.press('homeDeliveryBtnId');
  await pick(phone, 'city', city);
  await phone.press('deliverySelectConfirmButtonID');
  await fillAddress(phone);
  await phone.press('deliveryDetailsConfirmId');
};

export const bookCourier = async (phone: Phone, city: string) => {
  await giveAddress(phone, city);
  await phone.page.getByTestId('selectDateId').nth(2).click();
  await phone.page.getByTestId('selectTimeId').nth(1).click();
  await phone.press('confirmTimeSlotButtonId');
};

export const costs = (phone: Phone, amount: string) =>
  phone
    .find('checkoutTotalAmtTextId')
    .filter({ hasText: new RegExp(`^${amount} `) })
    .waitFor();

export async function agreeToOrder(phone: Phone) {
  await phone.shows('checkoutTotalAmtTextId');
  // Next orders nothing while the summary is read again.
  await phone.settle();
  await phone.press('checkoutSummaryCircleID');
  await phone.press('checkoutNextBtnId');
}

/** Lets the pauses between the questions go by until a control is there. */
export const pollUntil = (phone: Phone, testId: string) =>
  phone.until(async () => {
    if (await phone.find(testId).count()) return true;
    await phone.page.clock.fastForward(15_000);
    await phone.leaveAlone(400);
  });
