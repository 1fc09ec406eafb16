import assert from 'node:assert/strict';
import { mailbox } from '../local-backend/outside/inbox';
import { chosen } from '../local-backend/services/settings';
import { journey, type Phone } from './harness';
import { openScreen } from './openScreen';
import { dismissAlert, openSetting, openSettingAs } from './settings';
import { tapBesideSheet } from './sheets';
import { openAs, signInFromStart } from './signedIn';
import { stored } from './storage';

const SARA = '7701000001';

const switchOf = (phone: Phone, name: string | RegExp) => phone.page.getByRole('switch', { name });
const flip = (phone: Phone, name: string | RegExp) => switchOf(phone, name).click();
const stands = (phone: Phone, name: string | RegExp, isOn: boolean) =>
  phone.until(async () => (await switchOf(phone, name).isChecked()) === isOn);

journey('alerts are saved as they are shown, and go back when that fails', async phone => {
  const set = {
    referals: false,
    user_alert: true,
    renewal_alert: true,
    plan_expiry_alerts: false,
    top_up_and_payment: true,
  };
  const kept = { NOTIFICATION_SETTING: JSON.stringify({ main: true, ...set, enabledNotificationCount: 3 }) };
  const sara = await openSettingAs(phone, SARA, 'NOTIFICATION_SETTING', { stored: kept });
  phone.backend.steer({ path: '/user/notification', status: 500 });
  await flip(phone, 'Enable notifications?');
  await dismissAlert(phone);
  await stands(phone, 'Usage alerts', true);
  await stands(phone, 'Referrals', false);
  assert.equal(await stored(phone, 'NOTIFICATION_SETTING'), kept.NOTIFICATION_SETTING);

  await flip(phone, 'Enable notifications?');
  await flip(phone, 'Referrals');
  await phone.until(() => phone.backend.received('/user/notification')[2]?.status);
  await stands(phone, 'Enable notifications?', true);
  const on = Object.entries(chosen(sara).profile.notification!).filter(([, isOn]) => isOn);
  assert.deepEqual(on, [['referals', true]]);

  // The switches are hers: the next subscriber neither sees them nor has them saved.
  await phone.press('SettingsTabRouteID');
  await phone.press('menuSignOut');
  await phone.press('ConfirmButtonID');
  await signInFromStart(phone, '7701000752');
  await openSetting(phone, 'NOTIFICATION_SETTING');
  await stands(phone, 'Usage alerts', true);
  await phone.leaveAlone();
  assert.equal(phone.backend.received('/user/notification').length, 3);
});

journey('pay as you go starts from what the operator has, and shows no more than that', async phone => {
  const sara = await openAs(phone, SARA);
  await phone.sees(/Your balance/);
  await phone.settle();
  phone.backend.steer({ path: '/usagedetails/', status: 500 });
  await phone.comeBack();
  await phone.until(() => phone.backend.received('/usagedetails/').some(({ status }) => status === 500));
  await phone.settle();
  chosen(sara).payGoServices = 'IntlSMS,LclVAS';
  await openSetting(phone, 'PAYGO_SETTINGS');
  await stands(phone, 'International SMS', true);

  await flip(phone, 'Roaming data');
  await phone.until(() => chosen(sara).payGoServices === 'IntlSMS,RoamData,LclVAS');
  phone.backend.steer({ path: '/my-plan/subscription?', method: 'PUT', body: { _resultCode: '0' } });
  await flip(phone, 'Local voice');
  await phone.sees(/We couldn’t save your changes/);
  await tapBesideSheet(phone);
  await stands(phone, 'Local voice', false);

  phone.backend.steer({ path: '/my-plan/subscription?', method: 'PUT', loseAnswer: true });
  await flip(phone, 'International SMS');
  await tapBesideSheet(phone);
  await stands(phone, 'International SMS', false);
  assert.equal(chosen(sara).payGoServices, 'RoamData,LclVAS');
});

journey('pay as you go shows no switch until the operator’s are known', async phone => {
  const outage = { path: '/usagedetails/', status: 500, always: true };
  phone.backend.steer(outage);
  await openSettingAs(phone, SARA, 'PAYGO_SETTINGS');
  await phone.shows('ComponentGenericErrorID');
  assert.equal(await phone.page.getByRole('switch').count(), 0);
  await phone.settle();
  outage.path = 'is over';
  await phone.page.getByRole('button', { name: 'Retry' }).click();
  await stands(phone, 'Local voice', true);
});

