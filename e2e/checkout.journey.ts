import assert from 'node:assert/strict';
import { journey, type Phone, rightToLeft, type Start } from './harness';
import { openScreen } from './openScreen';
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
  // The whole box looks like a field, not only its "+".
  await phone.press(`checkoutUse${row}TextId`);
  await phone.type('csPromocodeInputId', code);
  await phone.press('csVoucherSubmitBtnId');
};

const removeCode = async (phone: Phone, row: 'Promo' | 'Referral') => {
  await phone.press(`csRemove${row}IconId`);
  await phone.press('rmvPromoCouponCodeButton');
};

const asksToPay = (phone: Phone, amount: string) =>
  phone
    .find('poTotalAmountTxtId')
    .filter({ hasText: new RegExp(`^${amount} `) })
    .waitFor();

/** Begins to pay, which saves the order once more as it was handed over. Gives the first and the last body. */
const orderBodiesAtPayment = async (phone: Phone) => {
  const bodies = () =>
    phone.backend
      .received('/1.0/productorder')
      .flatMap(({ body }) => (body.includes('orderItems') ? [JSON.parse(body)] : []));
  await phone.press('poPayWithKivoContainerId');
  const before = bodies().length;
  await phone.press('poPayPlaceOrderBtnId');
  await phone.until(() => bodies().length > before);
  return [bodies()[0], bodies().at(-1)];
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

    await asksToPay(phone, '15,000');
    const [order] = ordersOf(phone, number);
    assert.deepEqual([order.amount, order.details.orderSubType], [15_000, orderSubType]);
    assert.equal(await stored(phone, 'orderId'), String(order.id));

    await phone.back();
    await phone.shows('checkoutTotalAmtTextId');
    await phone.leaveAlone();
    // The order was read on opening and on coming back, and sent once.
    assert.deepEqual(
      [phone.backend.received(SUMMARY).length, phone.backend.received('/1.0/productorder').length],
      [2, 1],
    );

    await phone.waitForButtons();
    await phone.press('checkoutNextBtnId');
    const [first, handedOver] = await orderBodiesAtPayment(phone);
    assert.deepEqual(handedOver.orderItems, first.orderItems);
  });
}

