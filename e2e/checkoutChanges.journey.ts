// Something changes between the checkout and the payment: what is ordered is what the newcomer saw.
import assert from 'node:assert/strict';
import { cartLine, priced } from '../local-backend/carts';
import { withDelivery } from '../local-backend/deliveries';
import { lineOrderOf } from '../local-backend/newcomers';
import type { Difference, Person } from '../local-backend/person';
import { lastCheck } from '../local-backend/services/checkout';
import type { State } from '../local-backend/state';
import { offerEsims } from './esims';
import { journey, type Phone, rightToLeft } from './harness';
import { pickNumber, shownNumber } from './joining';
import { agreeToOrder, bookCourier, costs, fillAddress, pick } from './ordering';
import { addVoucher, payElsewhere, payOrderByCard, PLACE } from './paying';
import { dismissAlert } from './settings';
import { closeResult, tapBesideSheet } from './sheets';
import { openAsNewcomer } from './signedIn';

const SUMMARY = '/checkout/loaddetails';
const LOST = /purchased by someone else|شخصاً آخر اشترى/;

const payCash = async (phone: Phone) => {
  await phone.press('poPayWithCODContainerId');
  await phone.press(PLACE);
};

const lineOf = ({ cart }: Person, type: string) =>
  cart!.items.find(({ productType }) => productType === type)!;

/** What the book says of the newcomer's orders, and whose number and SIM they are for. */
const ordered = ({ backend }: Phone, { user }: Person) =>
  backend.book.of(user).orders.map(({ state, amount, details }) => {
    const valueOf = (name: string) =>
      details.orderItems?.find((item: any) => item.productName === name)?.productValue;
    return { state, amount, number: valueOf('MSISDN'), sim: valueOf('SIM') };
  });

const normalSim = cartLine('SIM', '901', 0, { eSIM: 'false' });

for (const [where, isAtPayment, start] of [
  ['at the checkout, in Arabic', false, rightToLeft],
  ['on the payment page', true, {}],
] as const) {
  journey(`a number that is lost ${where} gives way to another, and the rest stays`, async phone => {
    const person = await openAsNewcomer(
      phone,
      { stage: 'CHECKOUT', hasOrder: true, plan: '1', lines: [normalSim] },
      start,
      lastCheck.of({ isNumberLost: !isAtPayment }),
    );
    const lost = person.phoneNo;
    const { deliverOn } = person.delivery!;
    await agreeToOrder(phone);
    if (isAtPayment) {
      await phone.shows(PLACE);
      person.phoneNo = '';
      await payCash(phone);
    }
    await closeResult(phone, LOST);

    await phone.shows('changePlanBtnId');
    await phone.until(async () => ![`0${lost}`, ''].includes(await shownNumber(phone)));
    const number = (await shownNumber(phone)).slice(1);
    await phone.settle();
    await phone.press('byopNextId');
    await costs(phone, '10,000');
    await agreeToOrder(phone);
    await payCash(phone);
    await phone.shows('docTxtMsg');

    assert.deepEqual(ordered(phone, person), [{ state: 'PAID', amount: 10_000, number, sim: 'SIM' }]);
    assert.deepEqual(
      [person.phoneNo, lineOf(person, 'MSISDN').productDetail!.msisdnNumber, person.delivery!.deliverOn],
      [number, number, deliverOn],
    );
  });
}

const payByVoucher = async (phone: Phone) => {
  await phone.press('poPayWithVoucherContId');
  await addVoucher(phone, '1000000000000003');
  await phone.press('VoucherViewOnPayWithVoucherID');
};

