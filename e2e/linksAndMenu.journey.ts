import assert from 'node:assert/strict';
import { daysFromNow } from '../local-backend/person';
import { journey, type Phone } from './harness';
import { openAs } from './signedIn';

/** Each link comes while the screen of the one before is open. */
const LINKS = {
  topup: 'How would you like to pay?',
  updateplan: 'Auto-renew subscription',
  stats: 'View details',
  downgrade: 'Current month',
  moredata: 'Add more local data',
  paymentsettings: 'Add new card',
  moreminutes: 'Add more local voice',
  invite: /^Refer a friend and get/,
  settings: 'Manage payment methods',
  addons: 'Data add-ons',
  sharedata: /GB available to send/,
  sharecredit: 'Send credit to a friend',
};

journey('every link opens its screen', async phone => {
  await openAs(phone, '7701000001');
  await phone.sees(/Your balance/);
  const follow = (link: string) => phone.page.evaluate(hash => void (location.hash = hash), link);

  for (const [link, text] of Object.entries(LINKS)) {
    await follow(link);
    // A covered screen is still in the page, but takes no pointer.
    await phone.page.getByText(text).filter({ visible: true }).last().hover();
  }
  const [helpCentre] = await Promise.all([phone.page.context().waitForEvent('page'), follow('help')]);
  await helpCentre.waitForURL(/\/hc\//);
});

const comeBackBy = (phone: Phone, link: string) =>
  phone.page.evaluate(to => {
    location.hash = to;
    document.dispatchEvent(new Event('visibilitychange'));
  }, link);

journey('a link back into the app finds the plan that has begun meanwhile', async phone => {
  const { plan } = await openAs(phone, '7701000003');
  await phone.sees(/Your balance/);
  await phone.settle();
  Object.assign(plan!, { status: 'active', boughtAt: new Date(), endsAt: daysFromNow(30) });
  phone.backend.steer({ path: '/usagedetails', delay: 1500 });
  await comeBackBy(phone, 'moredata');
  await phone.sees(/Valid for (28|29|30) days/);
});

journey('a link that has to wait leaves alone whoever has gone elsewhere meanwhile', async phone => {
  await openAs(phone, '7701000001');
  await phone.sees(/Your balance/);
  await phone.settle();
  phone.backend.steer({ path: '/usagedetails', delay: 2000 });
  await comeBackBy(phone, 'moredata');
  await phone.press('TopUpTabRouteID');
  await phone.settle();
  await phone.leaveAlone(1000);
  await phone.press('TopUpHomeScreenOption1ID');
});

journey('a link that starts the app is followed although the document check opens by itself', async phone => {
  await openAs(phone, '7701000926', { address: '/?os=android#topup' });
  await phone.sees('How would you like to pay?');
});

journey('at a desk, too, a link is followed once, however often the page is loaded', async phone => {
  await openAs(phone, '7701000001');
  await phone.page.setViewportSize({ width: 1280, height: 800 });
  await phone.restart();
  const app = phone.page.frameLocator('iframe');
  await phone.page.evaluate(() => void (location.hash = 'topup'));
  await phone.restart();
  await app.getByText('How would you like to pay?').waitFor();
  await phone.restart();
  await app.getByText(/^Your balance is/).waitFor();
  await phone.settle();
  assert.equal(await app.getByText('How would you like to pay?').count(), 0);
});

journey('a suspended line is not invited to what it may not open', async phone => {
  const person = phone.backend.state.find('7701000204')!;
  Object.assign(person, { line: 'barred', promotions: ['cinema', 'friends'] });
  await openAs(phone, '7701000204');
  await phone.shows('homeScreenLogoutButtonId');
  await phone.settle();
  await phone.leaveAlone(1000);
  assert.equal(await phone.page.getByRole('dialog').count(), 0);
});

const ROWS = {
  PERSONAL_SETTINGS: 'Change password',
  PREFERRED_LANGUAGE: 'Please select your preferred language',
  NOTIFICATION_SETTING: 'Usage alerts',
  PAYMENT_SETTINGS: 'Add new card',
  SIM_SWAP: 'Price of the service:',
  ASSET_EXCHANGE: 'I want to exchange',
  PAYGO_SETTINGS: 'Roaming data',
  PROMO_SETTINGS: 'Submit',
  FRIENDS_FAMILY_SETTINGS: 'Your list is empty',
  ABOUT_QELO: 'About tazu',
};

journey('every row of the settings leads to its screen, and back', async phone => {
  phone.backend.state.find('7701001101')!.friends = { active: true, availableTokens: 4, members: [] };
  await openAs(phone, '7701001101');
  await phone.sees(/Your balance/);
  await phone.press('SettingsTabRouteID');

  for (const [route, text] of Object.entries(ROWS)) {
    await phone.press(`menu-${route}`);
    const shown = phone.page.getByText(text, { exact: true }).filter({ visible: true });
    await shown.waitFor();
    await phone.page.getByRole('button', { name: 'Back', exact: true }).last().click();
    if (route === 'SIM_SWAP') await phone.press('BttmSheetSimSwapConfirmPressID');
    await shown.waitFor({ state: 'detached' });
    // The exchange is a screen of the home tab.
    if (route === 'ASSET_EXCHANGE') await phone.press('SettingsTabRouteID');
  }
  await phone.press('menu-SIM_SWAP');
  await phone.press('DashBoardTabRouteID');
  await phone.settle();
  assert.equal(await phone.find('DashBoardTabRouteID').getAttribute('aria-selected'), 'true');
  await phone.press('SettingsTabRouteID');
  await phone.find('menuSignOut').hover();
  assert.equal(await phone.page.getByTestId(/^menu-/).count(), Object.keys(ROWS).length);
});
