import assert from 'node:assert/strict';
import { lineOrderOf, type Progress } from '../local-backend/newcomers';
import type { Difference } from '../local-backend/person';
import { holdBeforeCamera } from './camera';
import { journey, type Phone, rightToLeft, type Start } from './harness';
import { agreeToOrder } from './ordering';
import {
  addVoucher,
  answerBank,
  answerWallet,
  CARDS,
  checkVoucher,
  decide,
  outsidePage,
  payUnconfirmed,
  PLACE,
  REPORT,
  typeCard,
} from './paying';
import { dismissAlert } from './settings';
import { tapBesideSheet } from './sheets';
import { openAs, openAsNewcomer } from './signedIn';

const [CARD, WALLET, CASH] = ['Card', 'Kivo', 'COD'].map(name => `poPayWith${name}ContainerId`);
const VOUCHER = 'poPayWithVoucherContId';
const declined = 'Your bank has declined';

type Way = { start?: Start; journeyType?: Progress['journeyType']; differs?: Difference };

async function reachPayment(phone: Phone, { start, journeyType, differs = {} }: Way = {}) {
  const person = await openAsNewcomer(phone, { stage: 'CHECKOUT', journeyType }, start, differs);
  await agreeToOrder(phone);
  await phone.shows(PLACE);
  const book = () => phone.backend.book.of(person.user);
  return {
    person,
    book,
    payments: () => book().payments.map(({ method, amount }) => [method, amount]),
    reaches: (stage: string) => phone.until(() => person.journey.currentStage === stage),
  };
}

const payByCard = async (phone: Phone, number = CARDS.visa) => {
  await phone.press(CARD);
  await typeCard(phone, number);
  await phone.press(PLACE);
};

const placeAgain = async (phone: Phone) => {
  await phone.waitForButtons();
  await phone.press(PLACE);
};

const seesFailure = async (phone: Phone, text: string) => {
  await phone.sees(text);
  await phone.press('paymentFailureBackBtnId');
  await phone.hides('paymentFailureBackBtnId');
};

/** What the user has paid himself is a success, whenever it is found. */
const endsAsPaid = async (phone: Phone) => {
  await phone.sees('Payment Successful');
  await phone.press('paymentSuccessNextBtnId');
};

const reports = (phone: Phone) =>
  phone.backend.received(REPORT).filter(({ body }) => body.includes('PAYMENT_FAILED')).length;

for (const os of ['android', 'ios'] as const) {
  journey(`a new line is paid by card, after a wrong code and a closed page: ${os}`, async phone => {
    const { payments, reaches } = await reachPayment(phone, { start: { os } });
    await payByCard(phone);
    await answerBank(phone, '1');
    await seesFailure(phone, declined);

    await placeAgain(phone);
    await outsidePage(phone).getByRole('textbox').waitFor();
    await (os === 'ios' ? phone.press('securePageCloseId') : phone.back());
    await phone.until(() => reports(phone) === (os === 'ios' ? 2 : 1));
    assert.deepEqual(payments(), []);

    await phone.press('cdSaveCardDetailsId');
    await placeAgain(phone);
    await answerBank(phone);
    await phone.shows('paymentSuccessNextBtnId');
    assert.ok(await phone.find(PLACE).isDisabled());
    // Back from the message of his bank, he is not told again.
    await phone.comeBack();
    await phone.settle();
    await phone.press('paymentSuccessNextBtnId');
    await reaches('PAYMENT_ACKNOWLEDGE');
    const told = () =>
      phone.backend
        .received('/analytics/v1/batch')
        .map(({ body }) => body)
        .join();
    await phone.until(() => told().includes('Payment Confirmed'));
    assert.equal(told().match(/Credit card attempted","properties":{"status":"success/g)?.length, 1);
    assert.deepEqual(payments(), [['CARD', 15_000]]);
    assert.equal(phone.backend.received('/payment/tokenize').length, 1);
    const toldTheCode = phone.backend.received().filter(({ body }) => body.includes('"918"'));
    assert.ok(toldTheCode.every(({ path }) => path.startsWith('/outside/card-gateway')));
  });
}