for (const [when, isBegun, restarts] of [
  ['and it pays for another one', false, false],
  ['after a first one', true, false],
  ['after a first one, with restarts', true, true],
] as const)
  journey(`no voucher is taken for a number that is lost, ${when}`, async phone => {
    const person = await openAsNewcomer(
      phone,
      { stage: 'CHECKOUT', journeyType: 'QELO_SIM', plan: '1', hasOrder: isBegun },
      {},
      (newcomer, state) =>
        isBegun && state.book.pay(lineOrderOf(state, newcomer)!, { method: 'VOUCHER', amount: 5000 }),
    );
    const lost = person.phoneNo;
    const before = phone.backend.book.of(person.user).payments.length;
    if (!isBegun) await agreeToOrder(phone);
    await phone.shows(PLACE);
    person.phoneNo = '';
    await payByVoucher(phone);
    await closeResult(phone, LOST);
    assert.equal(phone.backend.book.of(person.user).payments.length, before);

    await phone.until(async () => ![`0${lost}`, ''].includes(await shownNumber(phone)));
    const number = (await shownNumber(phone)).slice(1);
    await phone.settle();
    await phone.press('byopNextId');
    await phone.shows('checkoutTotalAmtTextId');
    await phone.settle();
    // The order is still the one for the lost number.
    if (restarts) await phone.restart();
    await agreeToOrder(phone);
    await phone.shows(PLACE);
    if (restarts) await phone.restart();
    await payByVoucher(phone);
    await phone.shows('VoucherPaymentStatusTitleID');
    const [check] = phone.backend.received('/my-plan/voucher').slice(-2);
    assert.equal(JSON.parse(check!.body).targetMsisdn, number);
    await tapBesideSheet(phone);
    await phone.until(() => person.journey.currentStage === 'ACTIVATION_IN_PROGRESS');
    assert.deepEqual(
      ordered(phone, person).map(order => [order.state, order.amount, order.number]),
      [['PAID', 10_000, number]],
    );
    assert.equal(person.phoneNo, number);
  });

journey('no voucher is taken for a line that is paid for on another phone', async phone => {
  const person = await openAsNewcomer(phone, { stage: 'CHECKOUT', journeyType: 'QELO_SIM', plan: '1' });
  await agreeToOrder(phone);
  await phone.shows(PLACE);
  payElsewhere(phone, person);
  await payByVoucher(phone);
  await phone.press('paymentSuccessNextBtnId');
  await phone.until(() => person.journey.currentStage === 'ACTIVATION_IN_PROGRESS');
  assert.equal(phone.backend.book.of(person.user).balance, 0);
});

journey('whose number was sold before his payment arrived takes another one for it', async phone => {
  const sold = { phoneNo: '' };
  const person = await openAsNewcomer(phone, { stage: 'CONFIRM_PAYMENT', plan: '1' }, {}, sold);
  await phone.until(() => shownNumber(phone));
  const number = (await shownNumber(phone)).slice(1);
  await phone.press('byopNextId');
  await agreeToOrder(phone);
  await phone.press('paymentSuccessNextBtnId');
  await phone.sees('Thank you for your order!');
  assert.equal(person.phoneNo, number);
  assert.equal(phone.backend.book.of(person.user).payments.length, 1);
});

/** Starts the app again of somebody who has paid by card and then cancelled his order. */
const openCancelled = (phone: Phone, ...differences: Difference[]) =>
  openAsNewcomer(
    phone,
    { stage: 'PAYMENT_ACKNOWLEDGE', plan: '1', lines: [normalSim] },
    { stored: offerEsims(phone) },
    withDelivery({ status: 'CANCELLED', userCancelled: true }),
    (person, { book }) => void (book.lastOrder(person, 'NEW_CONNECTION')!.state = 'CANCELLED'),
    ...differences,
  );

/** The last look before an order is saved may not know yet that the former one was cancelled. */
const keepCancellationFromLastLook = ({ backend }: Phone) =>
  backend.steer({
    path: '/checkout/stage',
    body: {
      currentStage: 'CHECKOUT',
      deliveryDetailsDTO: { storeId: 1, deliveryAllowed: true },
      orderDetailsDTO: { state: 'PENDING' },
    },
  });

journey('whoever has lost the number of a cancelled order pays nothing for a free one', async phone => {
  const person = await openCancelled(phone, { phoneNo: '' });
  await phone.until(() => shownNumber(phone));
  const number = (await shownNumber(phone)).slice(1);
  await phone.press('byopNextId');
  await phone.press('chooseYourSimTypeNextButtonTestId');
  await bookCourier(phone, 'Baghdad');
  await costs(phone, '10,000');
  keepCancellationFromLastLook(phone);
  await agreeToOrder(phone);
  await phone.sees('Thank you for your order!');
  assert.deepEqual(
    ordered(phone, person).map(order => [order.state, order.amount, order.number]),
    [['PAID', 10_000, number]],
  );
});

