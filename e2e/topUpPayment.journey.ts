import assert from 'node:assert/strict';
import { cardsOf } from '../local-backend/services/savedCards';
import { journey, type Phone, rightToLeft } from './harness';
import {
  addVoucher,
  answerBank,
  answerWallet,
  CARDS,
  cardsAreKnown,
  decide,
  outsidePage,
  seesUnconfirmed,
  topUpByWallet,
  typeCard,
} from './paying';
import { dismissAlert, openSetting } from './settings';
import { closeResult } from './sheets';
import { openAs, signInFromStart } from './signedIn';

const [NO_CARD, ONE_CARD, THREE_CARDS] = ['7701000001', '7701000601', '7701000602'];
const ARRIVED = /Your last payment of .* has arrived/;
const DECLINED = 'Your bank has declined your payment';
const PAY_PRIMARY = 'AddCreditCardPayPrimaryCardButtonID';
const OTHER_CARD = 'AddCreditCardAddNewCardButton2ID';

const paymentsOf = ({ backend }: Phone, number: string) =>
  backend.book.of(number).payments.map(({ method, amount }) => `${method} ${amount}`);

const sent = ({ backend }: Phone, path: string) => backend.received(path).map(({ body }) => JSON.parse(body));

const askFor = async (phone: Phone, amount: string, way?: 1 | 2) => {
  await cardsAreKnown(phone);
  await phone.press('TopUpTabRouteID');
  if (way) await phone.press(`TopUpHomeScreenOption${way}ID`);
  await phone.type('TopupCreditsInputAmountID', amount);
  await phone.press('TopUpCreditsButtonID');
};

const askForBooster = async (phone: Phone, number: string, balance = 0) => {
  phone.backend.state.find(number)!.balance = balance;
  await openAs(phone, number);
  await cardsAreKnown(phone);
  await phone.press('homeDataBoostButtonID');
  await phone.sees('1,250 IQD');
  await phone.press('PlanBoosterPayNowButton');
  await phone.press('PlanBoosterConfirmButton');
};

journey('a saved card is declined and reported, and the primary one pays once', async phone => {
  await openAs(phone, THREE_CARDS);
  await askFor(phone, '12000');
  await phone.sees('12,000 IQD');
  await phone.press(OTHER_CARD);
  await phone.page.getByRole('radio', { name: '0036' }).click();
  await phone.press('AddCreditCardPayNowButtonID');
  await closeResult(phone, DECLINED);
  const [{ orderId, status }] = sent(phone, '/wallet/update/provider');
  assert.deepEqual([orderId, status], [phone.backend.book.orders.at(-1)?.id, 'PAYMENT_FAILED']);

  await phone.find(PAY_PRIMARY).dblclick();
  await closeResult(phone, 'You received a bonus of 2000 IQD');
  await phone.sees('Your balance is 26,500 IQD');
  assert.deepEqual(paymentsOf(phone, THREE_CARDS), ['CARD 12000']);
});

journey('a new card is saved only when the form on the screen says so', async phone => {
  const person = await openAs(phone, ONE_CARD);
  await askFor(phone, '5000');
  await phone.press(OTHER_CARD);
  await typeCard(phone, CARDS.mastercard);
  await phone.press('cdSaveCardDetailsId');
  await phone.press('backButton');
  await phone.press(OTHER_CARD);
  assert.ok(await phone.find('poPayWithCardNextId').isDisabled());
  await typeCard(phone, CARDS.mastercard);
  await phone.press('poPayWithCardNextId');
  await answerBank(phone);
  await closeResult(phone, 'Payment Successful');
  assert.deepEqual([paymentsOf(phone, ONE_CARD), cardsOf(person).cards.length], [['CARD 5000'], 1]);
});

journey("iOS: the bank's page is closed, then passed, and the card serves the next top-up", async phone => {
  await openAs(phone, NO_CARD, { os: 'ios' });
  await askFor(phone, '5000', 1);
  await typeCard(phone, CARDS.mastercard);
  await phone.press('cdSaveCardDetailsId');
  await phone.press('poPayWithCardNextId');
  await phone.press('securePageCloseId');
  await phone.sees('Payment failure');
  await closeResult(phone, 'The credit card cannot be verified');
  await phone.waitForButtons();
  await phone.press('poPayWithCardNextId');
  await answerBank(phone);
  await closeResult(phone, 'Payment Successful');
  await askFor(phone, '2000');
  await phone.sees(/\*+ +4444/);
  assert.deepEqual(paymentsOf(phone, NO_CARD), ['CARD 5000']);
});

