import assert from 'node:assert/strict';
import { topUpByVouchers } from './buying';
import { journey, type Phone } from './harness';
import { bringNetworkBack, pressAsNetworkGoes } from './network';
import { openScreen } from './openScreen';
import { openSetting } from './settings';
import { closeResult } from './sheets';
import { openAs, signIn, signInFromStart } from './signedIn';

const SARA = '7701000001';
const balance = 'Your balance is 12,500 IQD';

const tabs = ['DashBoardTabRouteID', 'InviteFrndsMainScreenID', 'SettingsTabRouteID'];

const pressLocked = (phone: Phone, tab: string) => phone.find(tab).click({ force: true });

/** Presses all tabs but the top-up, in vain. */
const areLocked = async (phone: Phone) => {
  for (const tab of tabs) await pressLocked(phone, tab);
  await phone.leaveAlone();
  assert.equal(await phone.page.getByText(/Personal settings|How would you like to pay/).count(), 0);
  assert.equal(await phone.page.getByTestId('homeNotificationBellId').isVisible(), true);
};

journey('the tabs open with the data of the home screen', async phone => {
  const release = phone.backend.hold({ path: '/usagedetails/', always: true });
  await openAs(phone, SARA);
  await pressLocked(phone, 'TopUpTabRouteID');
  await areLocked(phone);

  release();
  await phone.sees(balance);
  await phone.press('SettingsTabRouteID');
  await phone.shows('menuSignOut');
  await phone.press('TopUpTabRouteID');
  await phone.sees('How would you like to pay?');
  await phone.press('backButton');
  await phone.shows('menuSignOut');
});

journey('a disabled line can only be topped up, and opens with that', async phone => {
  await openAs(phone, '7701000004');
  await phone.sees(balance);
  await areLocked(phone);
  // This part of the round button stands above the bar.
  await phone
    .find('NavigationTopUpID')
    .locator('..')
    .click({ position: { x: 34, y: 10 } });
  await phone.sees('How would you like to pay?');
  await topUpByVouchers(phone, '5000');
  await closeResult(phone, 'Your payment has been successfully processed');
  await phone.press('SettingsTabRouteID');
  await phone.shows('menuSignOut');
});

/** The colours above and below the screen. */
const bars = (phone: Phone) =>
  Promise.all(
    ['TopSafeArea', 'BottomSafeArea'].map(id =>
      phone.page.getByTestId(id).evaluate(area => getComputedStyle(area).backgroundColor),
    ),
  );

journey('the areas above and below the screen take its colours', async phone => {
  const have = (top: string, bottom: string) =>
    phone.until(async () => (await bars(phone)).join() === [top, bottom].join());
  const violet = 'rgb(61, 1, 189)';
  const grey = 'rgb(246, 246, 246)';
  const white = 'rgb(255, 255, 255)';

  await phone.open();
  await have(violet, violet);
  await signInFromStart(phone, SARA);
  await phone.sees(balance);
  await have(grey, white);
  await phone.press('TopUpTabRouteID');
  await have('rgb(85, 0, 216)', grey);
});

journey('a browser that darkens pages leaves the colours alone', async phone => {
  await openAs(phone, SARA);
  await phone.sees(balance);
  await phone.page.emulateMedia({ colorScheme: 'dark' });
  const look = () => phone.page.getByText('This month').screenshot();
  const before = await look();
  const browser = await phone.page.context().newCDPSession(phone.page);
  await browser.send('Emulation.setAutoDarkModeOverride', { enabled: true });
  assert.deepEqual(await look(), before);
});

const isCalled = (phone: Phone, title: string) =>
  phone.until(async () => (await phone.page.title()) === title);

journey('the page’s title names the screen, also one whose heading is a drawing', async phone => {
  await phone.open();
  await phone.press('onboardingloginBtnId');
  await isCalled(phone, 'Login to tazu – Tazu');
  await openScreen(phone, 'PLAN_SELECTION');
  await isCalled(phone, 'Build your plan – Tazu');
  await phone.back();
  await isCalled(phone, 'Login to tazu – Tazu');

  // On a wide window the app stands in a frame.
  await phone.page.setViewportSize({ width: 1280, height: 800 });
  await phone.restart();
  await phone.page.frameLocator('iframe').getByTestId('onboardingloginBtnId').click();
  await isCalled(phone, 'Login to tazu – Tazu');
});

journey("the browser's back button leads from screen to screen, and then out", async phone => {
  await phone.open();
  // The driver's own step back passes over nothing. Chromium says for which entries the button would.
  const browser = await phone.page.context().newCDPSession(phone.page);
  const issues: (string | undefined)[] = [];
  browser.on('Audits.issueAdded', ({ issue }) => issues.push(issue.details.genericIssueDetails?.errorType));
  await browser.send('Audits.enable');

  await phone.press('onboardingloginBtnId');
  await phone.press('loginForgotPwdId');
  await phone.shows('forgetpwdemailId');
  // Two presses, before the page has heard of the first.
  await phone.page.evaluate(() => history.go(-2));
  await phone.hides('forgetpwdemailId');
  // The page has two entries of its own by now: a third press at once would lead out.
  await phone.until(() => phone.page.evaluate(() => history.state.place === 1));
  await phone.page.goBack();
  await phone.hides('loginEmailId');
  await phone.press('languageDropdown');
  await phone.shows('languageSelectorDropDownArabicOption');
  await phone.page.goBack();
  await phone.hides('languageSelectorDropDownArabicOption');
  await phone.shows('onboardingloginBtnId');
  assert.ok(!issues.includes('NavigationEntryMarkedSkippable'));
  await phone.page.goBack();
  await phone.until(async () => phone.page.url() === 'about:blank');
});

