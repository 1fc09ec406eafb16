// A payment of which nobody knows whether it has taken money: what the user is told, and what he pays in the end.
import assert from 'node:assert/strict';
import { activateLine } from '../local-backend/newcomers';
import { confirmBooster, topUpByVouchers } from './buying';
import { journey, type Phone } from './harness';
import { pickNumber } from './joining';
import { agreeToOrder, costs } from './ordering';
import {
  answerBank,
  answerWallet,
  CARDS,
  cardsAreKnown,
  decide,
  payUnconfirmed,
  PLACE,
  REPORT,
  seesUnconfirmed,
  topUpByWallet,
  typeCard,
} from './paying';
import { dismissAlert } from './settings';
import { closeResult } from './sheets';
import { openAs, openAsNewcomer, signInFromStart } from './signedIn';

const [USUAL, WITH_CARD] = ['7701000001', '7701000601'];
const PAY = 'AddCreditCardPayPrimaryCardButtonID';
const IN_DOUBT = 'We could not confirm your payment';

const paymentsOf = ({ backend }: Phone, id: string) =>
  backend.book.of(id).payments.map(({ method, amount }) => `${method} ${amount}`);

const askForTopUp = async (phone: Phone) => {
  await phone.press('TopUpTabRouteID');
  await phone.type('TopupCreditsInputAmountID', '5000');
  await phone.press('TopUpCreditsButtonID');
};

/** The card is charged, but the answer is lost, and the order can't be read as long as the outage lasts. */
const payInDoubt = async (phone: Phone, fault: { loseAnswer: true } | { hangUp: true }) => {
  const outage = { path: '/productorder/7', status: 404, always: true };
  phone.backend.steer({ path: '/payment/pay', ...fault });
  phone.backend.steer(outage);
  await openAs(phone, WITH_CARD);
  await cardsAreKnown(phone);
  await askForTopUp(phone);
  await phone.press(PAY);
  await phone.sees(IN_DOUBT);
  await dismissAlert(phone);
  await phone.waitForButtons();
  return outage;
};

/** The next press tells that the card has paid, and charges nothing. */
const findsItArrived = async (phone: Phone) => {
  await phone.press(PAY);
  await seesItArrived(phone);
};

const seesItArrived = async (phone: Phone) => {
  await phone.sees('Your last payment of 5,000 IQD has arrived. Nothing was charged now.');
  await dismissAlert(phone);
  await phone.sees('Your balance is 18,000 IQD');
  assert.deepEqual(paymentsOf(phone, WITH_CARD), ['CARD 5000']);
};

const goHome = async (phone: Phone) => {
  while (!(await phone.find('HomeTabRouteID').count())) {
    await phone.back();
    await phone.leaveAlone(1200);
  }
  await phone.press('HomeTabRouteID');
};

journey('a card call that reached nobody, and an order that nobody finds: the user decides', async phone => {
  await payInDoubt(phone, { hangUp: true });
  for (const key of ['Enter', 'Escape']) {
    await phone.press(PAY);
    await phone.sees('is not confirmed yet');
    await phone.page.keyboard.press(key);
    await phone.page.getByRole('alertdialog').waitFor({ state: 'detached' });
    await phone.waitForButtons();
  }
  assert.deepEqual(paymentsOf(phone, WITH_CARD), []);
  await phone.press(PAY);
  await decide(phone, 'Pay again');
  await closeResult(phone, 'Payment Successful');
  await phone.sees('Your balance is 18,000 IQD');
  assert.deepEqual(paymentsOf(phone, WITH_CARD), ['CARD 5000']);
});

journey(
  'a top-up that has arrived by the next press is not charged again, and Home shows it',
  async phone => {
    const outage = await payInDoubt(phone, { loseAnswer: true });
    outage.path = 'is over';
    await findsItArrived(phone);
  },
);

journey('a top-up that arrives while the user makes up his mind is not charged again', async phone => {
  const outage = await payInDoubt(phone, { loseAnswer: true });
  await phone.press(PAY);
  await phone.sees('is not confirmed yet');
  outage.path = 'is over';
  await decide(phone, 'Pay again');
  await seesItArrived(phone);
});

journey('a top-up that Home has shown since does not stand for the next one', async phone => {
  const outage = await payInDoubt(phone, { loseAnswer: true });
  outage.path = 'is over';
  await goHome(phone);
  await phone.sees('Your balance is 18,000 IQD');
  await askForTopUp(phone);
  await phone.press(PAY);
  await closeResult(phone, 'Payment Successful');
  assert.deepEqual(paymentsOf(phone, WITH_CARD), ['CARD 5000', 'CARD 5000']);
});

