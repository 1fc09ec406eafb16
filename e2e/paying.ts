// The steps of paying, for every journey that pays.
import { CODE } from '../local-backend/codes';
import { lineOrderOf } from '../local-backend/newcomers';
import { CARDS } from '../local-backend/outside/cardGateway';
import type { Person } from '../local-backend/person';
import type { Phone } from './harness';
import { dismissAlert } from './settings';

export { CARDS };

export const PLACE = 'poPayPlaceOrderBtnId';
/** Tells the payment service what the wallet's page has ended with. */
export const REPORT = '/wallet/update/provider';

export async function typeCard(phone: Phone, number: string) {
  await phone.type('cdCardHolderNameId', 'Lana Sharif');
  await phone.type('cdCardNumberId', number);
  await phone.find('cdCardExpiryId').pressSequentially('0739');
  await phone.type('cdCardCVVId', '918');
}

/** The page of a bank or the wallet. */
export const outsidePage = (phone: Phone) => phone.page.frameLocator('iframe');

export async function answerBank(phone: Phone, code = CODE) {
  await outsidePage(phone).getByRole('textbox').fill(code);
  await outsidePage(phone).getByRole('button').click();
}

/** On the payment page of a new line, up to what follows on its success. */
export async function payOrderByCard(phone: Phone) {
  await phone.press('poPayWithCardContainerId');
  await typeCard(phone, CARDS.visa);
  await phone.press(PLACE);
  await answerBank(phone);
  await phone.press('paymentSuccessNextBtnId');
}

/** From the choice of a way to top up, pays with a new card what a purchase lacks. */
export async function topUpByCard(phone: Phone, lacking: string) {
  await phone.sees(`You need to top-up at least ${lacking} IQD`);
  await phone.press('TopUpHomeScreenOption1ID');
  await typeCard(phone, CARDS.withoutPage);
  await phone.press('poPayWithCardNextId');
}

/** "Pay", "Cancel", or one of the provider's refusals. */
export const answerWallet = (phone: Phone, name = 'Pay') =>
  outsidePage(phone).getByRole('link', { name, exact: true }).click();

/** Fills the balance from the wallet, up to its answer. */
export async function topUpByWallet(phone: Phone, amount: string) {
  await phone.press('TopUpTabRouteID');
  await phone.press('TopUpHomeScreenOption2ID');
  await phone.type('TopupCreditsInputAmountID', amount);
  await phone.press('TopUpCreditsButtonID');
  await phone.press('MovraTopupButtonID');
  await answerWallet(phone);
}

/** Answers the question whether to pay, or to change the order, while an earlier payment is open. */
export async function decide(phone: Phone, answer: 'Wait' | 'Pay again' | 'Change number & plan') {
  const question = phone.page.getByRole('alertdialog').filter({ hasText: 'is not confirmed yet' });
  await question.getByRole('button', { name: answer }).click();
}

/** Hurries through the pauses between the attempts to confirm. The journey has begun with `hasClock`. */
export const seesUnconfirmed = (phone: Phone) =>
  phone.until(async () => {
    await phone.page.clock.runFor(5000);
    return phone.page.getByText('We could not confirm your payment').filter({ visible: true }).count();
  });

/** The wallet takes the money, and the service does not confirm it before the path of the outage is changed. */
export const payUnconfirmed = async (phone: Phone) => {
  const outage = { path: REPORT, status: 503, always: true };
  phone.backend.steer(outage);
  await phone.press('poPayWithKivoContainerId');
  await phone.press(PLACE);
  await answerWallet(phone);
  await seesUnconfirmed(phone);
  await dismissAlert(phone);
  return outage;
};

/** A newcomer pays for his order on another phone, which leads him on. */
export const payElsewhere = ({ backend: { book, state } }: Phone, person: Person) => {
  book.pay(lineOrderOf(state, person)!, { method: 'CARD' });
  person.journey.currentStage = 'PAYMENT_ACKNOWLEDGE';
};

export async function checkVoucher(phone: Phone, pin: string) {
  await phone.page.getByTestId('VoucherInputBoxID').first().click();
  await phone.page.keyboard.type(pin);
  await phone.press('VoucherViewUseVoucherID');
}

export async function addVoucher(phone: Phone, pin: string) {
  await checkVoucher(phone, pin);
  await phone.sees(pin);
}

/** Waits for the saved cards. Before they have come the top-up opens as if there were none, on the choice of a way. */
export const cardsAreKnown = async (phone: Phone) => {
  await phone.until(() => phone.backend.received('/payment-method').length);
  await phone.settle();
};
