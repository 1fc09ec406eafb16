import assert from 'node:assert/strict';
import { cartLine } from '../local-backend/carts';
import { journey, type Phone } from './harness';
import { choosePlan, join, pickNumber, seenHint } from './joining';
import { openScreen } from './openScreen';
import { payElsewhere } from './paying';
import { openAsNewcomer, signInAs, signInFromStart } from './signedIn';
import { fillForm } from './signUp';
import { stored } from './storage';

const LIST = '/inventory/msisdnnumber?categoryIds';
const NOT_FOUND = 'We don’t have the number you are looking for. ';
const NOT_IN_CATEGORY = 'We don’t have the number you are looking for in this category.';

const openSearch = async (phone: Phone) => {
  await join(phone);
  await phone.press('iwillchoosemyownNumId');
};

const typeDigits = async (phone: Phone, digits: string) => {
  // Only in a field that is being typed in do the digits stand without gaps.
  await phone.press('enterNumberId');
  await phone.type('enterNumberId', digits);
};

const search = async (phone: Phone, digits: string) => {
  await typeDigits(phone, digits);
  await phone.press('serachBtnId');
};

const numbers = async (phone: Phone) =>
  (await phone.page.getByTestId(/^cmonMsisdnListVIPNumberId/).allTextContents()).map(text =>
    text.replace(/\D/g, ''),
  );

journey('a search finds numbers, similar ones or none, and leads back to the first list', async phone => {
  await openSearch(phone);
  await phone.shows('cmonMsisdnListId');
  assert.equal(await phone.find('serachBtnId').isEnabled(), false);

  await search(phone, '٤٥٦');
  await phone.until(async () => {
    const found = await numbers(phone);
    return found.length && found.every(number => number.slice(5).includes('456'));
  });
  assert.equal(await phone.find('enterNumberId').inputValue(), '456');

  await phone.waitForButtons();
  await search(phone, '456789');
  await phone.sees('Choose your number from the list below');
  assert.equal(await phone.find('enterNumberId').inputValue(), '456\u00a0789');

  await phone.waitForButtons();
  await search(phone, '81739');
  await phone.sees(NOT_FOUND);
  await phone.shows('cmonMsisdnListVIPNumberId0');
  // The list grows whenever its end is reached.
  await phone.until(async () => {
    await phone
      .find('cmonMsisdnListId')
      .evaluate(list => Object.assign(list, { scrollTop: list.scrollHeight }).id);
    return (await numbers(phone)).length === 200;
  });

  const lists = phone.backend.received(LIST).length;
  await typeDigits(phone, '');
  await phone.until(() => phone.backend.received(LIST).length === lists + 1);
  await phone.shows('cmonMsisdnListVIPNumberId0');
  assert.equal(await phone.page.getByText(NOT_FOUND).count(), 0);
});

journey('a first list that comes late does not replace what was searched', async phone => {
  const release = phone.backend.hold({ path: LIST });
  await openSearch(phone);
  await phone.sees('Please wait numbers are loading');
  await search(phone, '123');
  await phone.shows('cmonMsisdnListVIPNumberId0');
  release();
  await phone.settle();
  assert.ok((await numbers(phone)).every(number => number.slice(5).includes('123')));
});

journey('each pill shows the numbers of its category', async phone => {
  await openSearch(phone);
  for (const category of ['Bronze', 'Silver', 'Gold']) {
    await phone.press(`cmonFilter${category}Id`);
    const labels = phone.page.getByTestId(/^cmonMsisdnListVIPTxtId/);
    await labels.first().waitFor();
    assert.deepEqual([...new Set(await labels.allTextContents())], [category]);
  }
  await phone.press('cmonFilterFreeId');
  const prices = phone.page.getByTestId(/^cmonMsisdnListVIPpriceId/);
  await prices.first().waitFor();
  assert.deepEqual([...new Set(await prices.allTextContents())], ['Free']);

  await phone.press('cmonFilterGoldId');
  await search(phone, '456');
  await phone.sees(NOT_IN_CATEGORY);
});

