import assert from 'node:assert/strict';
import { journey, type Phone, rightToLeft, type Start } from './harness';
import { insideApp } from './insideApp';
import { costs } from './ordering';
import { tapBesideSheet } from './sheets';
import { openAs } from './signedIn';
import { stored } from './storage';

const DELIVERY = '7701000501';
const PICKUP = '7701000502';
const STORE_SIM = '7701000503';
const FULLEST = '7701000504';
const SUMMARY = '/checkout/loaddetails';
const wentWrong = 'Something went wrong';

const openCheckout = async (phone: Phone, number: string, start?: Start) => {
  const person = await openAs(phone, number, start);
  await phone.shows('checkoutTotalAmtTextId');
  return person;
};

const agree = async (phone: Phone) => {
  await phone.press('checkoutSummaryCircleID');
  await phone.press('checkoutNextBtnId');
};

const enterCode = async (phone: Phone, row: 'Promo' | 'Referral', code: string) => {
  await phone.press(`csAdd${row}IconId`);
  await phone.type('csPromocodeInputId', code);
  await phone.press('csVoucherSubmitBtnId');
};

const removeCode = async (phone: Phone, row: 'Promo' | 'Referral') => {
  await phone.press(`csRemove${row}IconId`);
  await phone.press('rmvPromoCouponCodeButton');
};

/** Waits until a route is on top, and gives its parameters. */
const arrivesAt = async (phone: Phone, name: string) => {
  await phone.until(async () => (await insideApp(phone, ({ route }) => route.name)) === name);
  return JSON.parse(await insideApp(phone, ({ route }) => JSON.stringify(route.params ?? {})));
};

const ordersOf = (phone: Phone, number: string) => phone.backend.book.of(number).orders;

for (const [what, number, shows, orderSubType, start] of [
  ['a delivery', DELIVERY, 'checkoutDeliveryLocId', 'NEW_TO_CLIENT'],
  ['a pickup, in Arabic', PICKUP, 'checkoutStoreNameTxtMsg', 'STORE_PICKUP', rightToLeft],
  ['a SIM from a store', STORE_SIM, 'simPriceTestId', 'HAVE_A_SIM'],
] as const) {
  journey(`the amount agreed to is ordered and handed to payment: ${what}`, async phone => {
    await openCheckout(phone, number, start);
    await phone.shows(shows);
    await costs(phone, '15,000');
    assert.ok(await phone.find('checkoutNextBtnId').isDisabled());
    await agree(phone);

    const { amount, productOrderRequestPayload } = await arrivesAt(phone, 'PAYMENT_OPTIONS');
    const [order] = ordersOf(phone, number);
    assert.deepEqual([amount, order.amount, order.details.orderSubType], [15_000, 15_000, orderSubType]);
    assert.deepEqual(productOrderRequestPayload.orderItems, order.details.orderItems);
    assert.equal(await stored(phone, 'orderId'), String(order.id));

    await phone.back();
    await arrivesAt(phone, 'CHECKOUT_SUMMARY');
    await phone.leaveAlone();
    assert.deepEqual(
      [phone.backend.received(SUMMARY).length, phone.backend.received('/1.0/productorder').length],
      [1, 1],
    );
  });
}

for (const [language, start] of [['English'], ['Arabic', rightToLeft]] as const) {
  journey(`each code is applied and removed, and only one at a time, in ${language}`, async phone => {
    const person = await openCheckout(phone, DELIVERY, start);
    await enterCode(phone, 'Referral', 'SAVE20');
    await phone.shows('csVoucherErrorTxtId');
    await phone.type('csPromocodeInputId', 'TAZU0001');
    await phone.hides('csVoucherErrorTxtId');
    await phone.find('csPromocodeInputId').press('Enter');
    await phone.shows('csRemoveReferralIconId');
    assert.ok(await phone.find('csAddPromoIconId').isDisabled());
    await removeCode(phone, 'Referral');

    await enterCode(phone, 'Promo', 'SAVE20');
    await costs(phone, '12,000');
    assert.ok(await phone.find('csAddReferralIconId').isDisabled());
    await removeCode(phone, 'Promo');
    await costs(phone, '15,000');
    assert.deepEqual([person.cart?.couponCode, person.cart?.promoCode], ['', '']);
  });
}

journey('an order that costs nothing is settled once, although the answer is lost', async phone => {
  await openCheckout(phone, STORE_SIM);
  await enterCode(phone, 'Promo', 'FREELINE');
  await costs(phone, '0');
  phone.backend.steer({ path: '/movra/start', loseAnswer: true });
  await agree(phone);
  await phone.sees(wentWrong);
  await tapBesideSheet(phone);
  await phone.waitForButtons();
  await phone.press('checkoutNextBtnId');
  await phone.hides('checkoutNextBtnId');
  const { payments } = phone.backend.book.of(STORE_SIM);
  assert.deepEqual(
    payments.map(({ method, amount }) => [method, amount]),
    [['FREE', 0]],
  );
});

journey('when the summary fails after a code, the old amount is neither shown nor ordered', async phone => {
  await openCheckout(phone, DELIVERY);
  phone.backend.steer({ path: SUMMARY, status: 500 });
  await enterCode(phone, 'Promo', 'SAVE20');
  await phone.sees(wentWrong);
  await phone.hides('checkoutTotalAmtTextId');

  phone.backend.steer({ path: SUMMARY, delay: 2000 });
  await tapBesideSheet(phone);
  await agree(phone);
  await costs(phone, '12,000');
  assert.equal(phone.backend.received('/checkout/stage').length, 0);
});

