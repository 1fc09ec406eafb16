import assert from 'node:assert/strict';
import { cartLine, priced } from '../local-backend/carts';
import type { Person } from '../local-backend/person';
import { journey, type Phone } from './harness';
import { openScreen } from './openScreen';
import { tapBesideSheet } from './sheets';
import { openAsNewcomer } from './signedIn';

const linesOf = ({ cart }: Person) => cart!.items.slice(2).map(({ productId }) => productId);
const saves = (phone: Phone) => phone.backend.received('/cart/items');
const card = (phone: Phone, name: string) => phone.page.getByRole('checkbox', { name });

const totalIs = (phone: Phone, total: string) =>
  phone.until(
    async () => (await phone.find('addOnSelectionTotalAmountTextID').textContent()) === `${total} IQD`,
  );

const openStep = async (phone: Phone, beforehand?: () => void) => {
  const person = await openAsNewcomer(phone, {
    stage: 'SELECT_PLAN',
    lines: [cartLine('ADD_ON', '601', 5000)],
  });
  await phone.shows('joinTazuMsgTextID');
  await phone.settle();
  beforehand?.();
  await openScreen(phone, 'ADD_ON_SELECTION');
  return person;
};

journey('with slow saves the newest choice of add-ons is the one in the cart', async phone => {
  const person = await openStep(phone);
  await totalIs(phone, '20,000');
  await phone.page.getByRole('button', { name: 'Data add-ons' }).click();
  phone.backend.steer({ path: '/cart/items', delay: 2500 });
  await card(phone, '10GB').click();
  await totalIs(phone, '32,000');
  await card(phone, '10GB').click();
  await card(phone, '2GB').click();
  await phone.press('addOnSelectionRoamingID');
  await phone.press('addOnSelectionRoamingEcploreID');
  await phone.type('cityListSearchCountryPlaceholderID', 'Egypt');
  await phone.page.getByText('Egypt').click();
  await phone.press('internationAddonsListsID');
  await phone.press('internationalAddonsRoamingSubmitID');
  await totalIs(phone, '30,500');
  await phone.until(() => linesOf(person).includes(612));
  phone.backend.steer({ path: '/cart/items', delay: 500 });
  await phone.press('intlRoamAddonTouchId');
  await phone.press('addonsNextId');
  await phone.shows('acSignupBtnId');
  assert.deepEqual([linesOf(person), person.cart!.totalPayable], [[600, 601], 23_000]);
  assert.ok(saves(phone).every(({ status }) => status === 200));

  // A later step has changed the cart.
  person.cart = priced({
    ...person.cart!,
    items: [...person.cart!.items.slice(0, 3), cartLine('SIM', 9, 1000)],
  });
  const before = saves(phone).length;
  await phone.back();
  await totalIs(phone, '19,000');
  assert.equal(saves(phone).length, before);
});

journey('the add-on step survives a failed cart read and a failed save', async phone => {
  const person = await openStep(phone, () => phone.backend.steer({ path: '/cart/user-', status: 500 }));
  await phone.page.getByRole('button', { name: 'Try again' }).click();
  await totalIs(phone, '20,000');

  phone.backend.steer({ path: '/cart/items', status: 500 });
  await phone.press('addonsNextId');
  await phone.sees('Something went wrong. Please try again');
  await tapBesideSheet(phone);
  await phone.page.getByRole('button', { name: 'App add-ons' }).click();
  await card(phone, 'Video without end').click();
  await phone.until(() => linesOf(person).length === 0);
  await phone.leaveAlone();
  await totalIs(phone, '15,000');
});