journey(
  'a failed list ends the wait; a pasted search finds the one gold number far down the list',
  async phone => {
    phone.backend.steer({ path: LIST, status: 500 });
    await openSearch(phone);
    await phone.sees('Something went wrong');
    await phone.press('numbersTryAgainId');
    await phone.shows('cmonMsisdnListId');

    const body = Array.from({ length: 200 }, (_, msisdnId) => ({
      msisdnId,
      msisdnNumber: String(7_810_000_000 + msisdnId),
      category: msisdnId === 119 ? 4 : 1,
      price: msisdnId === 119 ? 250_000 : null,
    }));
    phone.backend.steer({ path: 'pattern=123456', body });
    await phone.press('enterNumberId');
    await phone.page.keyboard.insertText('123 456');
    await phone.press('serachBtnId');
    await phone.press('cmonFilterGoldId');
    await phone.shows('cmonMsisdnListVIPNumberId119');
  },
);

journey('a language picked on the first screen starts the app in it', async phone => {
  await phone.open({ stored: { USER_ID: 'user-1' } });
  await phone.press('languageDropdown');
  await phone.press('languageSelectorDropDownArabicOption');
  await phone.page.locator('html[dir=rtl]').waitFor();
  await phone.sees('انضم إلينا الآن!');
  // The saved journey was asked for at the first start only.
  assert.equal(phone.backend.received('/user-session/stage').length, 1);

  await phone.press('languageDropdown');
  await phone.press('languageSelectorDropDownArabicOption');
  await phone.leaveAlone();
  assert.equal(phone.backend.received('language=ar').length, 1);
});

journey('a newcomer who has picked the language in use finds his place again', async phone => {
  await phone.open({ stored: { ...seenHint, LOCATION_PERMISSION_SCREEN_SHOWN: 'true' } });
  await phone.press('languageDropdown');
  await phone.press('languageSelectorDropDownEnglishOption');
  await phone.press('orderNewSimBtnId');
  await choosePlan(phone, '10,000');
  await phone.press('byopNextId');
  await phone.shows('acSignupBtnId');
  await phone.settle();
  await phone.restart();
  await phone.shows('acSignupBtnId');
});

journey('"Log-out" asks first, and only "Yes" forgets the user', async phone => {
  await signInAs(phone, '7701000008');
  await phone.sees('Thank you for your order!');
  // A journey that can't be read leaves him on the first screen, signed in.
  phone.backend.steer({ path: '/user-session/stage', status: 500, always: true });
  await phone.restart();
  await phone.shows('orderNewSimBtnId');
  const user = await stored(phone, 'USER_ID');
  assert.ok(user?.trim());

  await phone.sees('Log-out');
  await phone.press('onboardingloginBtnId');
  await phone.press('CancelButtonID');
  await phone.page.getByTestId('CancelButtonID').waitFor({ state: 'hidden' });
  assert.equal(await stored(phone, 'USER_ID'), user);
  assert.ok(await stored(phone, 'accountCreationDetails'));

  await phone.press('onboardingloginBtnId');
  await phone.press('ConfirmButtonID');
  await phone.sees('Login');
  assert.equal(await stored(phone, 'USER_ID'), ' ');
  assert.equal(await stored(phone, 'accountCreationDetails'), null);
  await phone.settle();
  assert.equal(phone.backend.received('openid-connect/logout').length, 1);
});

for (const { where, stage, control } of [
  { where: 'before the delivery', stage: 'CONFIRM_DELIVERY', control: 'homeDeliveryBtnId' },
  { where: 'at the checkout', stage: 'CHECKOUT', control: 'checkoutTotalAmtTextId' },
] as const) {
  journey(`a newcomer with an account signs out ${where}, and leaves nothing behind`, async phone => {
    const { phoneNo, emailId, firstName } = await openAsNewcomer(phone, { stage });
    await phone.shows(control);
    await phone.page.getByRole('button', { name: 'Log out' }).click();
    await phone.sees('Login');
    await phone.back();
    const isHis = new RegExp(`${phoneNo}|${emailId}|${firstName}`);
    await phone.until(async () => !isHis.test(await phone.page.evaluate(() => JSON.stringify(localStorage))));
    await phone.settle();
    assert.equal(phone.backend.received('openid-connect/logout').length, 1);

    await signInFromStart(phone, emailId);
    await phone.shows(control);
  });
}

