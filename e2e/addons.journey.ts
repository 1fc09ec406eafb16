import assert from 'node:assert/strict';
import { cinema } from '../local-backend/addons';
import { expiryOf } from '../local-backend/planning';
import { addonCard, orderedItems, orders, pickCountry, pickRoaming, tick, topUpByVouchers } from './buying';
import { journey, type Phone, rightToLeft } from './harness';
import { tapBesideSheet } from './sheets';
import { openAs } from './signedIn';

const BOUGHT = 'Your transaction has been processed successfully.';
const WENT_WRONG = 'Something went wrong. Please try again';

const totalIs = (phone: Phone, total: string) =>
  phone.until(async () =>
    (await phone.find('manageAddonCurrency2TextID').textContent())?.startsWith(`${total} `),
  );

const pay = async (phone: Phone) => {
  await phone.press('manageAddonConfirmButtonID');
  await phone.press('planBalanceSheetRenewalPaynowBtnId');
};

const openAddons = async (phone: Phone, number: string) => {
  const person = await openAs(phone, number);
  await phone.press('homeManageAddonBtnId');
  return person;
};

const purchases = [
  { start: undefined, data: 'Extra data 2GB', country: ' JORD ', roaming: 'A week abroad', bought: BOUGHT },
  {
    start: rightToLeft,
    data: 'إنترنت إضافي 2GB',
    country: 'الأردن',
    roaming: 'أسبوع في الخارج',
    bought: /بنجاح/,
  },
];
for (const { start, data, country, roaming, bought } of purchases) {
  journey(
    `an add-on and a roaming pick are bought and seen at home, in ${start?.language ?? 'en'}`,
    async phone => {
      const { plan } = await openAs(phone, '7701000201', start);
      await phone.press('homeManageAddonBtnId');
      await tick(phone, data);
      await pickRoaming(phone, country);
      await totalIs(phone, '10,500');
      await pay(phone);
      await phone.sees(bought);
      await tapBesideSheet(phone);
      await phone.shows('homeAddonsNameTextID');
      await phone.sees(roaming);

      assert.equal(phone.backend.book.of('7701000201').balance, 39_500);
      assert.deepEqual(orderedItems(phone), [['600', '612']]);
      const [atHome, abroad] = orders(phone)[0].OfferRequestArray;
      assert.equal(atHome.endTime, expiryOf(plan!));
      assert.equal(Math.round((Date.parse(abroad.endTime) - Date.now()) / 86_400_000), 7);
    },
  );
}

journey('whoever tops up by the tab in between finds all that he had chosen', async phone => {
  phone.backend.state.find('7701000201')!.balance = 1000;
  await openAddons(phone, '7701000201');
  await tick(phone, 'Extra data 2GB');
  await pickRoaming(phone, 'Turkey');
  await totalIs(phone, '10,500');
  await phone.press('TopUpTabRouteID');
  await topUpByVouchers(phone, '5000');
  await phone.sees(/added to your wallet/);
  await tapBesideSheet(phone);
  await phone.sees('Your balance is 6,250 IQD');
  await totalIs(phone, '10,500');
});

journey('of an order that fails in part only the rest is bought again', async phone => {
  const person = await openAddons(phone, '7701000201');
  await tick(phone, 'Extra data 2GB');
  await tick(phone, 'Video without end');
  person.balance = 4000;
  await pay(phone);
  await phone.sees(WENT_WRONG);
  await tapBesideSheet(phone);
  await phone.sees('Your balance is 1,000 IQD');
  await totalIs(phone, '5,000');
  await phone.sees('Top-up & pay');

  person.balance = 5000;
  await phone.comeBack();
  await phone.sees('Your balance is 5,000 IQD');
  await phone.waitForButtons();
  await pay(phone);
  await phone.sees(BOUGHT);
  assert.deepEqual(orderedItems(phone), [['600', '601'], ['601']]);
  assert.equal(person.balance, 0);
});

journey('an add-on order whose answer is lost is sent once, and told as bought', async phone => {
  await openAddons(phone, '7701000201');
  await tick(phone, 'Power pass');
  phone.backend.steer({ path: '/my-plan/user/', loseAnswer: true });
  await pay(phone);
  await phone.sees(BOUGHT);
  await tapBesideSheet(phone);
  await phone.sees('Your balance is 49,000 IQD');
  assert.deepEqual(orderedItems(phone), [['602']]);
});