journey(
  'an expired code must go, a failed removal says so, and an unanswered order is not sent twice',
  async phone => {
    const number = '7701000509';
    await openCheckout(phone, number);
    await agree(phone);
    await phone.sees('Your promo code has expired');
    phone.backend.steer({ path: '/cart/promotion', status: 500 });
    await phone.press('rmvPromoCouponCodeButton');
    await phone.sees(wentWrong);
    await tapBesideSheet(phone);
    await removeCode(phone, 'Promo');
    await costs(phone, '15,000');

    phone.backend.steer({ path: '/1.0/productorder', loseAnswer: true });
    await phone.waitForButtons();
    await phone.press('checkoutNextBtnId');
    await phone.sees(wentWrong);
    assert.equal(phone.backend.received('/1.0/productorder').length, 1);
  },
);

journey('leaving to change the plan takes the promo code off the cart', async phone => {
  const person = await openCheckout(phone, DELIVERY);
  await enterCode(phone, 'Promo', 'GIFT');
  await phone.sees('You will get:');
  await phone.press('csChangePlanAndNumberButton');
  await arrivesAt(phone, 'MSISDN_PLAN_SELECTION');
  await phone.until(() => person.cart?.couponCode === '');
});

for (const [what, number, text, route] of [
  ['a slot gone by leads to the slots', '7701000506', 'time slot is not valid', 'SUGGESTED_DELIVERY'],
  [
    'a shut account leads to another number',
    '7701000508',
    'purchased by someone else',
    'MSISDN_PLAN_SELECTION',
  ],
  ['a paid order is not ordered again', '7701000510', 'already proceesed', 'CHECKOUT_SUMMARY'],
]) {
  journey(what, async phone => {
    await openCheckout(phone, number);
    await agree(phone);
    await phone.sees(text);
    await tapBesideSheet(phone);
    await arrivesAt(phone, route);
    assert.equal(phone.backend.received('/1.0/productorder').length, 0);
  });
}

journey(
  'after a cancelled order that was paid, the codes are locked and nothing is paid again',
  async phone => {
    const number = '7701000511';
    await openCheckout(phone, number);
    assert.ok(await phone.find('csAddPromoIconId').isDisabled());
    await agree(phone);
    await arrivesAt(phone, 'REGISTRATION_COMPLETED_ACKNOWLEDGEMENT');
    const { orders, payments } = phone.backend.book.of(number);
    assert.deepEqual([orders.map(({ state }) => state), payments.length], [['PAID'], 1]);
  },
);

journey('a Kivo number is paid for only once its owner is confirmed', async phone => {
  const person = await openCheckout(phone, '7701000512');
  phone.backend.steer({ path: '/kyc/details', delay: 1500 });
  await agree(phone);
  await phone.sees('Hold tight!');
  const { amount, productOrderRequestPayload } = await arrivesAt(phone, 'PAYMENT_OPTIONS');
  assert.deepEqual(
    [amount, productOrderRequestPayload.orderType, productOrderRequestPayload.email],
    [15_000, 'KIVO_MNP', person.emailId],
  );
});

journey('credit is added to the order, and a failed save changes nothing', async phone => {
  await openCheckout(phone, FULLEST);
  await insideApp(phone, ({ navigation, store }) => {
    const summary = store.getState().checkoutSummaryReducer.response;
    navigation.navigate('ADDITIONAL_CREDIT', {
      summary,
      amount: summary.cartDTO.finalPayable,
      topup: 10_000,
    });
  });
  await phone.press('additionalCreditInputId');
  await phone.type('additionalCreditInputId', '999');
  await phone.sees('Minimum top-up amount is 1,000 IQD');
  await phone.press('creditTile25000');
  phone.backend.steer({ path: '/cart/items', status: 500 });
  await phone.press('additionalCreditCheckoutBtnId');
  await phone.sees(wentWrong);
  assert.equal(
    await insideApp(phone, ({ store }) => store.getState().additionalCreditReducer.additionalCreditResponse),
    null,
  );

  await tapBesideSheet(phone);
  await phone.waitForButtons();
  await phone.sees('358,000 IQD');
  await phone.press('additionalCreditCheckoutBtnId');
  await costs(phone, '358,000');
});

journey('the code outlasts a slot gone by, and a change to pickup, whose amount is ordered', async phone => {
  const person = await openCheckout(phone, FULLEST);
  await enterCode(phone, 'Promo', 'SAVE20');
  await costs(phone, '338,000');
  person.delivery!.deliveryAllowed = false;
  await agree(phone);
  await phone.press('availableSlotsBtnId');
  await phone.page.getByTestId('selectDateId').nth(2).click();
  await phone.page.getByTestId('selectTimeId').first().click();
  await phone.press('confirmTimeSlotButtonId');
  await phone.find('checkoutTimeTextId').getByText('9:00 am-11:00 am').waitFor();
  await costs(phone, '338,000');

  await phone.press('changeDeliveryMethod');
  await phone.press('storePickupBtnId');
  for (const [list, name] of [
    ['city', 'Baghdad'],
    ['district', 'Karrada'],
  ]) {
    await phone.press(`${list}DropDownListId`);
    await phone.page.getByRole('radio', { name, exact: true }).click();
  }
  await phone.press('dropdownarrowBtnId0');
  await phone.press('selectStoreBtnId');
  await phone.find('checkoutStoreNameTxtMsg').getByText('Tazu Karrada').waitFor();
  await costs(phone, '328,000');
  await agree(phone);
  assert.equal((await arrivesAt(phone, 'PAYMENT_OPTIONS')).amount, 328_000);
});