journey("the wallet's money outlives a gateway without the address, and a sign-out", async phone => {
  const outage = { path: REPORT, status: 404, body: { fault: { code: 404 } }, always: true };
  phone.backend.steer(outage);
  await openAs(phone, USUAL, { hasClock: true });
  await topUpByWallet(phone, '5000');
  await seesUnconfirmed(phone);
  await dismissAlert(phone);

  await goHome(phone);
  await phone.press('SettingsTabRouteID');
  await phone.press('menuSignOut');
  await phone.press('ConfirmButtonID');
  await phone.shows('onboardingloginBtnId');
  outage.path = 'is over';
  await signInFromStart(phone, USUAL);
  await phone.until(() => paymentsOf(phone, USUAL).length);
  await phone.sees('Your balance is 17,800 IQD');
  assert.deepEqual(paymentsOf(phone, USUAL), ['WALLET 5000']);
});

journey("another tab of the browser asks about the wallet's money, and keeps it", async phone => {
  const outage = { path: REPORT, status: 503, always: true };
  phone.backend.steer(outage);
  await openAs(phone, WITH_CARD, { hasClock: true });
  const first = phone.page;
  const second = await first.context().newPage();
  await second.goto('/');
  await second.getByText('Your balance is').waitFor();
  await cardsAreKnown(phone);
  await askForTopUp(phone);
  await phone.press('AddCreditCardPaymentChangeID');
  await phone.press('TopUpHomeScreenOption2ID');
  await phone.press('MovraTopupButtonID');
  await answerWallet(phone);
  await seesUnconfirmed(phone);

  phone.page = second;
  await askForTopUp(phone);
  await phone.press(PAY);
  await decide(phone, 'Pay again');
  await phone.sees('Payment Successful');
  await first.close();
  outage.path = 'is over';
  await phone.restart();
  await phone.until(() => paymentsOf(phone, WITH_CARD).length === 2);
  assert.deepEqual(paymentsOf(phone, WITH_CARD), ['CARD 5000', 'WALLET 5000']);
});

journey('whoever has paid with a voucher instead is not asked about the wallet any more', async phone => {
  phone.backend.state.find(WITH_CARD)!.balance = 0;
  await openAs(phone, WITH_CARD, { hasClock: true });
  await cardsAreKnown(phone);
  await phone.press('homeDataBoostButtonID');
  await phone.sees('1,250 IQD');
  await confirmBooster(phone);
  await phone.press('AddCreditCardPaymentChangeID');
  phone.backend.steer({ path: REPORT, status: 503, always: true });
  await phone.press('TopUpHomeScreenOption2ID');
  await phone.press('MovraTopupButtonID');
  await answerWallet(phone);
  await seesUnconfirmed(phone);
  await dismissAlert(phone);
  await phone.back();
  await topUpByVouchers(phone, '5000');
  await decide(phone, 'Pay again');
  await closeResult(phone, '250 IQD added to your wallet');
  await closeResult(phone, 'Your transaction has been processed successfully');

  await askForTopUp(phone);
  await phone.press(PAY);
  await closeResult(phone, 'Payment Successful');
  assert.deepEqual(paymentsOf(phone, WITH_CARD), ['VOUCHER 5000', 'BALANCE 1250', 'CARD 5000']);
});

journey('what the wallet took from a newcomer is on his balance once he has a line', async phone => {
  const person = await openAsNewcomer(phone, { stage: 'CHECKOUT' }, { hasClock: true });
  await agreeToOrder(phone);
  const outage = await payUnconfirmed(phone);
  await phone.press('poPayWithCODContainerId');
  await phone.press(PLACE);
  await decide(phone, 'Pay again');
  await phone.until(() => person.journey.currentStage === 'PAYMENT_ACKNOWLEDGE');

  activateLine(person);
  outage.path = 'is over';
  await phone.restart();
  await phone.press('onActivationCompletedHomeButton');
  await closeResult(phone, 'Please login');
  await signInFromStart(phone, person.phoneNo);
  await phone.sees('Your balance is 15,000 IQD');
  assert.deepEqual(paymentsOf(phone, person.user), ['CASH 15000']);
});

const CHANGE = 'csChangePlanAndNumberButton';

