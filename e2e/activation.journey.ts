import assert from 'node:assert/strict';
import { provisioning } from '../local-backend/provisioning';
import { journey, type Phone } from './harness';
import { closeResult } from './sheets';
import { isSignedIn, openAs, PASSWORD } from './signedIn';
import { stored, storeNoSecretsAfter } from './storage';

const WAITING = '7701000401';
const STATUS = '/user/details?id=';

const savedFor = (username: string) => ({
  secrets: { 'app.tazu.credentials': JSON.stringify({ username, password: PASSWORD }) },
});

/** Lets the hold screen's pauses go by until something has happened. */
const waitFor = async (phone: Phone, isThere: () => Promise<unknown>) => {
  await phone.until(async () => {
    await phone.page.clock.fastForward(15_000);
    await phone.leaveAlone(200);
    return isThere();
  });
};

const openHoldScreen = async (phone: Phone, number: string, savedName = '') => {
  const person = await openAs(phone, number, { ...(savedName ? savedFor(savedName) : {}), hasClock: true });
  await phone.shows('PollingScreenOnHoldTextID');
  return person;
};

const pressHome = async (phone: Phone) => {
  await waitFor(phone, () => phone.find('onActivationCompletedHomeButton').count());
  await phone.press('onActivationCompletedHomeButton');
};

journey('the wait outlasts a failed call, and ends on the home screen', async phone => {
  phone.backend.steer({ path: STATUS, status: 500 });
  const person = await openHoldScreen(phone, WAITING, 'SARA0401@example.com');
  await phone.back();
  await pressHome(phone);
  await isSignedIn(phone);
  assert.equal(person.registration, 'ACTIVATED');
});

journey('whoever closes the app when Home appears is still signed in at the next start', async phone => {
  provisioning(phone.backend.state.find(WAITING)!).statuses = ['ACTIVATED'];
  await openHoldScreen(phone, WAITING, 'SARA0401@example.com');
  await storeNoSecretsAfter(phone, 'homeMsisdnNumberId');
  await pressHome(phone);
  await phone.shows('homeMsisdnNumberId');
  await phone.restart();
  await isSignedIn(phone);
});

journey('the saved password of an earlier user opens no account', async phone => {
  provisioning(phone.backend.state.find(WAITING)!).statuses = ['ACTIVATED'];
  await openHoldScreen(phone, WAITING, '07701000001');
  await pressHome(phone);
  await closeResult(phone, 'Your line is active. Please login');
  await phone.shows('orderNewSimBtnId');
  assert.equal(phone.backend.received('/user/account/status').length, 0);
});

journey('a number that Kivo keeps ends the wait', async phone => {
  await openHoldScreen(phone, '7701000405');
  await waitFor(phone, () => phone.find('activationErrorTextId').count());
  await phone.sees('Dear customer, you cannot transfer');
  await phone.page.clock.fastForward(60_000);
  await phone.leaveAlone();
  assert.equal(phone.backend.received(STATUS).length, 1);
  await phone.back();
  await phone.shows('activationErrorTextId');
  await phone.page
    .getByRole('button', { name: /log ?out/i })
    .last()
    .click();
  await phone.shows('orderNewSimBtnId');
});

journey('once the identity is accepted after all, a refresh leads back to the wait', async phone => {
  await openHoldScreen(phone, '7701000402');
  await waitFor(phone, () => phone.find('activationErrorTextId').count());
  await phone.sees('more than 7 SIMs');
  await phone.press('activationErrorRefreshId');
  await waitFor(phone, () => phone.find('onActivationCompletedHomeButton').count());
});

journey('the hold screen is left by logging out', async phone => {
  await openAs(phone, WAITING);
  await phone.page.getByLabel(/log ?out/i).click();
  await phone.shows('orderNewSimBtnId');
  await phone.until(async () => (await stored(phone, 'USER_ID')) === ' ');
  await phone.until(() => phone.backend.received('/openid-connect/logout').length);
});