for (const [language, start] of [['English'], ['Arabic', rightToLeft]] as const) {
  journey(`each code is applied and removed, and only one at a time, in ${language}`, async phone => {
    const person = await openCheckout(phone, DELIVERY, start);
    await enterCode(phone, 'Referral', 'SAVE20');
    await phone.shows('csVoucherErrorTxtId');
    await phone.type('csPromocodeInputId', '\u2067TAZU 0001\u2069');
    await phone.hides('csVoucherErrorTxtId');
    await phone.find('csPromocodeInputId').press('Enter');
    await phone.shows('csRemoveReferralIconId');
    assert.ok(await phone.find('csAddPromoIconId').isDisabled());
    await removeCode(phone, 'Referral');

    await enterCode(phone, 'Promo', 'SAVE٢٠\u00a0');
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
  phone.backend.steer({ path: '/coupon/validate', status: 500 });
  await enterCode(phone, 'Promo', 'SAVE20');
  await phone.find('csVoucherErrorTxtId').getByText(wentWrong).waitFor();

  phone.backend.steer({ path: SUMMARY, status: 500 });
  await phone.find('csPromocodeInputId').press('Enter');
  await phone.hides('csPromocodeInputId');
  await phone.sees(wentWrong);
  await phone.hides('checkoutTotalAmtTextId');

  const release = phone.backend.hold({ path: SUMMARY });
  await tapBesideSheet(phone);
  await agree(phone);
  release();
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
  await phone.shows('changePlanBtnId');
  await phone.until(() => person.cart?.couponCode === '');
});

for (const [what, number, text, landmark] of [
  ['a slot gone by leads to the slots', '7701000506', 'time slot is not valid', 'confirmTimeSlotButtonId'],
  ['a shut account leads to another number', '7701000508', 'purchased by someone else', 'changePlanBtnId'],
]) {
  journey(what, async phone => {
    await openCheckout(phone, number);
    await agree(phone);
    await phone.sees(text);
    await tapBesideSheet(phone);
    await phone.shows(landmark);
    assert.equal(phone.backend.received('/1.0/productorder').length, 0);
  });
}

journey('an order that was paid on another phone is not ordered again, but shown', async phone => {
  const person = await openCheckout(phone, DELIVERY);
  await agree(phone);
  await asksToPay(phone, '15,000');
  await phone.back();
  await phone.shows('checkoutTotalAmtTextId');
  await phone.settle();
  const { book } = phone.backend;
  book.pay(book.lastOrder(person, 'NEW_CONNECTION')!, { method: 'CARD' });
  await phone.waitForButtons();
  await phone.press('checkoutNextBtnId');
  await phone.sees('already proceesed');
  await tapBesideSheet(phone);
  await phone.shows('ripSubTextId');
  assert.equal(book.of(DELIVERY).orders.length, 1);
});

journey(
  'after a cancelled order that was paid, the codes are locked and nothing is paid again',
  async phone => {
    const number = '7701000511';
    await openCheckout(phone, number);
    assert.ok(await phone.find('csAddPromoIconId').isDisabled());
    await agree(phone);
    await phone.shows('ripSubTextId');
    const { orders, payments } = phone.backend.book.of(number);
    assert.deepEqual([orders.map(({ state }) => state), payments.length], [['PAID'], 1]);
  },
);

journey('the words beside the circle agree to the terms, and their link only opens them', async phone => {
  await openCheckout(phone, DELIVERY);
  const circle = phone.find('checkoutSummaryCircleID');
  await phone.press('checkoutSummaryTerm2TextID');
  await phone.sees('Terms & Conditions');
  await phone.back();
  assert.equal(await circle.isChecked(), false);
  await phone.press('checkoutSummaryTerm1TextID');
  assert.equal(await circle.isChecked(), true);
  await circle.click();
  assert.equal(await circle.isChecked(), false);
});

journey('a Kivo number is paid for only once its owner is confirmed', async phone => {
  const person = await openCheckout(phone, '7701000512');
  const release = phone.backend.hold({ path: '/kyc/details' });
  await agree(phone);
  await phone.sees('Hold tight!');
  release();
  await asksToPay(phone, '15,000');
  const [, { orderType, email }] = await orderBodiesAtPayment(phone);
  assert.deepEqual([orderType, email], ['KIVO_MNP', person.emailId]);
});

journey('credit is added to the order, and a failed save changes nothing', async phone => {
  await openCheckout(phone, FULLEST);
  const [answer] = await Promise.all([
    phone.page.waitForResponse(sent => sent.url().includes(SUMMARY) && sent.status() === 200),
    phone.restart(),
  ]);
  const summary = await answer.json();
  const openCredit = async () => {
    await costs(phone, '343,000');
    await openScreen(phone, 'ADDITIONAL_CREDIT', { summary, amount: 343_000, topup: 10_000 });
  };
  await openCredit();
  await phone.press('additionalCreditInputId');
  await phone.type('additionalCreditInputId', '٩٩٩');
  await phone.sees('Minimum top-up amount is 1,000 IQD');
  await phone.press('creditTile25000');
  phone.backend.steer({ path: '/cart/items', status: 500 });
  await phone.press('additionalCreditCheckoutBtnId');
  await phone.sees(wentWrong);
  await tapBesideSheet(phone);
  await phone.page.getByRole('button', { name: 'Back', exact: true }).click();

  await openCredit();
  assert.equal(await phone.find('additionalCreditInputId').inputValue(), '10,000');
  await phone.press('creditTile25000');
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
  await asksToPay(phone, '328,000');
});