for (const os of ['android', 'ios'] as const) {
  journey(`${os}: whoever comes back to the bank's page by a link finds it open`, async phone => {
    await openAs(phone, NO_CARD, { os });
    await askFor(phone, '5000', 1);
    await typeCard(phone, CARDS.mastercard);
    await phone.press('poPayWithCardNextId');
    await outsidePage(phone).getByRole('textbox').waitFor();
    await phone.page.evaluate(() => void (location.hash = 'settings'));
    await phone.leaveAlone();
    await answerBank(phone);
    await closeResult(phone, 'Payment Successful');
    assert.deepEqual(paymentsOf(phone, NO_CARD), ['CARD 5000']);
  });
}

journey('a card payment whose answer is lost is not sent again, and is found paid', async phone => {
  phone.backend.steer({ path: '/payment/pay', loseAnswer: true });
  await openAs(phone, ONE_CARD);
  await askFor(phone, '5000');
  await phone.press(PAY_PRIMARY);
  await closeResult(phone, 'Payment Successful');
  await phone.sees('Your balance is 18,000 IQD');
  assert.deepEqual([paymentsOf(phone, ONE_CARD), sent(phone, '/payment/pay').length], [['CARD 5000'], 1]);
});

journey('a purchase that fails after its card top-up cannot be paid for again', async phone => {
  await askForBooster(phone, ONE_CARD);
  phone.backend.steer({ path: '/my-plan/user/', method: 'POST', status: 500 });
  await phone.press(PAY_PRIMARY);
  await closeResult(phone, 'your purchase did not go through');
  assert.ok(await phone.find(PAY_PRIMARY).isDisabled());
  await phone.press('backButton');
  await phone.hides(PAY_PRIMARY);
  await phone.waitForButtons();
  await phone.press('PlanBoosterPayNowButton');
  await phone.press('PlanBoosterConfirmButton');
  await closeResult(phone, /processed successfully/);
  assert.deepEqual(paymentsOf(phone, ONE_CARD), ['CARD 1250', 'BALANCE 1250']);
});

journey('the wallet is left, refuses, and is confirmed when the network is back', async phone => {
  await openAs(phone, NO_CARD);
  await askFor(phone, '12000', 2);
  await phone.press('MovraTopupButtonID');
  await outsidePage(phone).getByRole('link').first().waitFor();
  await phone.waitForButtons();
  await phone.back();
  await phone.press('MovraTopupButtonID');
  await answerWallet(phone, 'Not enough credit on balance');
  await closeResult(phone, 'Insufficient balance. Top up via Movra.');

  const release = phone.backend.hold({ path: '/wallet/update/provider', hangUp: true });
  await phone.waitForButtons();
  await phone.press('MovraTopupButtonID');
  await answerWallet(phone);
  await phone.until(() => phone.backend.received('/wallet/update/provider').length === 2);
  await phone.goOffline();
  release();
  await phone.leaveAlone(1500);
  await phone.goOnline();
  await closeResult(phone, 'You received a bonus of 1500 IQD');
  await phone.sees('Your balance is 26,000 IQD');
  assert.deepEqual(
    [paymentsOf(phone, NO_CARD), phone.backend.book.of(NO_CARD).orders.length],
    [['WALLET 12000'], 1],
  );
});

journey(
  'a wallet top-up whose confirmation a restart cuts off is not charged again, by card',
  async phone => {
    await openAs(phone, ONE_CARD, { hasClock: true });
    const outage = { path: '/wallet/update/provider', status: 503, always: true };
    phone.backend.steer(outage);
    await askFor(phone, '5000');
    await phone.press('AddCreditCardPaymentChangeID');
    await phone.press('TopUpHomeScreenOption2ID');
    await phone.press('MovraTopupButtonID');
    await answerWallet(phone);
    await phone.until(() => phone.backend.received(outage.path).length);

    await phone.restart();
    await askFor(phone, '5000');
    await phone.press(PAY_PRIMARY);
    await decide(phone, 'Wait');
    outage.path = 'is over';
    await phone.page.clock.runFor(2100);
    await phone.press(PAY_PRIMARY);
    await phone.sees(ARRIVED);
    assert.deepEqual(paymentsOf(phone, ONE_CARD), ['WALLET 5000']);
  },
);

for (const end of ['the next start', 'the sign-in after a refused refresh'])
  journey(`a wallet top-up that was not confirmed in time reaches the balance at ${end}`, async phone => {
    await openAs(phone, NO_CARD);
    const outage = { path: '/wallet/update/provider', status: 503, always: true };
    phone.backend.steer(outage);
    await askFor(phone, '5000', 2);
    await phone.press('MovraTopupButtonID');
    await answerWallet(phone);
    await phone.until(() => phone.backend.received(outage.path).length);
    outage.path = 'is over';
    const isRefused = end !== 'the next start';
    if (isRefused) phone.backend.steer({ path: 'openid-connect/token', status: 400 });
    await phone.restart();
    if (isRefused) await signInFromStart(phone, NO_CARD);
    await phone.sees('Your balance is 17,800 IQD');
    assert.deepEqual(paymentsOf(phone, NO_CARD), ['WALLET 5000']);
  });