journey(
  'a card payment that nobody can confirm is not called declined, and is not made again',
  async phone => {
    const { payments, reaches } = await reachPayment(phone);
    await payByCard(phone);
    await outsidePage(phone).getByRole('textbox').waitFor();
    phone.backend.steer({ path: '/payment/pay', loseAnswer: true });
    for (const path of [...Array(3).fill('/productorder/7'), '/user-session/stage'])
      phone.backend.steer({ path, status: 503 });
    await answerBank(phone);
    await phone.sees('We could not confirm your payment');
    await dismissAlert(phone);
    await placeAgain(phone);
    await endsAsPaid(phone);
    await reaches('PAYMENT_ACKNOWLEDGE');
    await phone.until(() =>
      phone.backend.received('/analytics/v1/batch').some(({ body }) => body.includes('Payment Confirmed')),
    );
    assert.equal(reports(phone), 0);
    assert.deepEqual(payments(), [['CARD', 15_000]]);
    assert.equal(phone.backend.received('/payment/pay').length, 1);
  },
);

journey('a bank that charges after the time-out finds its order and promo code in place', async phone => {
  const { person, payments, reaches } = await reachPayment(phone, {
    differs: ({ cart }) => Object.assign(cart!, { couponCode: 'SAVE20' }),
  });
  phone.backend.steer({ path: '/payment/pay', hangUp: true });
  await payByCard(phone);
  await answerBank(phone);
  await phone.sees('We could not confirm your payment');
  await dismissAlert(phone);
  await placeAgain(phone);
  await decide(phone, 'Wait');

  const { book } = phone.backend;
  book.pay(book.lastOrder(person, 'NEW_CONNECTION')!, { method: 'CARD' });
  await placeAgain(phone);
  await endsAsPaid(phone);
  await reaches('PAYMENT_ACKNOWLEDGE');
  assert.deepEqual(payments(), [['CARD', 15_000]]);
  assert.deepEqual([reports(phone), phone.backend.received('/promotion/cancel').length], [0, 0]);
});

journey('a wallet payment is confirmed although the service fails for five seconds', async phone => {
  const { payments, reaches } = await reachPayment(phone);
  const outage = { path: REPORT, status: 503, always: true };
  phone.backend.steer(outage);
  await phone.press(WALLET);
  await phone.press(PLACE);
  await answerWallet(phone);
  await phone.until(() => phone.backend.received(REPORT).length);
  await phone.leaveAlone(5000);
  outage.path = 'is over';
  await phone.press('paymentSuccessNextBtnId');
  await reaches('PAYMENT_ACKNOWLEDGE');
  assert.deepEqual(payments(), [['WALLET', 15_000]]);
});

journey('an unconfirmed wallet payment is not made again: by card, or after a restart', async phone => {
  const { payments, reaches } = await reachPayment(phone, { start: { hasClock: true } });
  const outage = await payUnconfirmed(phone);
  await payByCard(phone);
  await decide(phone, 'Wait');
  assert.equal(phone.backend.received('/create-session').length, 0);

  await phone.restart();
  await agreeToOrder(phone);
  await phone.press(CASH);
  await phone.settle();
  outage.path = 'is over';
  await phone.press(PLACE);
  await endsAsPaid(phone);
  await reaches('PAYMENT_ACKNOWLEDGE');
  assert.deepEqual(payments(), [['WALLET', 15_000]]);
});

journey(
  'whoever waits after an unconfirmed wallet payment finds his order paid at the next start',
  async phone => {
    const { payments } = await reachPayment(phone, { start: { hasClock: true } });
    const outage = await payUnconfirmed(phone);
    outage.path = 'is over';
    await phone.restart();
    await phone.sees('Thank you for your order!');
    assert.deepEqual(payments(), [['WALLET', 15_000]]);
  },
);

journey('whoever has looked into his wallet is told on his return that he has paid', async phone => {
  const { payments, reaches } = await reachPayment(phone, { start: { hasClock: true } });
  const outage = await payUnconfirmed(phone);
  outage.path = 'is over';
  await phone.comeBack();
  await endsAsPaid(phone);
  await reaches('PAYMENT_ACKNOWLEDGE');
  assert.deepEqual(payments(), [['WALLET', 15_000]]);
});