journey('add-ons that renew count as active', async phone => {
  await openAddons(phone, '7701000202');
  await phone.sees(/^3000 IQD until/);
  await phone.sees('9 out of 15 mins');
  assert.equal(await phone.page.getByText('Expired').count(), 0);

  await phone.settle();
  await phone.press('manageAddonUpDownArrowID');
  await addonCard(phone, 'Pendra').click();
  await phone.sees('You already purchased this add-on.');
  await tapBesideSheet(phone);
  await addonCard(phone, 'Extra data 2GB').click();
  await phone.sees('You have already subscribed to this add-on.');
  await phone.page.getByRole('button', { name: 'Dismiss' }).click();
  await totalIs(phone, '3,000');
});

journey('countries that could not be loaded are asked for again', async phone => {
  phone.backend.steer({ path: '/zone/international', status: 500 });
  await openAddons(phone, '7701000201');
  await tick(phone, 'Extra data 2GB');
  phone.backend.steer({ path: '/zone/international', status: 500 });
  await phone.press('manageAddonNavigateToCountryListID');
  await phone.page.getByText('Retry').click();
  await pickCountry(phone, 'jordan');
  await phone.sees('+96287');
});

journey(
  'countries without offers say so, a small zone shows its prefixes, and picks go one by one',
  async phone => {
    await openAddons(phone, '7701000201');
    await phone.press('manageAddonNavigateToCountryListID');
    await pickCountry(phone, 'egypt');
    await phone.sees('You can still use PAYGO rates.');
    await phone.press('AddonDismissButtonTextId');
    await pickCountry(phone, 'jordan');
    await phone.sees('+96287');
    await phone.back();
    await pickCountry(phone, 'germany');
    await phone.press('internationAddonsShowMoreID');
    await phone.sees('+49900');
    assert.equal(await phone.page.getByTestId('internationalAddonsItemsNameTextId').count(), 30);
    await phone.press('internationAddonsListsID');
    await phone.press('internationalAddonsRoamingSubmitID');

    await pickRoaming(phone, 'egypt');
    await pickRoaming(phone, 'kuwait');
    for (const [total, left] of [
      ['19,000', '11,500'],
      ['11,500', '4,000'],
      ['4,000', '0'],
    ]) {
      await totalIs(phone, total);
      await phone.press('intlRoamAddonTouchId');
      await totalIs(phone, left);
    }
    assert.equal(await phone.find('manageAddonConfirmButtonID').isEnabled(), false);
  },
);

journey('prices that failed are asked for again, and unlimited data needs no data add-on', async phone => {
  phone.backend.steer({ path: '/catalog/price', status: 500 });
  await openAddons(phone, '7701000203');
  await phone.page.getByRole('button', { name: 'Cancel' }).click();
  await phone.waitForButtons();
  phone.allow(/cannot be read/);
  phone.backend.steer({ path: '/catalog/price', body: { purchaseInfoArray: [{}] } });
  phone.backend.steer({ path: '/catalog/price', body: '' });
  await phone.press('homeManageAddonBtnId');
  for (const calls of [3, 4]) {
    await phone.page.getByRole('button', { name: 'Retry' }).click();
    await phone.until(() => phone.backend.received('/catalog/price').length === calls);
  }
  await phone.sees('App add-ons');
  assert.equal(await phone.page.getByText('Data add-ons').count(), 0);
  assert.equal(await phone.page.getByRole('alertdialog').count(), 0);
});

journey('cinema tickets are sold out, refused and at last bought', async phone => {
  const person = await openAs(phone, '7701000206');
  await phone.press('vedizAruvurOfferModalButtonId');
  await tick(phone, 'Cinema ticket');
  await tick(phone, 'Cinema ticket, best seats');

  const attempts = [
    { stock: { coupons: 1 }, told: "we don't have any iraqi cinema coupon" },
    {
      stock: { coupons: 2, bought: 1 },
      told: 'already purchased 1 Iraqi cinema add-ons out of maximum allowed 2',
    },
    { stock: { bought: 2 }, told: 'You have reached your maximum limit' },
    { stock: { bought: 0 }, told: BOUGHT },
  ];
  for (const { stock, told } of attempts) {
    assert.deepEqual(orders(phone), []);
    Object.assign(cinema(person), stock);
    await phone.waitForButtons();
    await pay(phone);
    await phone.sees(told);
    await tapBesideSheet(phone);
  }
  await phone.sees('You will receive the promo code shortly');
  await tapBesideSheet(phone);
  await phone.shows('homeManageAddonBtnId');
  assert.equal(phone.backend.received('/promotion/eligibility/').length, 3);
  assert.equal(phone.backend.book.of('7701000206').balance, 5000);
});
