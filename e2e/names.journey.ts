import assert from 'node:assert/strict';
import { typeCode } from './codes';
import { journey, type Phone } from './harness';
import { join } from './joining';
import { openScreen } from './openScreen';
import { openAs, signInFromStart } from './signedIn';
import { openGallery } from './uiGallery';

const CONTROLS = ['button', 'link', 'textbox', 'checkbox', 'radio', 'switch', 'slider', 'tab', 'dialog'];
const TEST_ID = /^\S+(ID|Id|Btn)\d*$|^[a-z]+[A-Z]\S*$/;

/** What a screen reader finds in the open screens has a name, and not one that was made for tests. */
const isSpoken = async (phone: Phone, screen: string) => {
  await phone.shows(screen);
  const browser = await phone.page.context().newCDPSession(phone.page);
  const { nodes } = await browser.send('Accessibility.getFullAXTree');
  const controls = nodes
    .filter(({ ignored, role }) => !ignored && CONTROLS.includes(role?.value))
    .map(({ role, name }) => ({ role: role?.value, name: String(name?.value ?? '').trim() }));
  assert.ok(controls.length);
  assert.deepEqual(
    controls.filter(({ name }) => !name || TEST_ID.test(name)),
    [],
    `Without a name, near ${screen}`,
  );
};

journey('every control of a newcomer has a name', async phone => {
  await phone.open();
  await phone.press('languageDropdown');
  await isSpoken(phone, 'languageSelectorDropDownKurdishOption');
  await phone.press('languageDropdown');

  await phone.press('onboardingloginBtnId');
  await isSpoken(phone, 'loginEmailId');
  await phone.press('loginForgotPwdId');
  await phone.type('forgetpwdemailId', '7701000001');
  await isSpoken(phone, 'forgetpwdemailId');
  await phone.press('forgetpswdbuttonId');
  await isSpoken(phone, 'otpRetryCodeID');
  await typeCode(phone, '123456');
  await isSpoken(phone, 'resetpswdinputlabel1Id');
});

journey('every control on the way to a number and a plan has a name', async phone => {
  await join(phone);
  await isSpoken(phone, 'planCarouselId');
  await phone.page.getByRole('radio', { name: /15GB.*300 Mins.*15,000 IQD/ }).waitFor();
  await phone.press('iwillchoosemyownNumId');
  await isSpoken(phone, 'cmonMsisdnListId');
  await openScreen(phone, 'PLAN_SELECTION');
  await isSpoken(phone, 'planSelectionFinalPriceID');
});

journey('every control of a subscriber has a name', async phone => {
  await phone.open();
  await signInFromStart(phone, '7701000001');
  await isSpoken(phone, 'homeYourBalanceTxtId');
  await phone.press('DashBoardTabRouteID');
  await phone.press('dashboardDropDownPickerID');
  // The list opens a moment after the press, and only then takes the back key.
  await phone.page.getByRole('radio').first().waitFor();
  await isSpoken(phone, 'dashboardDropDownPickerID');
  await phone.back();
  await phone.press('DashboardViewDetailsButtonID');
  await isSpoken(phone, 'DashboardTotalUsageLableID');
});

for (const page of ['Headers', 'Inputs', 'Parts', 'Pickers']) {
  journey(`every widget has a name: ${page}`, async phone => {
    await openGallery(phone, page);
    await isSpoken(phone, 'events');
  });
}

const focused = (phone: Phone) =>
  phone.page.evaluate(() => document.activeElement?.getAttribute('data-testid'));

/** Moves on with the Tab key until a control has the focus. */
const tabTo = async (phone: Phone, testId: string) => {
  await phone.shows(testId);
  for (let tabs = 0; (await focused(phone)) !== testId; tabs++) {
    assert.ok(tabs < 30, `The Tab key does not reach ${testId}`);
    await phone.page.keyboard.press('Tab');
  }
};

journey('the keyboard is enough to sign in', async phone => {
  await phone.open();
  const { keyboard } = phone.page;
  await tabTo(phone, 'onboardingloginBtnId');
  await keyboard.press('Enter');
  await tabTo(phone, 'rememberCircleID');
  await keyboard.press('Space');
  assert.equal(await phone.find('rememberCircleID').isChecked(), true);
  await tabTo(phone, 'loginEmailId');
  await keyboard.type('7701000001');
  await keyboard.press('Enter');
  await phone.until(async () => (await focused(phone)) === 'loginPwdId');
  await keyboard.type('Tazu2024');
  await keyboard.press('Enter');
  await phone.shows('homeYourBalanceTxtId');
});

journey('a sheet takes the focus, says what it is about, and gives the focus back', async phone => {
  await openGallery(phone, 'Sheets');
  const { keyboard } = phone.page;
  await tabTo(phone, 'ConfirmBottomSheet');
  await keyboard.press('Enter');
  const sheet = phone.page.getByRole('dialog', { name: 'Are you sure you want to logout?' });
  await sheet.waitFor();
  assert.ok(await sheet.evaluate(dialog => dialog === document.activeElement));
  await tabTo(phone, 'ConfirmButtonID');
  await keyboard.press('Escape');
  await sheet.waitFor({ state: 'detached' });
  assert.equal(await focused(phone), 'ConfirmBottomSheet');
});

journey('a loader takes the focus, and its text is said once', async phone => {
  await openAs(phone, '7701000001');
  await phone.sees(/Your balance/);
  phone.backend.hold({ path: '/promotion/referral/details' });
  await phone.press('InviteFrndsMainScreenID');
  // This also fails when two elements have the name.
  const wait = phone.page.getByLabel('Please Wait...');
  assert.ok(await wait.evaluate(element => element === document.activeElement));
});