journey('vouchers are not taken for an order that the wallet has paid after all', async phone => {
  const { payments, reaches } = await reachPayment(phone, {
    journeyType: 'QELO_SIM',
    start: { hasClock: true },
  });
  const outage = await payUnconfirmed(phone);

  outage.path = 'is over';
  await phone.press(VOUCHER);
  await addVoucher(phone, '5000000000000001');
  await phone.press('VoucherViewOnPayWithVoucherID');
  await endsAsPaid(phone);
  await reaches('ACTIVATION_IN_PROGRESS');
  assert.deepEqual(payments(), [['WALLET', 15_000]]);
});

journey('no voucher is taken while nobody can tell whether the number is still there', async phone => {
  const { payments } = await reachPayment(phone, { journeyType: 'QELO_SIM' });
  await phone.press(VOUCHER);
  await addVoucher(phone, '5000000000000001');
  phone.backend.steer({ path: '/user-session/stage', status: 503 });
  await phone.press('VoucherViewOnPayWithVoucherID');
  await phone.sees('We could not process your payment through voucher');
  assert.deepEqual(payments(), []);
});

for (const [pins, left] of [
  [['5000000000000001'], '10,000 IQD'],
  [['5000000000000001', '5000000000000002'], '5,000 IQD'],
] as const)
  journey(`voucher ${pins.length} may have been taken: the checkout tells what is left`, async phone => {
    const { payments } = await reachPayment(phone, { journeyType: 'QELO_SIM' });
    await phone.press(VOUCHER);
    for (const pin of pins) await addVoucher(phone, pin);
    if (pins.length > 1) phone.backend.steer({ path: '/my-plan/voucher', delay: 1 });
    phone.backend.steer({ path: '/my-plan/voucher', loseAnswer: true });
    phone.backend.steer({ path: '/my-plan/voucher', status: 503 });
    await phone.press('VoucherViewOnPayWithVoucherID');
    await phone.sees('We could not confirm your payment');
    await dismissAlert(phone);
    await phone.hides(PLACE);
    await phone.settle();
    await phone.press('checkoutNextBtnId');
    await phone.shows(PLACE);
    assert.equal(await phone.find('poTotalAmountTxtId').textContent(), left);
    assert.ok(await phone.find(CARD).isDisabled());
    assert.equal(payments().length, pins.length);
  });

journey('a voucher in doubt beside one that pays for all: the line comes', async phone => {
  const { reaches } = await reachPayment(phone, { journeyType: 'QELO_SIM' });
  await phone.press(VOUCHER);
  for (const pin of ['5000000000000001', '2500000000000002']) await addVoucher(phone, pin);
  phone.backend.steer({ path: '/my-plan/voucher', loseAnswer: true });
  phone.backend.steer({ path: '/my-plan/voucher', status: 503 });
  await phone.press('VoucherViewOnPayWithVoucherID');
  await phone.sees('We could not confirm your payment');
  await dismissAlert(phone);
  await phone.sees('The following vouchers could not be used');
  await tapBesideSheet(phone);
  await reaches('ACTIVATION_IN_PROGRESS');
});

journey('the wallet refuses, then pays, although the network goes before the confirmation', async phone => {
  const { payments, reaches } = await reachPayment(phone);
  await phone.press(WALLET);
  await phone.press(PLACE);
  await answerWallet(phone, 'Not enough credit on balance');
  await seesFailure(phone, 'Insufficient balance. Top up via Movra.');

  await placeAgain(phone);
  const release = phone.backend.hold({ path: REPORT, hangUp: true });
  await answerWallet(phone);
  await phone.until(() => phone.backend.received(REPORT).length === 2);
  await phone.goOffline();
  release();
  await phone.leaveAlone(1500);
  assert.deepEqual(payments(), []);
  phone.backend.steer({ path: REPORT, loseAnswer: true });
  await phone.goOnline();
  await phone.press('paymentSuccessNextBtnId');
  await reaches('PAYMENT_ACKNOWLEDGE');
  assert.deepEqual(payments(), [['WALLET', 15_000]]);
});

