import assert from 'node:assert/strict';
import { typeCode } from './codes';
import { journey, rightToLeft, type Phone } from './harness';
import { openSetting } from './settings';
import { tapBesideSheet } from './sheets';
import { isPasswordFilledIn, isSignedIn, signInAs, PASSWORD, signIn } from './signedIn';
import { protectedValue, stored, storedCredential } from './storage';

const NEW_PASSWORD = 'Tazu2025';

const askForCode = async (phone: Phone, name: string) => {
  await phone.press('loginForgotPwdId');
  await phone.type('forgetpwdemailId', name);
  await phone.press('forgetpswdbuttonId');
  await phone.shows('otpRetryCodeID');
};

const choosePassword = async (phone: Phone, password: string) => {
  await phone.type('resetpswdinputlabel1Id', password);
  await phone.type('resetpswdinputlabel2Id', password);
  await phone.press('resetpswdbuttonId');
};

const bodies = (phone: Phone, path: string) =>
  phone.backend.received(path).map(({ body }) => JSON.parse(body));

for (const start of [{ language: 'en' } as const, rightToLeft]) {
  journey(`a forgotten password is set anew with the right code (${start.language})`, async phone => {
    await phone.open(start);
    await phone.press('onboardingloginBtnId');
    await askForCode(phone, '07701000001');
    await typeCode(phone, '111111');
    await phone.until(async () => (await phone.find('otpRetryCodeID').inputValue()) === '');
    await typeCode(phone, '123456');
    await choosePassword(phone, NEW_PASSWORD);
    await phone.press('forgetPasswordCompletedButtonID');
    await signIn(phone, '7701000001', NEW_PASSWORD);
    await isSignedIn(phone);

    assert.deepEqual(bodies(phone, 'forgotpasswordv2'), [{ username: '7701000001' }]);
    assert.deepEqual(bodies(phone, '/otp/validate'), [
      { email: null, mobileNumber: '7701000001', otp: '111111' },
      { email: null, mobileNumber: '7701000001', otp: '123456' },
    ]);
    assert.deepEqual(await storedCredential(phone), { username: '7701000001', password: NEW_PASSWORD });
  });
}

journey('after a reset the old password is neither offered nor stored', async phone => {
  phone.backend.steer({ path: '/user-session/stage', status: 500 });
  await phone.open();
  await phone.press('onboardingloginBtnId');
  await phone.press('rememberCircleID');
  await signIn(phone, 'sara@example.com', PASSWORD);
  await phone.until(() => phone.backend.received('openid-connect/logout').length === 1);
  await phone.press('backButton');
  await phone.press('onboardingloginBtnId');
  await phone.until(() => isPasswordFilledIn(phone));

  await askForCode(phone, 'sara@example.com');
  await typeCode(phone, '123456');
  await choosePassword(phone, NEW_PASSWORD);
  await phone.press('forgetPasswordCompletedButtonID');
  await phone.until(async () => !(await isPasswordFilledIn(phone)));
  assert.equal(await phone.find('loginEmailId').inputValue(), 'sara@example.com');
  assert.equal(await storedCredential(phone), null);
});

journey('a resent code goes to the same screen, and one that is over leads back to it', async phone => {
  await phone.open();
  await phone.press('onboardingloginBtnId');
  await phone.page.clock.install();
  phone.backend.steer({ path: '/user/details', body: '' });
  await askForCode(phone, 'sara@example.com');
  await phone.page.clock.runFor(32_000);
  const moved = {
    emailId: 'sara.new@example.com',
    iamUserId: 'iam-user-7701000001',
    user: 'user-7701000001',
  };
  phone.backend.steer({ path: 'forgotpasswordv2', body: moved });
  const answer = phone.page.waitForResponse(/forgotpasswordv2/);
  await phone.press('otpRetryResendButtonId');
  await answer;
  await phone.settle();

  phone.backend.steer({ path: '/otp/validate', body: {} });
  await phone.press('otpRetryCodeID');
  await typeCode(phone, '654321');
  await phone.shows('resetpswdtitleId');
  assert.equal(bodies(phone, '/otp/validate')[0].email, moved.emailId);
  phone.backend.steer({ path: '/resetpassword', status: 400, body: { status: 'OTP_MISMATCH' } });
  await choosePassword(phone, NEW_PASSWORD);
  await phone.sees(/Your OTP has expired/);
  await tapBesideSheet(phone);
  await phone.until(async () => (await phone.find('otpRetryCodeID').inputValue()) === '');

  await phone.press('backButton');
  await phone.shows('forgetpwdemailId');
});