/** A newcomer pays in doubt, and goes back to the checkout. */
const leaveInDoubt = async (phone: Phone) => {
  await agreeToOrder(phone);
  const outage = await payUnconfirmed(phone);
  await phone.back();
  await phone.hides(PLACE);
  return outage;
};

/** Opens the checkout and enters a code, without which the order costs 15,000 IQD. */
const openWithCode = async (phone: Phone) => {
  const person = await openAsNewcomer(phone, { stage: 'CHECKOUT' }, { hasClock: true });
  await phone.press('csAddPromoIconId');
  await phone.type('csPromocodeInputId', 'SAVE20');
  await phone.press('csVoucherSubmitBtnId');
  await costs(phone, '12,000');
  return person;
};

/** A newcomer pays in doubt for a number that costs 250,000 IQD. */
const payGoldInDoubt = async (phone: Phone) => {
  const person = await openAsNewcomer(
    phone,
    { stage: 'CHECKOUT', category: 'GOLD', plan: '1' },
    { hasClock: true },
  );
  const outage = await leaveInDoubt(phone);
  const ends = () => {
    const { orders } = phone.backend.book.of(person.user);
    return [paymentsOf(phone, person.user), orders.map(({ state }) => state)];
  };
  return { person, outage, number: person.phoneNo, ends };
};

journey('a number that may be paid is kept, and its newcomer told once the money is there', async phone => {
  const { person, outage, number, ends } = await payGoldInDoubt(phone);
  await phone.press(CHANGE);
  await decide(phone, 'Wait');
  await phone.waitForButtons();
  outage.path = 'is over';
  await phone.press(CHANGE);
  await phone.press('paymentSuccessNextBtnId');
  await phone.sees('Thank you for your order!');
  assert.deepEqual([person.phoneNo, ...ends()], [number, ['WALLET 260000'], ['PAID']]);
});

journey('whoever comes to the choice of a number past the checkout keeps his own, too', async phone => {
  const { person, outage, number, ends } = await payGoldInDoubt(phone);
  await phone.press(CHANGE);
  await decide(phone, 'Change number & plan');
  await phone.shows('byopNextId');
  await phone.settle();
  await phone.restart();
  await pickNumber(phone);
  await phone.press('byopNextId');
  await decide(phone, 'Wait');
  await costs(phone, '260,000');
  outage.path = 'is over';
  await phone.comeBack();
  await phone.press('paymentSuccessNextBtnId');
  await phone.sees('Thank you for your order!');
  assert.deepEqual([person.phoneNo, ...ends()], [number, ['WALLET 260000'], ['PAID']]);
});

journey('a newcomer who signs out in doubt finds his order paid, at the price that he paid', async phone => {
  const { user, emailId } = await openWithCode(phone);
  const outage = await leaveInDoubt(phone);
  await phone.page.getByRole('button', { name: 'Log out' }).click();
  await phone.sees('Login');
  await phone.settle();
  outage.path = 'is over';
  await signInFromStart(phone, emailId);
  await phone.press('paymentSuccessNextBtnId');
  await phone.sees('Thank you for your order!');
  const { payments, orders } = phone.backend.book.of(user);
  assert.deepEqual([payments.length, orders[0].paid, orders[0].state], [1, 12_000, 'PAID']);
});

journey('a top-up during which the app is closed is not charged again', async phone => {
  await openAs(phone, WITH_CARD);
  await cardsAreKnown(phone);
  await askForTopUp(phone);
  const release = phone.backend.hold({ path: '/payment/pay' });
  await phone.press(PAY);
  await phone.until(() => phone.backend.received('/payment/pay').length);
  await phone.restart();
  await phone.sees('Your balance is 12,500 IQD');
  await phone.settle();
  release();
  await phone.until(() => paymentsOf(phone, WITH_CARD).length);
  await askForTopUp(phone);
  await findsItArrived(phone);
});

journey('a promise of cash is not taken for the wallet payment that is still open', async phone => {
  const { user } = await openAsNewcomer(phone, { stage: 'CHECKOUT' }, { hasClock: true });
  await agreeToOrder(phone);
  await payUnconfirmed(phone);

  await phone.press('poPayWithCODContainerId');
  const release = phone.backend.hold({ path: '/movra/start', loseAnswer: true });
  await phone.press(PLACE);
  await decide(phone, 'Pay again');
  await phone.until(() => phone.backend.received('/movra/start').length === 2);
  phone.backend.steer({ path: '/user-session/stage', status: 503 });
  release();
  await phone.press('paymentFailureBackBtnId');
  await phone.hides('paymentFailureBackBtnId');
  await phone.waitForButtons();
  await phone.press(PLACE);
  await decide(phone, 'Pay again');
  await phone.sees('already');
  assert.deepEqual(paymentsOf(phone, user), ['CASH 15000']);
});

