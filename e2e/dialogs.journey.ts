import assert from 'node:assert/strict';
import { journey, type Phone } from './harness';
import { join } from './joining';
import { openAs } from './signedIn';
import { openGallery } from './uiGallery';

const CANCEL = 'planBalanceSheetRenewalCancelBtnId';
const RESUBSCRIBE = 'YourPreviousPlanResubscribeTextID';

const isGone = (phone: Phone, testId: string) => phone.find(testId).waitFor({ state: 'hidden' });

/** Two taps on one spot of the glass, whatever has come to lie there at the second. The page keeps the time: a busy machine would not. */
const doubleTap = async (phone: Phone, testId: string, apart: number) => {
  await phone.find(testId).hover();
  await phone.find(testId).evaluate(async (control, pause) => {
    const { x, y, width, height } = control.getBoundingClientRect();
    const spot = { clientX: x + width / 2, clientY: y + height / 2, bubbles: true, detail: 1 };
    const first = performance.now();
    for (const wait of [pause, 0]) {
      // A page that has stalled is too late for a double tap.
      if (performance.now() - first > 240) return;
      const under = document.elementFromPoint(spot.clientX, spot.clientY)!;
      for (const type of ['mousedown', 'mouseup', 'click']) under.dispatchEvent(new MouseEvent(type, spot));
      await new Promise(resolve => setTimeout(resolve, wait));
    }
  }, apart);
};

journey('a double tap neither closes the sheet that it opens nor pays on "Cancel"', async phone => {
  await openAs(phone, '7701000026');
  for (const apart of [125, 145, 165]) {
    await doubleTap(phone, RESUBSCRIBE, apart);
    await doubleTap(phone, CANCEL, apart);
    await isGone(phone, CANCEL);
    await phone.waitForButtons();
  }
  assert.deepEqual(
    phone.backend.received('/my-plan/user/').filter(({ method }) => method === 'POST'),
    [],
  );
});

journey('the offline page lies over a sheet, which is still there afterwards', async phone => {
  await openAs(phone, '7701000026');
  await phone.press(RESUBSCRIBE);
  await phone.shows(CANCEL);
  await phone.goOffline();
  await phone.page.getByText('Try again').click({ trial: true });
  await phone.page.keyboard.press('Escape');
  await phone.goOnline();
  await phone.press(CANCEL);
});

journey('dialogs follow one another, or lie inside one another', async phone => {
  await openGallery(phone, 'Dialogs');
  const { keyboard } = phone.page;
  const returnsTo = (testId: string) =>
    phone.until(() => phone.find(testId).evaluate(control => control === document.activeElement));

  await phone.press('open');
  await phone.type('field', 'typed');
  await phone.press('load');
  await phone.sees('Please Wait...');
  await keyboard.press('Escape');
  await returnsTo('load');
  await phone.press('inner');
  await phone.shows('SuccessMsgID');
  await keyboard.press('Escape');
  await returnsTo('inner');
  assert.equal(await phone.find('field').inputValue(), 'typed');

  await phone.press('cover');
  await phone.press('backButton');
  await phone.press('replace');
  await phone.sees('Next');
  await phone.page.goBack();

  await phone.press('open');
  await phone.press('pay');
  await phone.sees('Please Wait...');
  await phone.sees('Next');
  await phone.page.goBack();
  await returnsTo('open');
});

journey('a double tap on the back arrow goes back once', async phone => {
  await phone.open();
  await phone.press('onboardingloginBtnId');
  await phone.press('loginForgotPwdId');
  await phone.shows('forgetpwdemailId');
  await doubleTap(phone, 'backButton', 100);
  await phone.press('loginForgotPwdId');
});

journey('a double tap on "Next" does not agree to what the next screen says', async phone => {
  await join(phone);
  await phone.press('iwillchoosemyownNumId');
  await phone.press('kivoToTazuId');
  await phone.type('kivoNumberPrefixId', '7');
  await phone.type('kivoNumberDigitsId', '12345678');
  await doubleTap(phone, 'kivoNumberNextId', 150);
  await phone.settle();
  await phone.press('kivoAgreementNextId');
});

journey('a screen that throws shows the error page, and the tabs and the sign-out work', async phone => {
  phone.allow(/^console error: .*React error #31/);
  await openAs(phone, '7701000001');
  const fail = async () => {
    await phone.sees(/Your balance is/);
    // A record can't be drawn as a text.
    phone.backend.steer({ path: '/referral/details', body: { referralCode: {} } });
    await phone.press('InviteFrndsMainScreenID');
    await phone.sees('Whoops!');
  };
  await fail();
  await phone.press('HomeTabRouteID');
  await fail();
  await phone.page.getByRole('button', { name: /log ?out/i }).click();
  await phone.shows('onboardingloginBtnId');
});

journey('a form can be scrolled to its end on a small phone', async phone => {
  await phone.open();
  await phone.page.setViewportSize({ width: 375, height: 480 });
  await phone.press('onboardingloginBtnId');
  await phone.find('loginEmailId').hover();
  await phone.page.mouse.wheel(0, 2000);
  await phone.until(async () => {
    const { y, height } = (await phone.find('acSignUpGmailId').boundingBox())!;
    return y + height <= 480;
  });
});

journey('digits of a code go on at its end, wherever the boxes were touched', async phone => {
  await openGallery(phone, 'Codes');
  const field = phone.page.getByTestId('otpRetryCodeID').first();
  await field.fill('123');
  await field.click({ position: { x: 0, y: 2 } });
  await field.pressSequentially('45', { delay: 50 });
  assert.equal(await field.inputValue(), '12345');
});
