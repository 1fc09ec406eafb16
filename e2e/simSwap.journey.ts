import assert from 'node:assert/strict';
import { setStep } from '../local-backend/orderWalk';
import type { Person } from '../local-backend/person';
import { offerEsims } from './esims';
import { journey, type Phone, rightToLeft } from './harness';
import { pollUntil } from './ordering';
import { dismissAlert } from './settings';
import { openAs, PASSWORD, signInAs } from './signedIn';
import { bookDelivery, openSwap, reachPayment, social } from './swapping';

const WITH_ADDRESS = '7701000752';
const WAIT = 'SimSwapRgstrtionCompleteAknowTitleTextID';

const ordersOf = (phone: Phone, { phoneNo }: Person) =>
  phone.backend.book.of(phoneNo).orders.map(({ type, amount, state }) => `${type} ${amount} ${state}`);

const validate = async (phone: Phone, password = PASSWORD) => {
  await phone.type('SimSwapEnterPasswordID', password);
  await phone.press('SimSwapValidatePasswordPressID');
};

journey('a swap is paid in cash, after a wrong password, and can then be tracked', async phone => {
  const person = await openAs(phone, WITH_ADDRESS, { hasClock: true });
  await openSwap(phone);
  await phone.sees('5,000 IQD');
  await phone.press('SimSwapNextPressID');
  await validate(phone, 'Wrong123');
  await phone.sees('The entered password is incorrect');
  await validate(phone);
  await bookDelivery(phone);
  // The record may still name an earlier order for a moment.
  const earlier = { ...person.delivery, status: 'PENDING', vendorAddressId: 'old', merchantOrderId: 'old' };
  phone.backend.steer({ path: 'requestType=true', body: earlier });
  await phone.find('SimSwapCODPressID').dblclick();

  await phone.shows(WAIT);
  await phone.sees('Please have cash ready');
  await phone.until(() => phone.backend.received('requestType=true').length);
  assert.equal(await phone.find('regCompleteNextBtnId').count(), 0);
  setStep(phone.backend.state, person, 'PENDING');
  await pollUntil(phone, 'regCompleteNextBtnId');
  await phone.press('regCompleteNextBtnId');
  await phone.shows('ripTextId');
  assert.deepEqual([ordersOf(phone, person), person.balance], [['SIM_SWAP 5000 PAID'], 12_500]);
});

journey('an eSIM is paid from the balance, in Arabic; the wait goes on after it was covered', async phone => {
  const person = await openAs(phone, WITH_ADDRESS, {
    ...rightToLeft,
    stored: { ...rightToLeft.stored, ...social.stored, ...offerEsims(phone) },
  });
  await openSwap(phone);
  await phone.shows('radioButtonOptionESimTestId');
  assert.ok(await phone.find('SimSwapNextPressID').isDisabled());
  await phone.press('radioButtonOptionESimTestId');
  await phone.press('SimSwapNextPressID');
  await bookDelivery(phone);
  // The answer is lost, but the profile tells that the order was paid.
  phone.backend.steer({ path: '/productorder', method: 'POST', loseAnswer: true });
  await phone.press('SimSwapBalancePressID');
  await phone.press('PaymentSuccessNextID');
  await phone.shows(WAIT);
  await phone.press('TopUpTabRouteID');
  await phone.shows('TopUpHomeScreenOption3ID');
  setStep(phone.backend.state, person, 'PENDING');
  await phone.back();
  await phone.shows('regCompleteNextBtnId');
  await openSwap(phone);
  await phone.shows('ripTextId');
  assert.deepEqual([ordersOf(phone, person), person.balance], [['SIM_SWAP 10000 PAID'], 2500]);
});

journey('an order without an answer is not sent again, and the menu leads to its delivery', async phone => {
  const person = await reachPayment(phone, WITH_ADDRESS);
  phone.backend.steer({ path: '/productorder', method: 'POST', loseAnswer: true });
  // The profile would tell of the order. Neither the screen nor the menu gets it at first.
  const outage = { path: '/users/profile', status: 500, always: true };
  phone.backend.steer(outage);
  await phone.press('SimSwapBalancePressID');
  await phone.sees('We could not confirm your payment');
  await dismissAlert(phone);
  await phone.press('menu-SIM_SWAP');
  await dismissAlert(phone);
  outage.path = 'is over';
  await phone.press('menu-SIM_SWAP');
  await phone.shows(WAIT);
  assert.deepEqual([ordersOf(phone, person), person.balance], [['SIM_SWAP 5000 PAID'], 7500]);
});

journey('without a price nothing goes on, and a swap that was left begins anew', async phone => {
  await openAs(phone, WITH_ADDRESS);
  phone.backend.steer({ path: '/product/simswap', status: 500 });
  await openSwap(phone);
  await phone.page.getByText('Retry').click();
  await phone.press('SimSwapNextPressID');
  // A server that is away does not make the password wrong.
  phone.backend.steer({ path: '/openid-connect/token', status: 503 });
  await validate(phone);
  await dismissAlert(phone);
  await validate(phone);
  await bookDelivery(phone);
  await phone.back();
  await phone.press('BttmSheetSimSwapConfirmPressID');
  await phone.press('menu-SIM_SWAP');
  await phone.press('SimSwapNextPressID');
  await phone.shows('SimSwapEnterPasswordID');
  assert.equal(await phone.find('SimSwapEnterPasswordID').inputValue(), '');
});

for (const [when, isAccepted] of [
  ['its courier has accepted', true],
  ['he has not', false],
] as const)
  journey(`a swap can be tracked after a top-up, when ${when}`, async phone => {
    const { state, book } = phone.backend;
    const person = state.find('7701000028')!;
    // The tracking may still hear of an earlier swap at first.
    const earlier = { ...person.delivery, status: 'DELIVERED', merchantOrderId: 'old' };
    if (isAccepted) phone.backend.steer({ path: 'requestType=SIM_SWAP', body: earlier });
    else setStep(state, person, 'NO_COURIER');
    book.pay(book.place(person, { type: 'TOP_UP', amount: 5000 }), { method: 'CARD' });
    await openAs(phone, person.phoneNo, { hasClock: true });
    await openSwap(phone);
    if (!isAccepted) {
      await phone.shows(WAIT);
      setStep(state, person, 'PENDING');
      await pollUntil(phone, 'regCompleteNextBtnId');
      await phone.press('regCompleteNextBtnId');
    }
    await pollUntil(phone, 'ripTextId');
  });

journey('a swap whose papers were refused at first is told on a new phone, and ends at home', async phone => {
  const person = phone.backend.state.find('7701000028')!;
  person.activationStatus = 'KYC_FAILED_SIM_SWAP';
  await signInAs(phone, person.phoneNo);
  await phone.press('HomeSimSwapDetailsButtonID');
  await phone.sees(/There is an issue with your documents/);
  person.activationStatus = 'ACTIVATED';
  await phone.press('activationErrorRefreshId');
  await phone.press('onActivationCompletedHomeButton');
  await phone.sees(/Your balance/);
});
