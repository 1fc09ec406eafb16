// Each newcomer's way from the first screen to Home, by presses alone. Only the courier and the clock are hurried.
import assert from 'node:assert/strict';
import type { Payment } from '../local-backend/book';
import { setStep, type Step } from '../local-backend/orderWalk';
import { STORE_SIMS } from '../local-backend/services/storeSims';
import { holdBeforeCamera } from './camera';
import { journey, type Phone, rightToLeft } from './harness';
import { choosePlan, join, seenHint, shownNumber } from './joining';
import { agree, enterCode, enterNumber } from './movingNumber';
import { agreeToOrder, bookCourier, costs, giveAddress, pollUntil } from './ordering';
import { addVoucher, answerWallet, payOrderByCard, PLACE } from './paying';
import { tapBesideSheet } from './sheets';
import { fillForm, pickBirthDate, typePassword } from './signUp';

const EMAIL = 'lana@example.org';
const KIVO_NUMBER = '7712345678';
const ON_HOLD = 'PollingScreenOnHoldTextID';

const lana = (phone: Phone) => phone.backend.state.find(EMAIL)!;

const bringStoreSim = async (phone: Phone, os?: 'ios') => {
  await phone.open({ os, stored: seenHint });
  await phone.page.clock.install();
  await phone.press('activateMySimBtnId');
  await phone.press('qeloWelcomeScreenNextButtonID');
};

const proveKivoNumber = async (phone: Phone) => {
  await enterNumber(phone, KIVO_NUMBER);
  await agree(phone);
  await enterCode(phone);
  await phone.hides('otpRetryCodeID');
};

/** Gives the number that is shown beside the plan. */
const takePlan = async (phone: Phone, price: string) => {
  await choosePlan(phone, price);
  const number = await shownNumber(phone);
  await phone.press('byopNextId');
  return number.slice(1);
};

const signUp = async (phone: Phone) => {
  await fillForm(phone, 'Lana Sharif', EMAIL);
  await phone.press('acNextId');
  await phone.press('acCompletedNextId');
};

const signUpAsOwner = async (phone: Phone) => {
  await phone.press('acSignupBtnId');
  await phone.type('acMnpName1Id', 'Lana');
  await phone.type('acMnpName4Id', 'Sharif');
  await phone.type('acEmailId', EMAIL);
  await pickBirthDate(phone);
  await phone.press('acNextId');
  await typePassword(phone);
  await phone.press('acPwdNextId');
  await phone.press('acCompletedNextId');
};

const agreeToPay = async (phone: Phone, amount: string) => {
  await costs(phone, amount);
  await agreeToOrder(phone);
};

const orderReaches = async (phone: Phone, step: Step, testId: string) => {
  await phone.shows('docTxtMsg');
  setStep(phone.backend.state, lana(phone), step);
  await pollUntil(phone, testId);
};

type Line = { journeyType: string; number: string; gigabytes: number; paid: [Payment['method'], number][] };

const comesHomeWith = async (phone: Phone, { journeyType, number, gigabytes, paid }: Line) => {
  await pollUntil(phone, 'homeMsisdnNumberId');
  assert.equal((await phone.find('homeMsisdnNumberId').textContent())!.replace(/\D/g, ''), `0${number}`);
  await phone.sees(new RegExp(`^(Out of|من|لە) ${gigabytes}\\D+$`));

  const { user, phoneNo, journey, registration } = lana(phone);
  assert.deepEqual([phoneNo, journey.journeyType, registration], [number, journeyType, 'ACTIVATED']);
  const { orders, payments } = phone.backend.book.of(user);
  assert.deepEqual(
    orders.map(({ state, amount }) => [state, amount]),
    [['PAID', paid.reduce((sum, [, amount]) => sum + amount, 0)]],
  );
  assert.deepEqual(
    payments.map(({ method, amount }) => [method, amount]),
    paid,
  );
};

journey('a new number comes by courier and is paid in cash, in Arabic', async phone => {
  await join(phone, rightToLeft);
  await phone.page.clock.install();
  const number = await takePlan(phone, '10,000');
  await signUp(phone);
  await bookCourier(phone, 'بغداد');
  await agreeToPay(phone, '10,000');
  await phone.press('poPayWithCODContainerId');
  await phone.press(PLACE);
  await orderReaches(phone, 'PENDING', 'trackOrderBtnId');
  await orderReaches(phone, 'ACTIVATION', ON_HOLD);
  await comesHomeWith(phone, { journeyType: 'JOIN_QELO', number, gigabytes: 5, paid: [['CASH', 10_000]] });
});

journey('an eSIM from a store gets a new number and is paid with vouchers, on iOS', async phone => {
  await bringStoreSim(phone, 'ios');
  await phone.press('BttmSheetVerifyFirstTextInput');
  await phone.page.keyboard.type(STORE_SIMS.eSim);
  await phone.press('activateSelectedEsimGotItButtonTestId');
  const number = await takePlan(phone, '10,000');
  await signUp(phone);
  await agreeToPay(phone, '10,000');
  await phone.press('poPayWithVoucherContId');
  await addVoucher(phone, '5000000000000001');
  await addVoucher(phone, '5000000000000002');
  await phone.press('VoucherViewOnPayWithVoucherID');
  await phone.sees('added to your wallet');
  await tapBesideSheet(phone);
  const paid: Line['paid'] = Array(2).fill(['VOUCHER', 5000]);
  await comesHomeWith(phone, { journeyType: 'QELO_SIM', number, gigabytes: 5, paid });
});