/** Up to the choice of a way to pay once more, while the service still confirms nothing. */
const payBoosterUnconfirmed = async (phone: Phone) => {
  await askForBooster(phone, ONE_CARD);
  await phone.page.clock.install();
  const outage = { path: '/wallet/update/provider', status: 503, always: true };
  phone.backend.steer(outage);
  await phone.press('AddCreditCardPaymentChangeID');
  await phone.press('TopUpHomeScreenOption2ID');
  await phone.press('MovraTopupButtonID');
  await answerWallet(phone);
  await seesUnconfirmed(phone);
  await dismissAlert(phone);
  await phone.press('backButton');
  return outage;
};

journey('vouchers are not taken for a purchase that the wallet has paid for after all', async phone => {
  const outage = await payBoosterUnconfirmed(phone);
  outage.path = 'is over';
  await phone.press('TopUpHomeScreenOption3ID');
  await addVoucher(phone, '5000000000000001');
  await phone.press('VoucherViewOnPayWithVoucherID');
  await phone.sees(ARRIVED);
  await dismissAlert(phone);
  await phone.sees('Your balance is 1,550 IQD');
  await phone.press('PlanBoosterPayNowButton');
  await phone.press('PlanBoosterConfirmButton');
  await closeResult(phone, /processed successfully/);
  assert.deepEqual(paymentsOf(phone, ONE_CARD), ['WALLET 1250', 'BALANCE 1250']);
});

journey('whoever pays by wallet again for a purchase does so with another order', async phone => {
  const outage = await payBoosterUnconfirmed(phone);
  await phone.press('TopUpHomeScreenOption2ID');
  await phone.press('MovraTopupButtonID');
  await decide(phone, 'Pay again');
  await outsidePage(phone).getByRole('link').first().waitFor();
  outage.path = 'is over';
  await answerWallet(phone);
  await closeResult(phone, /processed successfully/);
  assert.equal(new Set(sent(phone, '/wallet/update/provider').map(({ orderId }) => orderId)).size, 2);
});

journey('a small shortfall is paid by wallet in place of the card, at its minimum', async phone => {
  await askForBooster(phone, ONE_CARD, 1150);
  await phone.press('AddCreditCardPaymentChangeID');
  await phone.press('TopUpHomeScreenOption2ID');
  await phone.sees('You need to top up at least 250 IQD');
  await phone.press('MovraTopupButtonID');
  await answerWallet(phone);
  await closeResult(phone, /processed successfully/);
  await phone.sees('Your balance is 450 IQD');
  assert.deepEqual(paymentsOf(phone, ONE_CARD), ['WALLET 250', 'BALANCE 1250']);
});

journey('in Arabic a card number reads from left to right, and the card pays', async phone => {
  await openAs(phone, THREE_CARDS, rightToLeft);
  await askFor(phone, '5000');
  const number = phone.find('AddCreditCardPrmrycrdNumberID');
  assert.equal(await number.evaluate(text => getComputedStyle(text).direction), 'ltr');
  await phone.press(PAY_PRIMARY);
  await phone.shows('bttmshtCardPaymentSuccessTitleID');
  assert.deepEqual(paymentsOf(phone, THREE_CARDS), ['CARD 5000']);
});

for (const pages of [0, 50]) {
  journey(
    `the browser's back button works after a payment on the wallet's page and ${pages} others`,
    async phone => {
      await phone.open({ address: 'about:blank' });
      // A browser remembers 50 at most.
      for (let page = 0; page < pages; page++) await phone.page.goto(`about:blank#${page}`);
      await phone.page.goto('/?os=android');
      await signInFromStart(phone, NO_CARD);
      await cardsAreKnown(phone);
      await topUpByWallet(phone, '5000');
      await phone.shows('bttmshtCardPaymentSuccessTitleID');
      await phone.page.goBack();
      await phone.hides('bttmshtCardPaymentSuccessTitleID');
      await openSetting(phone, 'PERSONAL_SETTINGS');
      await phone.shows('nameEdit');
      await phone.page.goBack();
      await phone.hides('nameEdit');
      // The page has returned from the press.
      await phone.until(() => phone.page.evaluate(() => history.state.place === 4));

      await phone.restart();
      await phone.sees(/Your balance/);
      await phone.page.goBack();
      await phone.until(() => phone.page.url().startsWith('about:blank'));
    },
  );
}