journey(
  'a number that costs more than the cancelled order is a new order, also after a restart',
  async phone => {
    // Vouchers that have begun to pay an order must pay the rest of it, but not of a new one.
    const paidByVoucher: Difference = (_, { book }) => void (book.payments.at(-1)!.method = 'VOUCHER');
    const person = await openCancelled(phone, { phoneNo: '' }, paidByVoucher);
    await pickNumber(phone);
    await phone.press('byopNextId');
    await phone.press('chooseYourSimTypeNextButtonTestId');
    await bookCourier(phone, 'Baghdad');
    await costs(phone, '260,000');
    await phone.restart();
    await agreeToOrder(phone);
    await phone.find('poTotalAmountTxtId').getByText('260,000').waitFor();
    await phone.restart();
    // Nobody has to keep what he finds too dear.
    await phone.shows('csChangePlanAndNumberButton');
    await agreeToOrder(phone);
    await payOrderByCard(phone);
    await phone.shows('docTxtMsg');
    assert.deepEqual(
      ordered(phone, person).map(({ state, amount }) => [state, amount]),
      [
        ['CANCELLED', 10_000],
        ['PAID', 260_000],
      ],
    );
  },
);

for (const [where, isAtPayment, states] of [
  ['at the checkout', false, ['PAID']],
  // By then there is a new order.
  ['on the payment page, and pays for it', true, ['CANCELLED', 'PAID']],
] as const)
  journey(`whoever finds an eSIM too dear for his cancelled order takes a SIM ${where}`, async phone => {
    const person = await openCancelled(phone);
    await phone.press('radioButtonOptionESimTestId');
    await phone.press('chooseYourSimTypeNextButtonTestId');
    await bookCourier(phone, 'Baghdad');
    await costs(phone, '20,000');
    if (isAtPayment) {
      keepCancellationFromLastLook(phone);
      await agreeToOrder(phone);
      assert.match((await phone.find('poTotalAmountTxtId').textContent())!, /^20,000/);
      await phone.back();
    }
    await phone.press('changeDeliveryMethod');
    await phone.press('radioButtonOptionSimTestId');
    await phone.press('chooseYourSimTypeNextButtonTestId');
    await phone.press('storePickupBtnId');
    await pick(phone, 'city', 'Baghdad');
    await pick(phone, 'district', 'Karrada');
    await phone.press('dropdownarrowBtnId0');
    await phone.press('selectStoreBtnId');
    await costs(phone, '10,000');
    if (!isAtPayment) await agreeToOrder(phone);
    else {
      // It is no longer the cancelled order, whose number and plan stay.
      await phone.shows('csChangePlanAndNumberButton');
      await phone.settle();
      await phone.press('checkoutNextBtnId');
      await payOrderByCard(phone);
    }
    await phone.sees('Thank you for your order!');
    assert.deepEqual(
      ordered(phone, person).map(({ state }) => state),
      states,
    );
  });

journey('what is paid beyond an order that has become cheaper goes to the balance', async phone => {
  const partlyPaid = (person: Person, { book }: State) =>
    book.pay(book.lastOrder(person, 'NEW_CONNECTION')!, { method: 'WALLET', amount: 13_000 });
  const { user } = await openAsNewcomer(phone, { stage: 'CHECKOUT', hasOrder: true }, {}, partlyPaid);
  await phone.press('csAddPromoIconId');
  await phone.type('csPromocodeInputId', 'SAVE20');
  await phone.press('csVoucherSubmitBtnId');
  await costs(phone, '12,000');
  await agreeToOrder(phone);
  await phone.sees('Thank you for your order!');
  const { balance, orders } = phone.backend.book.of(user);
  assert.deepEqual([balance, orders[0].state], [1000, 'PAID']);
});