journey('cash is promised to the courier, in Arabic', async phone => {
  const { payments, reaches } = await reachPayment(phone, { start: rightToLeft });
  assert.ok(await phone.find(PLACE).isDisabled());
  await phone.press(CASH);
  await phone.find(PLACE).dblclick();
  await reaches('PAYMENT_ACKNOWLEDGE');
  assert.deepEqual(payments(), [['CASH', 15_000]]);
});

journey('a cash order that fails says so, and one whose answer is lost goes on', async phone => {
  const { payments, reaches } = await reachPayment(phone);
  phone.backend.steer({ path: '/movra/start', status: 500 });
  await phone.press(CASH);
  await phone.press(PLACE);
  await seesFailure(phone, 'Something went wrong');
  phone.backend.steer({ path: '/movra/start', loseAnswer: true });
  await placeAgain(phone);
  await reaches('PAYMENT_ACKNOWLEDGE');
  assert.deepEqual(payments(), [['CASH', 15_000]]);
});

journey('a slot that has gone by leads to another one before anything is paid', async phone => {
  const { person, payments } = await reachPayment(phone);
  person.delivery!.deliveryAllowed = false;
  await phone.press(CASH);
  await phone.press(PLACE);
  await phone.press('availableSlotsBtnId');
  await phone.until(() => phone.backend.received('/delivery/slots').length);
  assert.deepEqual(payments(), []);
});

journey('a code that has expired at the payment is taken off the cart', async phone => {
  const { person, payments } = await reachPayment(phone, {
    differs: ({ cart }) => Object.assign(cart!, { couponCode: 'TOOLATE' }),
  });
  await payByCard(phone);
  await answerBank(phone);
  await phone.sees('Your promo code has expired');
  await phone.until(() => phone.backend.received('/promotion/cancel').length);
  await phone.press('rmvPromoCouponCodeButton');
  await phone.hides(PLACE);
  await phone.shows('csAddPromoIconId');
  assert.deepEqual([person.cart!.couponCode, payments()], ['', []]);
});

journey('vouchers pay in two parts, with a restart between', async phone => {
  const { book, payments, reaches } = await reachPayment(phone, { journeyType: 'QELO_SIM' });
  await phone.press(VOUCHER);
  await checkVoucher(phone, '6666000000000001');
  await phone.sees('This voucher code is already used');
  const answer = phone.backend.hold({ path: '/my-plan/voucher' });
  await checkVoucher(phone, '6666000000000002');
  await phone.hides('VoucherViewErrorMsgID');
  answer();
  await phone.sees('This voucher code is already used');
  await addVoucher(phone, '5000000000000001');
  await addVoucher(phone, '1000000000000001');
  await phone.page.getByRole('button', { name: 'delete 1000000000000001' }).press('Enter');
  await addVoucher(phone, '7777000000000001');
  await phone.press('VoucherViewOnPayWithVoucherID');
  await phone.sees('The following vouchers could not be used');
  assert.ok(await phone.find('VoucherViewOnPayWithVoucherID').isDisabled());
  await phone.press('VoucherViewOnCancelVoucherID');
  await phone.hides('VoucherViewCallScanID');
  await phone.back();
  await phone.sees('10,000 IQD');

  await phone.restart();
  await phone.sees('10,000 IQD');
  assert.ok(await phone.find(CARD).isDisabled());
  await phone.press(VOUCHER);
  await phone.page.getByTestId('VoucherInputBoxID').nth(2).fill('2500-0000-0000-0001');
  await phone.press('VoucherViewUseVoucherID');
  await phone.sees('We will add to your balance');
  await phone.press('VoucherViewOnPayWithVoucherID');
  await phone.sees('16,000 IQD added to your wallet');
  await tapBesideSheet(phone);
  await reaches('ACTIVATION_IN_PROGRESS');
  assert.deepEqual(payments(), [
    ['VOUCHER', 5000],
    ['VOUCHER', 25_000],
  ]);
  assert.deepEqual([book().balance, book().bonus], [15_000, 1250]);
});