/** The wallet may have taken 12,000 IQD for an order that costs 15,000 by now. The ways to pay it are open. */
const payPartInDoubt = async (phone: Phone) => {
  const { user } = await openWithCode(phone);
  const outage = await leaveInDoubt(phone);
  await phone.press('csRemovePromoIconId');
  await phone.press('rmvPromoCouponCodeButton');
  await costs(phone, '15,000');
  await phone.settle();
  await phone.press('checkoutNextBtnId');
  await phone.until(async () => {
    await phone.page.clock.runFor(1000);
    return phone.find(PLACE).count();
  });
  await phone.settle();
  return { user, outage };
};

const PART_ARRIVED = 'Your last payment of 12,000 IQD has arrived. Nothing was charged now.';

journey('an order whose price has risen since the wallet took its money lacks only the rest', async phone => {
  const { user, outage } = await payPartInDoubt(phone);
  outage.path = 'is over';
  await phone.press('poPayWithCODContainerId');
  // Back from his wallet, he presses before the app has seen what became of it.
  const release = phone.backend.hold({ path: REPORT });
  const reports = phone.backend.received(REPORT).length;
  await phone.comeBack();
  await phone.until(() => phone.backend.received(REPORT).length > reports);
  await phone.press(PLACE);
  release();
  await phone.sees(PART_ARRIVED);
  await dismissAlert(phone);
  await phone.hides(PLACE);
  await phone.waitForButtons();
  await phone.settle();
  await phone.press('checkoutNextBtnId');
  await phone.press('poPayWithCODContainerId');
  assert.equal(await phone.find('poTotalAmountTxtId').textContent(), '3,000 IQD');
  await phone.press(PLACE);
  await phone.until(() => paymentsOf(phone, user).length === 2);
  assert.deepEqual(paymentsOf(phone, user), ['WALLET 12000', 'CASH 3000']);
});

journey('whoever hears at the choice of a number that a part is paid can still choose', async phone => {
  const { outage } = await payPartInDoubt(phone);
  await phone.back();
  await phone.hides(PLACE);
  await phone.press(CHANGE);
  await decide(phone, 'Change number & plan');
  await phone.press('byopNextId');
  outage.path = 'is over';
  await phone.press('friendsFamilySkipButtonId');
  await phone.press('friendsFamilyNotInterestedId');
  await phone.sees(PART_ARRIVED);
  await dismissAlert(phone);
  await phone.press(CHANGE);
  await phone.shows('byopNextId');
});

for (const way of ['Card', 'COD', 'promo code'])
  journey(`an order that is paid at the second attempt is not reported as failed: ${way}`, async phone => {
    const { user } = await openAsNewcomer(phone, { stage: 'CHECKOUT' });
    await agreeToOrder(phone);
    const outage = { path: REPORT, status: 503, always: true };
    phone.backend.steer(outage);
    await phone.press('poPayWithCardContainerId');
    await typeCard(phone, CARDS.visa);
    await phone.press(PLACE);
    await answerBank(phone, '1');
    await phone.sees('Your bank has declined');
    await phone.press('paymentFailureBackBtnId');
    await phone.hides('paymentFailureBackBtnId');
    await phone.waitForButtons();
    if (way === 'COD') await phone.press('poPayWithCODContainerId');
    if (way === 'promo code') {
      await phone.back();
      await phone.press('csAddPromoIconId');
      await phone.type('csPromocodeInputId', 'FREELINE');
      await phone.press('csVoucherSubmitBtnId');
      await costs(phone, '0');
      await phone.press('checkoutNextBtnId');
    } else await phone.press(PLACE);
    if (way === 'Card') await answerBank(phone);
    await phone.until(() => paymentsOf(phone, user).length);
    // An earlier report may still be on its way.
    await phone.settle();
    const reports = phone.backend.received(REPORT).length;
    outage.path = 'is over';
    await phone.leaveAlone(7000);
    assert.equal(phone.backend.received(REPORT).length, reports);
  });
