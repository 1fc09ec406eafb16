import assert from 'node:assert/strict';
import { priced } from '../local-backend/carts';
import { journey, type Phone, type Start } from './harness';
import { seenHint, shownNumber } from './joining';
import { agreeToOrder } from './ordering';
import { payElsewhere } from './paying';
import { dismissAlert } from './settings';
import { openAs } from './signedIn';
import { stored } from './storage';

const REJECTED_ONCE = '7701000913';
const CORRECTION = '/user/mnp/profile';

const order = async (phone: Phone, number: string, start?: Start) => {
  const person = await openAs(phone, number, start);
  await agreeToOrder(phone);
  return person;
};

journey('rejected details are corrected and accepted, and the free order is paid once', async phone => {
  const applicant = phone.backend.state.find(REJECTED_ONCE)!;
  applicant.cart = priced({ ...applicant.cart!, couponCode: 'FREELINE' });
  await order(phone, REJECTED_ONCE);
  await phone.press('profileCheckEditId');
  assert.ok(await phone.find('editProfileSubmitId').isDisabled());
  await phone.back();
  await phone.type('acMnpName4Id', 'D');
  await phone.press('editProfileSubmitId');
  await phone.sees('Please enter at least 2 characters');

  await phone.type('acMnpName4Id', 'Al-Daoud 7');
  await phone.press('AccountCreationDobID');
  await phone.type('datePickerInput', '1990-01-01');
  await phone.press('datePickerDone');
  await phone.waitForButtons();
  assert.equal(phone.backend.received(CORRECTION).length, 0);
  assert.equal(phone.backend.book.of(REJECTED_ONCE).payments.length, 0);
  await phone.press('editProfileSubmitId');

  await phone.until(() => phone.backend.book.of(REJECTED_ONCE).orders[0].state === 'PAID');
  await phone.leaveAlone();
  assert.equal(phone.backend.book.of(REJECTED_ONCE).payments.length, 1);
  assert.deepEqual([applicant.lastName, applicant.dob], ['Al-Daoud', '01/01/1990']);
  const { name4, dateOfBirth } = JSON.parse((await stored(phone, 'accountCreationDetails'))!);
  assert.deepEqual([name4, dateOfBirth], ['Al-Daoud', '01/01/1990']);
});

journey('details that are rejected for good lead back to the first screen, signed out', async phone => {
  await order(phone, '7701000915');
  await phone.press('profileCheckRestartId');
  await phone.shows('orderNewSimBtnId');
  await phone.until(async () => (await stored(phone, 'USER_ID')) === ' ');
  await phone.until(() => phone.backend.received('/openid-connect/logout').length);
});

journey('a rejected applicant takes a new number, and keeps his account', async phone => {
  const person = await order(phone, REJECTED_ONCE, { stored: seenHint });
  phone.backend.steer({ path: '/onboarding/journey', status: 204 });
  await phone.press('profileCheckSwitchId');
  await phone.press('journeySwitchConfirmId');
  await dismissAlert(phone);
  await phone.waitForButtons();
  await phone.press('profileCheckSwitchId');
  await phone.press('journeySwitchConfirmId');

  await phone.shows('defaultMsisdnID');
  await phone.settle();
  await phone.restart();
  await phone.until(async () => /^07(?!701000913)\d{9}$/.test(await shownNumber(phone)));
  const number = (await shownNumber(phone)).slice(1);
  await phone.press('byopNextId');
  await agreeToOrder(phone);
  await phone.until(() => phone.backend.book.of(person.user).orders.at(-1)!.type === 'NEW_CONNECTION');
  assert.equal(phone.backend.received('/kyc/details').length, 1);
  assert.deepEqual([person.phoneNo, person.journey.journeyType], [number, 'JOIN_QELO']);
  assert.equal(await stored(phone, 'USER_ID'), person.user);
});

journey('a Kivo number that is paid for on another phone is not given up', async phone => {
  const person = await order(phone, REJECTED_ONCE);
  await phone.press('profileCheckSwitchId');
  payElsewhere(phone, person);
  await phone.press('journeySwitchConfirmId');
  await phone.press('paymentSuccessNextBtnId');
  await phone.sees('Thank you for your order!');
  assert.equal(person.journey.journeyType, 'KIVO_MNP');
});

journey('without a delivery left, the missing items are named and nothing can be scheduled', async phone => {
  await openAs(phone, '7701000926');
  for (const item of ['Fingerprint', 'Terms & Conditions', 'Your Photo']) await phone.sees(item);
  assert.ok(await phone.find('kycScheduleId').isDisabled());
  await phone.back();
  await phone.sees('Action needed');
});