journey(
  'a number that was reserved is kept, though the app was closed before its cart was saved',
  async phone => {
    const person = await openAsNewcomer(phone, { stage: 'CHECKOUT', plan: '1', lines: [normalSim] });
    await phone.press('csChangePlanAndNumberButton');
    const chosen = await pickNumber(phone);
    phone.backend.steer({ path: '/cart/items', method: 'POST', status: 500 });
    await phone.press('byopNextId');
    await phone.sees('Something went wrong');

    await phone.restart();
    await phone.until(async () => (await shownNumber(phone)) === chosen);
    await phone.settle();
    await phone.press('byopNextId');
    await agreeToOrder(phone);
    await payCash(phone);
    await phone.shows('docTxtMsg');
    assert.deepEqual([ordered(phone, person)[0].number, `0${person.phoneNo}`], [chosen.slice(1), chosen]);
  },
);

journey('an order that was only about to be paid can still be changed after a restart', async phone => {
  const person = await openAsNewcomer(phone, { stage: 'CHECKOUT', plan: '1', lines: [normalSim] });
  await agreeToOrder(phone);
  await phone.shows(PLACE);
  await phone.restart();
  await phone.shows('changeDeliveryMethod');
  await phone.press('csChangePlanAndNumberButton');
  const number = (await pickNumber(phone)).slice(1);
  await phone.press('byopNextId');
  await agreeToOrder(phone);
  await payCash(phone);
  await phone.shows('docTxtMsg');
  assert.deepEqual(
    ordered(phone, person).map(order => [order.state, order.number]),
    [['PAID', number]],
  );
});

for (const [what, failure, leave] of [
  ['the other way', { path: '/onboarding/stage/', always: true }, (phone: Phone) => phone.restart()],
  ['its SIM', { path: '/cart/items' }, (phone: Phone) => phone.back()],
] as const) {
  journey(`an eSIM that comes home keeps its price when ${what} cannot be saved`, async phone => {
    const eSim = cartLine('SIM', '902', 10_000, { eSIM: 'true' });
    const person = await openAsNewcomer(
      phone,
      { stage: 'CHECKOUT', plan: '1', lines: [eSim] },
      { stored: offerEsims(phone) },
    );
    await costs(phone, '20,000');
    await phone.press('changeDeliveryMethod');
    await phone.press('chooseYourSimTypeNextButtonTestId');
    await phone.settle();
    phone.backend.steer({ ...failure, method: 'POST', status: 500 });
    await phone.press('storePickupBtnId');
    await dismissAlert(phone);
    assert.deepEqual(
      [person.journey.deliveryType, lineOf(person, 'SIM').productId],
      ['HOME_DELIVERY', '902'],
    );

    await leave(phone);
    await costs(phone, '20,000');
    await agreeToOrder(phone);
    await payCash(phone);
    await phone.shows('docTxtMsg');
    const [{ amount, sim }] = ordered(phone, person);
    assert.deepEqual([amount, sim], [20_000, 'eSIM']);
  });
}

journey('whoever looks at an eSIM and goes back to the checkout pays for his normal SIM', async phone => {
  const person = await openAsNewcomer(
    phone,
    { stage: 'CHECKOUT', plan: '1', lines: [normalSim] },
    { stored: offerEsims(phone) },
  );
  const chooseEsim = async () => {
    await phone.press('changeDeliveryMethod');
    await phone.press('radioButtonOptionESimTestId');
    await phone.press('chooseYourSimTypeNextButtonTestId');
    await phone.hides('chooseYourSimTypeNextButtonTestId');
  };
  await chooseEsim();
  await phone.back();
  await phone.hides('homeDeliveryBtnId');
  assert.equal(lineOf(person, 'SIM').productId, '901');

  await chooseEsim();
  await phone.press('storePickupBtnId');
  await phone.shows('selectStoreLocTxtMsg');
  await phone.back();
  await phone.press('chooseYourSimTypeNextButtonTestId');
  await phone.hides('chooseYourSimTypeNextButtonTestId');
  await phone.page.getByRole('button', { name: 'Back', exact: true }).click();
  await phone.hides('homeDeliveryBtnId');
  await agreeToOrder(phone);
  await payCash(phone);
  await phone.shows('docTxtMsg');
  const [{ amount, sim }] = ordered(phone, person);
  assert.deepEqual([amount, sim, person.journey.deliveryType], [10_000, 'SIM', 'HOME_DELIVERY']);
});