journey('a retry reads the profile first, where an outage has kept it away', async phone => {
  const outage = { path: '/users/profile', status: 500, always: true };
  phone.backend.steer(outage);
  const retryAfterIt = async () => {
    await phone.settle();
    outage.path = 'is over';
    await phone.page.getByRole('button', { name: 'Retry' }).click();
  };
  await openSettingAs(phone, SARA, 'PAYGO_SETTINGS');
  await retryAfterIt();
  await stands(phone, 'Local voice', true);

  outage.path = '/users/profile';
  await openSettingAs(phone, SARA, 'PERSONAL_SETTINGS');
  await phone.press('personalAddress');
  await retryAfterIt();
  await phone.shows('address-street');
});

journey('a renewal that could not be switched off does not look off', async phone => {
  const omar = await openSettingAs(phone, '7701000202', 'ABOUT_QELO');
  await openScreen(phone, 'AUTO_RENEWAL_SETTINGS');
  const renewals = [
    ['Main plan auto-renewal', () => omar.plan!.ends],
    [/Pendra/, () => omar.addons.find(({ item }) => item === '630')!.endsAt],
  ] as const;
  for (const [name, isEnded] of renewals) {
    phone.backend.steer({ path: '/my-plan/user/', method: 'POST', body: { status: { 480: 'FAIL' } } });
    await flip(phone, name);
    await dismissAlert(phone);
    await stands(phone, name, true);
    await flip(phone, name);
    await phone.until(isEnded);
    await stands(phone, name, false);
  }
  assert.equal(
    phone.backend.received('/my-plan/user/').filter(({ body }) => body.includes('autoRenew')).length,
    4,
  );
});

journey('a message is read, followed and deleted, and the bell counts', async phone => {
  const sara = await openAs(phone, SARA);
  const bellSays = (count: string) =>
    phone.until(async () => (await phone.find('homeNotificationBellId').innerText()) === count);
  await bellSays('2');
  await phone.press('homeNotificationBellId');
  await phone.press('message-roaming');
  await phone.sees(/keeps you online on your trip/);
  await phone.press('homeButton');
  await bellSays('1');

  await phone.press('homeNotificationBellId');
  phone.backend.steer({ path: '/inbox/remove', status: 500 });
  await phone.find('delete-welcome').press('Enter');
  await dismissAlert(phone);
  await phone.find('delete-welcome').press('Enter');
  await phone.hides('message-welcome');
  await phone.press('message-share-credit');
  await phone.hides('message-share-credit');
  await phone.until(() => mailbox(sara).read.has('share-credit') && mailbox(sara).removed.has('welcome'));

  // The bell is pressed before the messages have come.
  const outage = { path: '/inbox', status: 500, always: true };
  phone.backend.steer(outage);
  await phone.restart();
  await phone.sees(/Your balance/);
  await phone.press('homeNotificationBellId');
  await phone.shows('ComponentGenericErrorID');
  outage.path = 'is over';
  await phone.page.getByText('Retry').click();
  await phone.shows('message-roaming');
  await phone.press('homeButton');
  await bellSays('');
});

journey('on a slow network the row for a SIM swap shows a wait, which can be left', async phone => {
  await openAs(phone, SARA, { hasClock: true });
  await phone.sees(/Your balance/);
  await phone.settle();
  const answer = phone.backend.hold({ path: '/users/profile', always: true });
  await phone.press('SettingsTabRouteID');
  await phone.shows('menuWait');
  await phone.page.clock.fastForward(8000);
  await phone.press('menu-SIM_SWAP');
  await phone.shows('menuWait');
  await phone.press('HomeTabRouteID');
  answer();
  await phone.settle();
  await phone.press('SettingsTabRouteID');
  await phone.press('menu-ABOUT_QELO');
  await phone.sees('About Tazu');
});

journey(
  'the settings tab leads back to its menu, and a SIM swap under way into the home tab',
  async phone => {
    const sara = await openSettingAs(phone, SARA, 'ABOUT_QELO');
    await phone.sees('About Tazu');
    Object.assign(sara, { activationStatus: 'SIM_SWAP', order: { orderNumber: '77' } });
    await openSetting(phone, 'SIM_SWAP');
    await phone.until(
      async () => (await phone.find('HomeTabRouteID').getAttribute('aria-selected')) === 'true',
    );
  },
);
