// The steps of a subscriber's purchases.
import type { Locator } from 'playwright-core';
import type { Phone } from './harness';
import { addVoucher } from './paying';

/** The bodies that the my-plan service got, without the questions for prices. */
export const orders = (phone: Phone) =>
  phone.backend
    .received('/my-plan/user/')
    .filter(({ body }) => body && JSON.parse(body).planType !== 'ALL')
    .map(({ body }) => JSON.parse(body));

export const orderedItems = (phone: Phone) =>
  orders(phone).map(({ OfferRequestArray }) =>
    OfferRequestArray.map((line: any) => String(line.CatalogItemId)),
  );

export const step = (phone: Phone, picker: 'Data' | 'Voice', way: 'Up' | 'Down') =>
  phone.page.getByRole('group', { name: picker }).getByTestId(`itemScroller${way}ID`).click();

/** The value in the middle of a ring or wheel. */
export const shownIn = (ring: Locator) =>
  ring.evaluate(element => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return document.elementFromPoint(x + width / 2, y + height / 2)?.textContent;
  });

/** Turns a ring by one value with the mouse wheel, and does not wait until it has come to rest. */
export const turnRing = async (phone: Phone, picker: 'Data' | 'Voice') => {
  const ring = phone.page.getByRole('group', { name: picker }).getByRole('slider');
  const before = await shownIn(ring);
  await ring.hover();
  await phone.page.mouse.wheel(0, 100);
  // On a busy machine the button would be locked between the look at it and the press, which is lost then.
  await phone.until(async () => (await shownIn(ring)) !== before);
};

export const pressTab = (phone: Phone, name: string) => phone.page.getByRole('tab', { name }).click();

export const confirmNextMonth = async (phone: Phone) => {
  await phone.press('ManageNextMonthPlanButtonSubmit');
  await phone.press('ManageNextMonthPlanButtonConfirm');
};

export const confirmBooster = async (phone: Phone) => {
  await phone.press('PlanBoosterPayNowButton');
  await phone.press('PlanBoosterConfirmButton');
};

export const addonCard = (phone: Phone, name: string) =>
  phone.page.getByRole('checkbox').filter({ has: phone.page.getByText(name, { exact: true }) });

export const tick = async (phone: Phone, name: string) => {
  await addonCard(phone, name).click();
  await phone.until(() => addonCard(phone, name).isChecked());
};

export const pickCountry = async (phone: Phone, typed: string) => {
  await phone.type('cityListSearchCountryPlaceholderID', typed);
  await phone.until(async () => (await phone.page.getByTestId('cityListDisplayTextID').count()) === 1);
  await phone.press('cityListDisplayTextID');
};

export const pickRoaming = async (phone: Phone, country: string) => {
  await phone.press('manageAddonNavigateToCountryList2ID');
  await pickCountry(phone, country);
  await phone.page.getByTestId('internationAddonsListsID').first().click();
  await phone.press('internationalAddonsRoamingSubmitID');
};

/** Tops up with vouchers, from the choice of a way on. Their first four digits tell what they are worth. */
export const topUpByVouchers = async (phone: Phone, ...firstDigits: string[]) => {
  await phone.press('TopUpHomeScreenOption3ID');
  for (const digits of firstDigits) await addVoucher(phone, `${digits}000000000001`);
  await phone.press('VoucherViewOnPayWithVoucherID');
};