journey('a reset whose answer is lost is not called a failure', async phone => {
  await phone.open();
  await phone.press('onboardingloginBtnId');
  await askForCode(phone, 'sara@example.com');
  await typeCode(phone, '123456');
  phone.backend.steer({ path: '/resetpassword', loseAnswer: true });
  await choosePassword(phone, NEW_PASSWORD);
  await phone.sees(/Please try the new one/);
  assert.equal(phone.backend.state.find('7701000001')!.password, NEW_PASSWORD);
});

journey('a server’s failure is no unknown account, and the banner is gone after a reset', async phone => {
  await phone.open();
  await phone.press('onboardingloginBtnId');
  await signIn(phone, 'sara@example.com', 'Wrong2024');
  await phone.shows('loginErrorId');

  await phone.press('loginForgotPwdId');
  await phone.type('forgetpwdemailId', 'sara@example.com');
  for (const failure of [{ status: 500 }, { body: {} }]) {
    phone.backend.steer({ path: 'forgotpasswordv2', ...failure });
    await phone.press('forgetpswdbuttonId');
    await phone.settle();
    await phone.sees('Something went wrong. Please try again');
    await phone.waitForButtons();
  }
  await phone.press('forgetpswdbuttonId');
  await typeCode(phone, '123456');
  await choosePassword(phone, NEW_PASSWORD);
  await phone.press('forgetPasswordCompletedButtonID');
  await phone.hides('forgetPasswordCompletedButtonID');
  await phone.shows('loginEmailId');
  assert.equal(await phone.find('loginErrorId').count(), 0);
});

journey('a late answer to a resend does not open the code screen again', async phone => {
  await phone.open();
  await phone.press('onboardingloginBtnId');
  await phone.page.clock.install();
  await askForCode(phone, 'sara@example.com');
  await phone.page.clock.runFor(32_000);
  const release = phone.backend.hold({ path: 'forgotpasswordv2' });
  await phone.press('otpRetryResendButtonId');
  await phone.press('backButton');
  release();
  await phone.settle();
  assert.equal(await phone.find('otpRetryCodeID').count(), 0);
});

journey('an account made with Google is led to Google', async phone => {
  await phone.open();
  await phone.press('onboardingloginBtnId');
  await phone.press('loginForgotPwdId');
  await phone.type('forgetpwdemailId', 'rana@example.com');
  await phone.press('forgetpswdbuttonId');
  await phone.sees(/You have created this account using Google/);
  const chooseAccount = async (name: string) => {
    const button = phone.page.getByText('Login through Google');
    const [opened] = await Promise.all([phone.page.waitForEvent('popup'), button.click()]);
    await opened.getByText(name).click();
  };
  await chooseAccount('New Comer');
  await phone.sees(/We don't have this login connected to any account/);
  await tapBesideSheet(phone);

  await phone.waitForButtons();
  await phone.press('forgetpswdbuttonId');
  await chooseAccount('Rana Najim');
  await isSignedIn(phone);
  assert.equal(await stored(phone, 'IS_SOCIAL_LOGIN'), 'true');
  assert.equal(phone.backend.received('forgotpasswordv2').length, 0);
});

const changePassword = async (phone: Phone, old: string) => {
  await phone.type('ChangePsswrdOldPsswrdID', old);
  await phone.type('ChangePsswrdEnterNewPsswrdID', NEW_PASSWORD);
  await phone.press('ChangePasswordTitleID');
  await phone.type('ChangePsswrdNewPsswrdID', NEW_PASSWORD);
  await phone.press('ChangePasswordTitleID');
  await phone.press('ChangePsswrdButtonID');
};

for (const start of [{ language: 'en' } as const, rightToLeft]) {
  journey(
    `a changed password signs out, and is stored for the next time (${start.language})`,
    async phone => {
      await signInAs(phone, '7701000001', start);
      await isSignedIn(phone);
      await openSetting(phone, 'SIM_SWAP');
      await phone.press('SimSwapNextPressID');
      await phone.press('SimSwapForgotPasswordPressID');

      await changePassword(phone, 'Wrong2024');
      await phone.until(() => phone.backend.received('credentials/password')[0]?.status === 400);
      await phone.waitForButtons();
      // The change stands, even if no guest's token comes after it.
      phone.backend.steer({ path: 'openid-connect/token', status: 503 });
      await changePassword(phone, PASSWORD);
      await phone.shows('changePsswdSuccessID');
      assert.deepEqual(await storedCredential(phone), { username: '7701000001', password: NEW_PASSWORD });

      await tapBesideSheet(phone);
      await phone.shows('onboardingloginBtnId');
      assert.equal(phone.backend.state.find('7701000001')!.password, NEW_PASSWORD);
      assert.equal(phone.backend.received('openid-connect/logout').length, 1);
      assert.equal(await stored(phone, 'USER_ID'), ' ');
      await phone.until(
        async () => JSON.parse(await protectedValue(phone, 'persist:auth')).loginData === 'null',
      );
    },
  );
}