journey('a number stays with whoever has paid for it on another phone', async phone => {
  const progress = { stage: 'CHECKOUT', category: 'GOLD', plan: '1', hasOrder: true } as const;
  const person = await openAsNewcomer(phone, progress, { stored: seenHint });
  await phone.press('csChangePlanAndNumberButton');
  await pickNumber(phone);
  payElsewhere(phone, person);
  const { phoneNo } = person;
  await phone.press('byopNextId');
  await phone.sees('already proceesed');
  await phone.press('paymentSuccessNextBtnId');
  await phone.sees('Thank you for your order!');
  assert.equal(person.phoneNo, phoneNo);
});

journey('an account that was made after a restart brings no Kivo number along', async phone => {
  await openAsNewcomer(phone, { stage: 'REGISTRATION' });
  await fillForm(phone, 'Lana Hawre', 'lana@example.com');
  await phone.press('acNextId');
  await phone.press('acCompletedNextId');
  await phone.shows('homeDeliveryBtnId');
  await phone.page.getByRole('button', { name: 'Back', exact: true }).click();
  await phone.press('iwillchoosemyownNumId');
  await phone.shows('cmonMsisdnListId');
  assert.equal(await phone.find('kivoToTazuId').count(), 0);
});

journey('whoever the services have forgotten can choose a number all the same', async phone => {
  await openAsNewcomer(phone, { stage: 'CHECKOUT', plan: '1' }, { stored: seenHint });
  await phone.press('csChangePlanAndNumberButton');
  await phone.settle();
  const body = { error: '[user-details] User Not Found', status: 'NOT_FOUND' };
  phone.backend.steer({ path: '/user-session/stage', status: 404, body });
  await phone.press('byopNextId');
  await phone.shows('checkoutTotalAmtTextId');
});

journey('a plan built or picked from the list joins the number and the SIM in the cart', async phone => {
  const lines = [cartLine('SIM', '901', 0)];
  const person = await openAsNewcomer(phone, { stage: 'SELECT_DELIVERY_TYPE', category: 'GOLD', lines });
  await phone.shows('homeDeliveryBtnId');
  await phone.settle();
  phone.backend.steer({ path: `/cart/${person.user}/items`, status: 500, delay: 500 });
  await openScreen(phone, 'PLAN_SELECTION');
  await phone.page.getByRole('button', { name: 'Retry' }).click();

  await phone.press('planSelectionSuggestedPlanID');
  assert.equal(await phone.find('byopNextId').isEnabled(), false);
  await phone.page.getByTestId('planSelectionSuggestedPlanTextID').first().click();
  await phone.press('planSelectionBuildYourPlanID');
  const price = () => phone.find('planSelectionFinalPriceID').textContent();
  const suggested = await price();
  await phone.find('itemScrollerUpID').click();
  await phone.until(async () => (await price()) !== suggested);
  const chosen = Number((await price())!.replace(/\D/g, ''));

  await phone.press('byopNextId');
  await phone.shows('addonsNextId');
  assert.deepEqual(
    person.cart!.items.map(({ productType, finalPrice }) => [productType, Number(finalPrice)]),
    [
      ['SIM', 0],
      ['PLAN', chosen],
      ['MSISDN', 250_000],
    ],
  );
});

journey('the card about the service shows the cities that come after it has opened', async phone => {
  phone.backend.steer({ path: '/master/locations', delay: 2500 });
  await phone.open();
  await phone.press('whatistazuId');
  await phone.sees('Karbala');
  await phone.press('aboutClose');
  await phone.hides('aboutClose');
});