journey('an eSIM that comes home keeps its price when a restart cuts a pickup short', async phone => {
  const eSim = cartLine('SIM', '902', 10_000, { eSIM: 'true' });
  const person = await openAsNewcomer(
    phone,
    { stage: 'CHECKOUT', plan: '1', lines: [eSim] },
    { stored: offerEsims(phone) },
  );
  await phone.press('csChangeLocationBtnId');
  await fillAddress(phone);
  phone.backend.steer({ path: '/delivery/request', status: 403 });
  await phone.press('deliveryDetailsConfirmId');
  await phone.press('addressErrorSecondBtnId');
  await phone.shows('selectStoreLocTxtMsg');
  assert.equal(lineOf(person, 'SIM').finalPrice, 0);

  await phone.restart();
  await phone.press('chooseYourSimTypeNextButtonTestId');
  await phone.hides('chooseYourSimTypeNextButtonTestId');
  await phone.page.getByRole('button', { name: 'Back', exact: true }).click();
  await phone.press('byopNextId');
  await costs(phone, '20,000');
  await agreeToOrder(phone);
  await payCash(phone);
  await phone.shows('docTxtMsg');
  const [{ amount, sim }] = ordered(phone, person);
  assert.deepEqual([amount, sim, person.journey.deliveryType], [20_000, 'eSIM', 'HOME_DELIVERY']);
});

journey('a slot whose booking was never answered is the one that the checkout shows', async phone => {
  const person = await openAsNewcomer(phone, { stage: 'CHECKOUT', lines: [normalSim] });
  const time = phone.find('checkoutTimeTextId');
  await time.getByText('11:00 am-1:00 pm').waitFor();
  await phone.settle();
  assert.equal(phone.backend.received(SUMMARY).length, 1);

  await phone.press('csRescheduleBtnId');
  await phone.page.getByTestId('selectDateId').nth(2).click();
  await phone.page.getByTestId('selectTimeId').nth(2).click();
  phone.backend.steer({ path: '/delivery/reserve', loseAnswer: true });
  await phone.press('confirmTimeSlotButtonId');
  await closeResult(phone, 'Something went wrong');
  const release = phone.backend.hold({ path: SUMMARY });
  await phone.back();
  await phone.hides('confirmTimeSlotButtonId');
  await phone.press('checkoutSummaryCircleID');
  await phone.press('checkoutNextBtnId');
  release();
  await time.getByText('1:00 pm-3:00 pm').waitFor();
  assert.deepEqual(person.delivery!.deliverOn.slot, { start: '10:00:00', end: '12:00:00' });
  assert.equal(phone.backend.received('/checkout/stage').length, 0);
});

journey('the slots come from the store of the new address, also once the plan was changed', async phone => {
  await openAsNewcomer(phone, { stage: 'CHECKOUT', plan: '1' });
  await phone.press('csChangeLocationBtnId');
  await fillAddress(phone);
  phone.backend.steer({ path: '/delivery/request', body: { storeId: 1104 } });
  await phone.press('deliveryDetailsConfirmId');
  await phone.press('csChangePlanAndNumberButton');
  await phone.settle();
  await phone.press('byopNextId');
  await phone.press('csRescheduleBtnId');
  await phone.shows('confirmTimeSlotButtonId');
  assert.match(phone.backend.received('/delivery/slots')[0].path, /storeId=1104$/);
});

journey('a price that has changed is shown after the refusal, and ordered', async phone => {
  phone.allow(/refused POST .*the cart costs 12000, not 10000/);
  const person = await openAsNewcomer(phone, { stage: 'CHECKOUT', plan: '1', lines: [normalSim] });
  await costs(phone, '10,000');
  await phone.settle();
  const dearer = person.cart!.items.map(item =>
    item.productType === 'PLAN' ? { ...item, priceMrp: 12_000, finalPrice: 12_000 } : item,
  );
  person.cart = priced({ ...person.cart!, items: dearer });
  await agreeToOrder(phone);
  await closeResult(phone, 'Something went wrong');

  await costs(phone, '12,000');
  await phone.waitForButtons();
  await phone.press('checkoutNextBtnId');
  await payCash(phone);
  await phone.shows('docTxtMsg');
  assert.deepEqual(
    ordered(phone, person).map(({ state, amount }) => [state, amount]),
    [['PAID', 12_000]],
  );
});