journey('a Kivo number moves to a SIM that is picked up, paid from the wallet, in Kurdish', async phone => {
  await join(phone, { ...rightToLeft, language: 'ku' });
  await phone.page.clock.install();
  await phone.press('iwillchoosemyownNumId');
  await phone.press('kivoToTazuId');
  await proveKivoNumber(phone);
  await takePlan(phone, '15,000');
  await phone.press('friendsFamilySkipButtonId');
  await phone.press('friendsFamilyNotInterestedId');
  await signUpAsOwner(phone);
  await phone.press('storePickupBtnId');
  for (const list of ['cityDropDownListId', 'districtDropDownListId']) {
    await phone.press(list);
    await phone.page.getByRole('radio').first().click();
  }
  await phone.press('dropdownarrowBtnId0');
  await phone.press('selectStoreBtnId');
  await agreeToPay(phone, '15,000');
  await pollUntil(phone, PLACE);
  await phone.press('poPayWithKivoContainerId');
  await phone.press(PLACE);
  await answerWallet(phone);
  await phone.press('paymentSuccessNextBtnId');
  await phone.shows('regStoreListBtnId');
  await orderReaches(phone, 'ACTIVATION', ON_HOLD);
  const paid: Line['paid'] = [['WALLET', 15_000]];
  await comesHomeWith(phone, { journeyType: 'KIVO_MNP', number: KIVO_NUMBER, gigabytes: 15, paid });
});

journey('a Kivo number moves to a scanned SIM from a store, with an add-on, paid by card', async phone => {
  // The local bank's page, which is logged as an answer, prints the same code that proves the number.
  phone.allowLeak('otp', 'the console');
  await bringStoreSim(phone);
  await holdBeforeCamera(phone, STORE_SIMS.portIn);
  await phone.press('BttmSheetVerifyScamCodeButton');
  await proveKivoNumber(phone);
  await takePlan(phone, '15,000');
  await phone.press('friendsFamilyAddonShowAddonOnInfoID');
  await phone.press('friendsFamilySkipModalButtonId');
  await phone.waitForButtons();
  await phone.press('byopNextId');
  await signUpAsOwner(phone);
  await agreeToPay(phone, '20,000');
  await payOrderByCard(phone);
  const paid: Line['paid'] = [['CARD', 20_000]];
  await comesHomeWith(phone, { journeyType: 'KIVO_MNP_QELO_SIM', number: KIVO_NUMBER, gigabytes: 15, paid });
  await phone.sees('your Pendra add-on is now active');
});

/** Starts the app anew once the backend has the stage, and expects the screen with this control. */
const resumeAt = async (phone: Phone, stage: string, testId: string) => {
  await phone.until(() => phone.backend.state.people.at(-1)!.journey.currentStage === stage);
  await phone.restart();
  await phone.shows(testId);
};

const REVIEWED = ['Msisdn', 'PlanDetails', 'Date', 'Time', 'TotalAmt'].map(row => `checkout${row}TextId`);

const review = (phone: Phone) => Promise.all(REVIEWED.map(testId => phone.find(testId).textContent()));

journey('the app is started anew at every stage, and number, plan, price and slot stay', async phone => {
  await join(phone);
  await phone.page.clock.install();
  const number = await takePlan(phone, '10,000');
  await resumeAt(phone, 'REGISTRATION', 'acSignupBtnId');
  await phone.back();
  await resumeAt(phone, 'SELECT_MSISDN', 'changePlanBtnId');
  assert.equal(await shownNumber(phone), `0${number}`);
  await phone.press('byopNextId');
  await signUp(phone);
  await resumeAt(phone, 'REGISTRATION', 'homeDeliveryBtnId');
  await phone.press('homeDeliveryBtnId');
  await resumeAt(phone, 'SELECT_DELIVERY_TYPE', 'homeDeliveryBtnId');
  await giveAddress(phone, 'Baghdad');
  await phone.shows('confirmTimeSlotButtonId');
  await resumeAt(phone, 'SELECT_DELIVERY_TYPE', 'homeDeliveryBtnId');

  await bookCourier(phone, 'Baghdad');
  await costs(phone, '10,000');
  const reviewed = await review(phone);
  await resumeAt(phone, 'CHECKOUT', 'checkoutTotalAmtTextId');
  assert.deepEqual(await review(phone), reviewed);
  await agreeToOrder(phone);
  await phone.shows(PLACE);
  await resumeAt(phone, 'CHECKOUT', 'checkoutTotalAmtTextId');
  await agreeToOrder(phone);
  await payOrderByCard(phone);

  await resumeAt(phone, 'PAYMENT_ACKNOWLEDGE', 'docTxtMsg');
  await phone.sees(new RegExp(`^0${[...number].join('\\s?')}$`));
  assert.deepEqual(lana(phone).delivery!.deliverOn.slot, { start: '08:00:00', end: '10:00:00' });
  await orderReaches(phone, 'ACTIVATION', ON_HOLD);
  await resumeAt(phone, 'ACTIVATION_IN_PROGRESS', ON_HOLD);
  await pollUntil(phone, 'onActivationCompletedHomeButton');
  await phone.restart();
  await phone.press('onActivationCompletedHomeButton');
  await phone.shows('homeMsisdnNumberId');
  await phone.restart();
  await comesHomeWith(phone, { journeyType: 'JOIN_QELO', number, gigabytes: 5, paid: [['CARD', 10_000]] });
});
