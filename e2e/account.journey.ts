import assert from 'node:assert/strict';
import { journey, rightToLeft, type Phone, type Start } from './harness';
import { choosePlan, join, seenHint, shownNumber } from './joining';
import { closeResult, tapBesideSheet } from './sheets';
import { choose, openAsNewcomer, PASSWORD } from './signedIn';
import { fillForm, pickBirthDate, typePassword } from './signUp';
import { stored, storedCredential, storeNoSecretsAfter } from './storage';

const ACTIVATION = '/user/activate/v2';

const activations = (phone: Phone) => phone.backend.received(ACTIVATION).map(({ body }) => JSON.parse(body));

const openAccountStep = (phone: Phone, start: Start = {}, journeyType?: 'KIVO_MNP') =>
  openAsNewcomer(
    phone,
    { stage: 'REGISTRATION', journeyType },
    { ...start, stored: { ...seenHint, ...start.stored } },
  );

const next = async (phone: Phone, button = 'acNextId') => {
  await phone.waitForButtons();
  await phone.press(button);
};

const goOnToDelivery = async (phone: Phone) => {
  await phone.press('acCompletedNextId');
  await phone.shows('homeDeliveryBtnId');
  assert.equal(await stored(phone, 'ACCOUNT_CREATION_FLAG'), '1');
};

journey('a newcomer signs up by e-mail, once an address is accepted', async phone => {
  await join(phone);
  await choosePlan(phone, '10,000');
  await phone.press('byopNextId');
  await fillForm(phone, ' Lana-2 Al Sharif', 'ali@example.com');
  await phone.press('acNextId');
  await phone.sees('This email is already linked to an account');
  await phone.type('acEmailId', 'lana@throwaway.com');
  await next(phone);
  await phone.sees('throwaway.com e-mail addresses are not secure');

  // As it is copied from an Arabic message.
  await phone.type('acEmailId', '\u200elana@slow.com\u00a0');
  phone.backend.steer({ path: '/check/register', status: 500 });
  await next(phone);
  await phone.sees('Something went wrong. Please try again');
  await tapBesideSheet(phone);
  await next(phone);
  await goOnToDelivery(phone);

  const { firstName, lastName, phoneNo, externalID, registration } =
    phone.backend.state.find('lana@slow.com')!;
  assert.deepEqual([firstName, lastName, registration], ['Lana', 'Al Sharif', 'OTP_VERIFIED']);
  assert.deepEqual(await storedCredential(phone), { username: 'lana@slow.com', password: PASSWORD });
  assert.deepEqual(
    [await stored(phone, 'MSISDN'), await stored(phone, 'EXTERNAL_ID')],
    [`"${phoneNo}"`, externalID],
  );
  assert.doesNotMatch(await phone.page.evaluate(() => JSON.stringify(localStorage)), new RegExp(PASSWORD));
});

journey('a newcomer is not remembered in the place of whoever had the phone before', async phone => {
  await openAccountStep(phone, { stored: { REMEMBER_ME_FLAG: 'true' } });
  await fillForm(phone, 'Lana Sharif', 'lana@example.org');
  await phone.press('acNextId');
  await goOnToDelivery(phone);
  assert.deepEqual(await storedCredential(phone), { username: 'lana@example.org', password: PASSWORD });
  assert.equal(await stored(phone, 'REMEMBER_ME_FLAG'), null);
});

journey('whoever closes the app as soon as he is told of his account is still signed in', async phone => {
  await openAccountStep(phone);
  await fillForm(phone, 'Lana Sharif', 'lana@example.org');
  await storeNoSecretsAfter(phone, 'accreationconfirmationId');
  await phone.press('acNextId');
  await phone.shows('accreationconfirmationId');
  await phone.restart();
  await phone.shows('homeDeliveryBtnId');
  await phone.page.getByRole('button', { name: 'Log out' }).waitFor();
});

journey('a sign-in that gives up is repeated without a second account', async phone => {
  await openAccountStep(phone);
  await fillForm(phone, 'Lana Sharif', 'lana@example.org');
  phone.backend.steer({ path: '/user/account/status', status: 500 });
  await phone.press('acNextId');
  await phone.sees(/^Something went wrong$/);
  await tapBesideSheet(phone);
  await next(phone);
  await goOnToDelivery(phone);
  assert.equal(activations(phone).length, 1);
});

journey('a password that was changed after a sign-in that gave up is the one that works', async phone => {
  const person = await openAccountStep(phone);
  await fillForm(phone, 'Lana Sharif', 'lana@example.org');
  phone.backend.steer({ path: '/user/account/status', status: 500 });
  await phone.press('acNextId');
  await closeResult(phone, /^Something went wrong$/);
  for (const field of ['acPwd1Id', 'acPwd2Id']) await phone.type(field, 'Tazu2025');
  await next(phone);
  await goOnToDelivery(phone);
  assert.equal(person.password, 'Tazu2025');
  assert.deepEqual(await storedCredential(phone), { username: 'lana@example.org', password: 'Tazu2025' });
  assert.equal(activations(phone).length, 1);
});

