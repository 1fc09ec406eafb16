import type { Phone, Start } from './harness';

/** The carousel has slid on this phone before, so that nothing waits for it. */
export const seenHint = { PLAN_SELECTION_ANIMATION_PLAYED: 'true' };

/** Joins as a newcomer who keeps the location to himself, up to the page for number and plan. */
export const join = async (phone: Phone, start: Start = {}) => {
  await phone.open({ ...start, stored: { ...seenHint, ...start.stored } });
  await phone.press('orderNewSimBtnId');
  await phone.press('notEnableLocationBtnId');
  await phone.shows('joinTazuMsgTextID');
};

/** The number on the page for number and plan, with its leading 0. */
export const shownNumber = async (phone: Phone) =>
  (await phone.find('defaultMsisdnID').textContent())!.replace(/\D/g, '');

/** Takes the first number of the search, and gives it as the page for number and plan shows it. */
export const pickNumber = async (phone: Phone) => {
  await phone.press('iwillchoosemyownNumId');
  await phone.press('cmonMsisdnListVIPNumberId0');
  await phone.press('reserveitnowID');
  await phone.hides('reserveitnowID');
  await phone.settle();
  return shownNumber(phone);
};

/** Presses the card with this price, and takes its plan in the sheet that opens. */
export const pickPlan = async (phone: Phone, price: string) => {
  await phone.find('planCarouselId').getByText(price).click();
  await phone.press('selectThisPlanBottomSheet');
  await phone.shows('changePlanBtnId');
};

/** Takes the plan with this price, and waits for the list of add-ons, without which no add-on step follows. */
export const choosePlan = async (phone: Phone, price: string) => {
  await pickPlan(phone, price);
  await phone.settle();
};

/** The cart as the backend holds it, for the one who saved last. */
export const savedCart = (phone: Phone) => {
  const { userId } = JSON.parse(phone.backend.received('/cart/items').at(-1)!.body);
  const { items, finalPayable } = phone.backend.state.customer(userId).cart!;
  return {
    lines: items.map(({ productType, productId }) =>
      productType === 'MSISDN' ? productType : `${productType} ${productId}`,
    ),
    number: `0${items.find(({ productType }) => productType === 'MSISDN')!.productDetail!.msisdnNumber}`,
    total: finalPayable,
  };
};