journey(
  'a resumed payment whose code has expired goes by the checkout, and keeps what was paid',
  async phone => {
    const progress = {
      stage: 'CHECKOUT',
      journeyType: 'QELO_SIM',
      // Nobody can begin with vouchers for such a number, but whoever has it now pays the rest with them.
      category: 'BRONZE',
      hasOrder: true,
    } as const;
    const person = await openAsNewcomer(phone, progress, {}, (newcomer, state) => {
      newcomer.cart!.promoCode = 'TAZULATE';
      state.book.pay(lineOrderOf(state, newcomer)!, { method: 'VOUCHER', amount: 5000 });
    });
    await phone.press(VOUCHER);
    await addVoucher(phone, '5000000000000003');
    await phone.press('VoucherViewOnPayWithVoucherID');
    await phone.shows('VoucherPaymentStillDueID');
    await tapBesideSheet(phone);
    await phone.hides('VoucherPaymentStillDueID');
    await phone.press(VOUCHER);
    await addVoucher(phone, '1000000000000003');
    phone.backend.steer({
      path: '/my-plan/voucher',
      status: 400,
      body: { message: 'REFERRAL_CODE_NOT_VALID' },
    });
    await phone.press('VoucherViewOnPayWithVoucherID');
    await phone.sees('Your referral code has expired');
    await phone.press('rmvPromoCouponCodeButton');
    await phone.shows('csAddReferralIconId');
    assert.equal(person.cart!.promoCode, '');
    await agreeToOrder(phone);
    await phone.hides('checkoutNextBtnId');
    assert.equal(await phone.find('poTotalAmountTxtId').textContent(), '30,000 IQD');
    assert.ok(await phone.find(CARD).isDisabled());
  },
);

journey(
  'a bad voucher is scanned once, a good one joins the list, and Cancel redeems nothing',
  async phone => {
    const { payments } = await reachPayment(phone, { journeyType: 'QELO_SIM' });
    const asked = () => phone.backend.received('/my-plan/voucher').length;
    await holdBeforeCamera(phone, '6666000000000002');
    await phone.press(VOUCHER);
    await phone.press('VoucherViewScanID');
    await phone.sees('Please scan another one');
    await phone.leaveAlone(1500);
    assert.equal(asked(), 1);

    phone.backend.steer({ path: '/my-plan/voucher', hangUp: true });
    await holdBeforeCamera(phone, '1000000000000002');
    await phone.sees('Something went wrong. Please try again');
    await phone.press('voucherUseItId');
    await phone.sees('1000000000000002');
    await phone.press('VoucherViewScanID');
    await phone.sees('Voucher is already added');
    await phone.back();
    await phone.sees('1000000000000002');
    await phone.hides('SheetMoving');
    await phone.page.clock.install();
    await phone.page.clock.pauseAt(Date.now() + 10_000);
    await phone.press('VoucherViewOnPayWithVoucherID');
    await phone.press('VoucherViewOnCancelVoucherID');
    await phone.page.clock.resume();
    await phone.leaveAlone(1000);
    assert.deepEqual([asked(), payments()], [4, []]);
  },
);

journey("leaving the partner's voucher shop reads the catalogue anew", async phone => {
  await openAs(phone, '7701000601');
  await phone.page.getByText('Buy vouchers').click();
  await outsidePage(phone).getByText('Vouchers').waitFor();
  const reads = () => phone.backend.received('/productcatalog/').length;
  const before = reads();
  await phone.back();
  await phone.until(() => reads() > before);
});

journey("a press on a partner's page can open a window, but not lead the app away", async phone => {
  phone.allow(/Unsafe attempt to initiate navigation/);
  const link = (text: string, target: string) =>
    `<a href="/outside/product-site" target="${target}">${text}</a>`;
  await openAs(phone, '7701000601');
  await phone.page.route(/outside\/partner/, route =>
    route.fulfill({ contentType: 'text/html', body: link('Terms', '_blank') + link('Win a phone', '_top') }),
  );
  await phone.page.getByText('Buy vouchers').click();
  await Promise.all([phone.page.waitForEvent('popup'), outsidePage(phone).getByText('Terms').click()]);
  await outsidePage(phone).getByText('Win a phone').click();
  await phone.leaveAlone();
  await outsidePage(phone).getByText('Win a phone').waitFor();
});