journey('an account whose activation was never answered is found and signed in to', async phone => {
  const person = await openAccountStep(phone);
  await fillForm(phone, 'Lana Sharif', 'lana@example.org');
  phone.backend.steer({ path: ACTIVATION, loseAnswer: true });
  phone.backend.steer({ path: '/user-session/stage', status: 500 });
  await phone.press('acNextId');
  await phone.sees('Something went wrong. Please try again');
  await tapBesideSheet(phone);
  await phone.type('acEmailId', 'another@example.org');
  await next(phone);
  await closeResult(phone, 'already been created with lana@example.org');
  await phone.type('acEmailId', 'lana@example.org');
  await next(phone);
  await goOnToDelivery(phone);
  assert.equal(activations(phone).filter(({ email }) => email === 'lana@example.org').length, 1);
  assert.equal(await stored(phone, 'EXTERNAL_ID'), person.externalID);
  assert.deepEqual(await storedCredential(phone), { username: 'lana@example.org', password: PASSWORD });
});

journey('a number that was lost meanwhile is chosen anew', async phone => {
  await join(phone);
  await choosePlan(phone, '10,000');
  await phone.press('byopNextId');
  await fillForm(phone, 'Lana Sharif', 'lana@example.org');
  const lost = phone.backend.state.people.at(-1)!.phoneNo;
  phone.backend.steer({ path: '/user/status', body: { disabled: true } });
  await phone.press('acNextId');
  await phone.sees('purchased by someone else');
  assert.equal(activations(phone).length, 0);
  await tapBesideSheet(phone);

  await phone.until(async () => ![`0${lost}`, ''].includes(await shownNumber(phone)));
  const another = await shownNumber(phone);
  await next(phone, 'byopNextId');
  await choose(phone, 'acSignUpGmailId', 'New Comer');
  await goOnToDelivery(phone);
  assert.equal(`0${phone.backend.state.find('newcomer@example.com')!.phoneNo}`, another);
  assert.equal(await stored(phone, 'IS_SOCIAL_LOGIN'), 'true');
  assert.equal(await storedCredential(phone), null);
});

journey('a provider that tells no name is followed by the question for it', async phone => {
  const person = await openAccountStep(phone, { os: 'ios' });
  await choose(phone, 'acSignUpGmailId', 'Rana Najim');
  await phone.sees('You already have a tazu line using this account');
  await tapBesideSheet(phone);

  await choose(phone, 'acSignUpAppleId', 'Without a name');
  assert.equal(await phone.find('acName1Id').inputValue(), '');
  await phone.type('acName1Id', 'Zana');
  await phone.press('acNextId');
  await phone.sees('at least two characters long');
  await phone.type('acName1Id', 'Zana Omar7');
  for (let failure = 0; failure < 7; failure += 1) phone.backend.steer({ path: '/broker/', status: 500 });
  await next(phone);
  await phone.sees(/^Something went wrong$/);
  assert.equal(phone.backend.received('/broker/').length, 7);

  await tapBesideSheet(phone);
  await next(phone);
  await goOnToDelivery(phone);
  assert.deepEqual([person.lastName, person.loginProvider, person.dob], ['Omar', 'apple', '']);
});

journey('somebody who moves a number signs up by e-mail, in Arabic', async phone => {
  const person = await openAccountStep(phone, rightToLeft, 'KIVO_MNP');
  await phone.press('acSignupBtnId');
  await phone.type('acMnpName1Id', 'لانا٣');
  await phone.type('acMnpName4Id', 'شريف');
  await phone.type('acEmailId', 'lana@example.org');
  await phone.press('AccountCreationDobID');
  await phone.press('datePickerCancel');
  assert.equal(await phone.find('acNextId').getAttribute('aria-disabled'), 'true');
  await pickBirthDate(phone);
  await phone.press('acNextId');

  await typePassword(phone);
  phone.backend.steer({ path: ACTIVATION, body: { status: 'PENDING' } });
  await phone.press('acPwdNextId');
  await tapBesideSheet(phone);
  await next(phone, 'acPwdNextId');
  await goOnToDelivery(phone);
  assert.deepEqual([person.firstName, person.lastName, person.dob], ['لانا', 'شريف', '05/01/1990']);
  assert.equal(phone.backend.received('/user/status').length, 0);
});

journey('somebody who moves a number completes what a provider tells', async phone => {
  const person = await openAccountStep(phone, {}, 'KIVO_MNP');
  await choose(phone, 'acSignUpFbId', 'without e-mail');
  await pickBirthDate(phone);
  await phone.type('acMnpName2Id', 'O');
  await phone.press('acNextId');
  await phone.sees('Please enter at least 2 characters');
  await phone.type('acMnpName2Id', 'Omar');
  await next(phone);
  await goOnToDelivery(phone);
  assert.deepEqual(
    [person.firstName, person.name2, person.dob, person.emailId],
    ['New', 'Omar', '05/01/1990', '2@facebook.com'],
  );
});