journey('the page keeps its title under a sheet that has no heading', async phone => {
  await openAs(phone, SARA);
  await phone.press('TopUpTabRouteID');
  await isCalled(phone, 'Top-up – Tazu');
  await phone.press('TopUpHomeScreenOption3ID');
  await phone.shows('VoucherViewScanID');
  await phone.leaveAlone();
  await isCalled(phone, 'Top-up – Tazu');
});

journey('the tabs have their icons over their labels, also on a tablet', async phone => {
  await openAs(phone, SARA);
  // A wide window shows the app in a frame, which is made as large as a tablet here.
  await phone.page.setViewportSize({ width: 800, height: 1100 });
  await phone.restart();
  await phone.page.addStyleTag({ content: '.phone { width: 768px !important; height: 1024px !important }' });
  await phone.page.frames()[1].evaluate(() => location.reload());
  const tab = phone.page.frameLocator('iframe').getByTestId('HomeTabRouteID');
  const [icon, label] = [
    await tab.locator('svg').first().boundingBox(),
    await tab.getByText('Home').boundingBox(),
  ];
  assert.ok(icon!.height > 20, 'It can be seen');
  assert.ok(icon!.y + icon!.height <= label!.y + 1, 'It stands over the label');
});

journey('the balance is in sight on a small phone that lies on its side', async phone => {
  await openAs(phone, SARA);
  await phone.page.setViewportSize({ width: 568, height: 320 });
  await phone.restart();
  const app = phone.page.frameLocator('iframe');
  const balanceBox = (await app.getByText(balance).boundingBox())!;
  const topUp = (await app.getByTestId('NavigationTopUpID').boundingBox())!;
  assert.ok(balanceBox.y + balanceBox.height < topUp.y - 50, 'The round top-up button stands below it');
});

journey('a page that both know does not stay open over a sign-in', async phone => {
  await phone.open();
  await phone.sees('Join us now!');
  await openScreen(phone, 'ABOUT_QELO');
  await phone.sees('About Tazu');
  await openScreen(phone, 'LOGIN_ROUTE');
  await signIn(phone, SARA);
  await phone.sees(balance);
});

const redemptions = (phone: Phone) => phone.backend.received('/coupon/redeem').length;

/** Leaves a promo code held back. */
const redeemOffline = async (phone: Phone) => {
  await openAs(phone, SARA);
  await phone.sees(balance);
  await openSetting(phone, 'PROMO_SETTINGS');
  await phone.type('PromoCode', 'EID+ALL');
  await pressAsNetworkGoes(phone, 'SubmitPromoCode');
};

/** The offline page closes as soon as the app hears of the network, so that is back in the moment of the press. */
const tryAgainOnline = async (phone: Phone) => {
  await phone.page.evaluate(() =>
    window.addEventListener('mousedown', () => void Reflect.deleteProperty(navigator, 'onLine'), true),
  );
  await phone.page.getByText('Try again', { exact: true }).last().click();
};

journey('a request made without network is sent once', async phone => {
  await redeemOffline(phone);
  await phone.leaveAlone();
  assert.equal(redemptions(phone), 0);

  await tryAgainOnline(phone);
  await phone.sees('Hooray!');
  await phone.leaveAlone();
  assert.equal(redemptions(phone), 1);
});

journey(
  '"Try again" sends it, too, when the device goes on saying "offline" though a server answers',
  async phone => {
    await redeemOffline(phone);
    await phone.page.getByText('Try again', { exact: true }).last().dblclick();
    await phone.sees('Hooray!');
    await phone.leaveAlone();
    assert.equal(redemptions(phone), 1);
  },
);

journey('what was held back is given up once the network is back without a press', async phone => {
  await redeemOffline(phone);
  await bringNetworkBack(phone);
  await phone.sees('Something went wrong. Please try again');
  assert.equal(redemptions(phone), 0);

  await phone.waitForButtons();
  await phone.press('SubmitPromoCode');
  await phone.sees('Hooray!');
  assert.equal(redemptions(phone), 1);
});

/** Leaves the app and comes back, as if after a while. */
const leaveFor = (phone: Phone, minutes: number) =>
  phone.page.evaluate(time => {
    for (const state of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
      localStorage.setItem('APP_IN_BACKGROUND_TIME', String(Date.now() - time));
    }
  }, minutes * 60_000);

journey('whoever comes back after two hours finds the app started afresh', async phone => {
  await phone.open();
  await phone.sees('Join us now!');
  let starts = 0;
  phone.page.on('load', () => (starts += 1));
  await leaveFor(phone, 119);
  await phone.leaveAlone();
  assert.equal(starts, 0);
  await leaveFor(phone, 120);
  await phone.until(() => starts === 1);
  await phone.sees('Join us now!');
});

journey('a page that was opened out of sight is not loaded anew when it comes into view', async phone => {
  await phone.open();
  await phone.page.addInitScript(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true });
    localStorage.setItem('APP_IN_BACKGROUND_TIME', '1');
  });
  await phone.restart();
  await phone.sees('Join us now!');
  let starts = 0;
  phone.page.on('load', () => (starts += 1));
  await phone.page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'visible' });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await phone.leaveAlone(1500);
  assert.equal(starts, 0);
});

journey("another site's page cannot show the app in a frame of its own", async phone => {
  await openAs(phone, SARA);
  await phone.sees(balance);
  await phone.page.goto(`${phone.backend.url}/outside/partner/vouchers`);
  await phone.page.evaluate(address => {
    document.body.appendChild(document.createElement('iframe')).src = address;
  }, phone.backend.appUrl);
  await phone.page.frameLocator('iframe').getByRole('link', { name: 'Tazu' }).waitFor();
});
