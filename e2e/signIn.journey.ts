import assert from 'node:assert/strict';
import { issueTokens, USER_CLIENT } from '../local-backend/identity';
import { journey, rightToLeft, type Phone, type Start } from './harness';
import { tapBesideSheet } from './sheets';
import { choose, isPasswordFilledIn, isSignedIn, PASSWORD, signIn } from './signedIn';
import { protectedValue, stored, storedCredential } from './storage';

const openLogin = async (phone: Phone, start?: Start) => {
  await phone.open(start);
  await phone.press('onboardingloginBtnId');
};

/** Who owns the access token that the app holds. */
const tokenOwner = async (phone: Phone) => {
  const token: string | null = await protectedValue(phone, 'qelo_access_token');
  if (!token) return null;
  return JSON.parse(Buffer.from(token.split('.')[1], 'base64url').toString()).email;
};

for (const start of [{ language: 'en' } as const, rightToLeft]) {
  journey(`a number and its password sign in (${start.language})`, async phone => {
    await openLogin(phone, start);
    await phone.press('rememberCircleID');
    await signIn(phone, '07701000001');
    await isSignedIn(phone);

    const [{ body }] = phone.backend.received('openid-connect/token').slice(-1);
    assert.match(
      body,
      /client_id=qead-xyfjsr&grant_type=password&username=7701000001&password=Tazu2024&scope=offline_access/,
    );
    assert.equal(phone.backend.received('/user/account/status?username=7701000001').length, 1);
    assert.equal(phone.backend.received('/user-session/stage?userId=7701000001').length, 1);
    assert.equal(await tokenOwner(phone), 'sara@example.com');
    assert.deepEqual(await storedCredential(phone), { username: '7701000001', password: PASSWORD });
    assert.equal(await stored(phone, 'REMEMBER_ME_FLAG'), 'true');

    await phone.restart();
    await isSignedIn(phone);
  });
}

journey('a catalogue that hangs keeps nobody out', async phone => {
  await openLogin(phone);
  await phone.settle();
  phone.backend.steer({ path: '/product/catalog/v3', delay: 200_000, always: true });
  await signIn(phone, '7701000001');
  await isSignedIn(phone);
});

journey('a lost call does not hold up a sign-in until its time-out', async phone => {
  const stages = () => phone.backend.received('/user-session/stage').length;
  await openLogin(phone);
  phone.backend.hold({ path: '/user-session/stage' });
  await signIn(phone, '7701000001');
  await phone.until(stages);
  const lostAt = Date.now();
  await phone.until(() => stages() === 2);
  assert.ok(Date.now() - lostAt < 40_000);
  await isSignedIn(phone);
});

journey('a name is understood as people type and paste it', async phone => {
  await openLogin(phone);
  for (const [written, name] of [
    ['٠٧٧٠ ١٠٠ ٠٠٠١', '7701000001'],
    ['\u202a+964 770 100 0001\u202c', '7701000001'],
  ]) {
    await signIn(phone, written, 'Wrong123');
    await phone.shows('loginErrorId');
    const [{ path }] = phone.backend.received('/user/account/status').slice(-1);
    assert.equal(decodeURIComponent(path).split('username=')[1], name);
    await phone.waitForButtons();
  }
});

/** An accepted press of the same button must be more than two seconds ago. */
const pressAgain = async (phone: Phone, password: string) => {
  await phone.waitForButtons();
  await phone.type('loginPwdId', password);
  await phone.press('loginLoginBtnId');
};

journey('a wrong password is refused until the account is locked', async phone => {
  const sara = phone.backend.state.find('7701000001')!;
  Object.assign(sara, { failedSignIns: 3, lastFailure: Date.now() });
  await openLogin(phone);

  await signIn(phone, 'sara@example.com', 'Wrong2024');
  await phone.sees('You have entered the wrong credentials, please try again');
  assert.equal(await phone.find('loginPwdId').inputValue(), '');
  await pressAgain(phone, 'Wrong2024');
  await phone.sees(/you have 1 more attempt left/);

  sara.lastFailure = Date.now() - 10.5 * 60_000;
  // The phone's clock is an hour fast.
  await phone.page.clock.setSystemTime(Date.now() + 60 * 60_000);
  await pressAgain(phone, PASSWORD);
  await phone.sees('You have exceeded the amount of login attempts. Please wait 20 minutes and try again.');
  // The two wrong ones: a locked account's password is not even sent.
  const attempts = phone.backend
    .received('openid-connect/token')
    .filter(({ body }) => body.includes('grant_type=password'));
  assert.equal(attempts.length, 2);
  assert.equal(await storedCredential(phone), null);
});

journey('a server’s failure does not blame the password', async phone => {
  phone.backend.steer({ path: '/user/account/status', status: 502, body: '<html>Bad gateway</html>' });
  await openLogin(phone);
  await signIn(phone, '7701000001');
  await phone.sees('Something went wrong. Please try again');
  await phone.waitForButtons();
  await phone.press('loginLoginBtnId');
  await isSignedIn(phone);
});

journey('what a browser fills in takes the place of a wrong name, and signs in at once', async phone => {
  await openLogin(phone);
  await phone.type('loginEmailId', 'sara@');
  await phone.press('rememberCircleID');
  await phone.shows('loginErrorEmailValidateId');
  // A browser tells of the new texts, and of nothing else.
  await phone.page.evaluate(`
    for (const [id, text] of [['loginEmailId', '7701000001'], ['loginPwdId', '${PASSWORD}']]) {
      const field = document.querySelector('[data-testid="' + id + '"]');
      Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value').set.call(field, text);
      field.dispatchEvent(new Event('input', { bubbles: true }));
    }
  `);
  await phone.hides('loginErrorEmailValidateId');
  await phone.press('loginLoginBtnId');
  await isSignedIn(phone);
});

journey('a sign-in that begins together with "Forgot password?" holds nobody up there', async phone => {
  await openLogin(phone);
  const release = phone.backend.hold({ path: '/user/account/status' });
  await phone.type('loginEmailId', '7701000001');
  await phone.type('loginPwdId', PASSWORD);
  await phone.page.evaluate(() => {
    for (const id of ['loginLoginBtnId', 'loginForgotPwdId'])
      document.querySelector<HTMLElement>(`[data-testid="${id}"]`)!.click();
  });
  await phone.press('forgetpwdemailId');
  await phone.press('backButton');
  release();
  await isSignedIn(phone);
});

journey('a failed session lookup signs out again, and the stored pair signs in', async phone => {
  phone.backend.steer({ path: '/user-session/stage', status: 500 });
  await openLogin(phone);
  await phone.press('rememberCircleID');
  await signIn(phone, '7701000001');
  await phone.until(() => phone.backend.received('openid-connect/logout').length === 1);
  await phone.until(async () => (await tokenOwner(phone)) === undefined);
  await phone.press('backButton');

  await phone.press('onboardingloginBtnId');
  await phone.until(() => isPasswordFilledIn(phone));
  assert.equal(await phone.find('loginEmailId').inputValue(), '7701000001');
  await phone.press('loginLoginBtnId');
  await isSignedIn(phone);
});

/** What the last sign-in has left. */
const storedPair = {
  'app.tazu.credentials': JSON.stringify({ username: '7701000001', password: PASSWORD }),
};

journey('a stored password cannot be read, nor brought back once it was deleted', async phone => {
  await openLogin(phone, {
    stored: { REMEMBER_ME_FLAG: 'true' },
    secrets: storedPair,
  });
  const field = phone.find('loginPwdId');
  const eye = phone.find('showPasswordBtnId');
  await phone.until(() => isPasswordFilledIn(phone));
  assert.equal(await eye.count(), 0);

  await field.press('ControlOrMeta+A');
  await field.press('Backspace');
  for (const keys of ['ControlOrMeta+Z', 'ControlOrMeta+Z', 'ControlOrMeta+Shift+Z', 'ControlOrMeta+Y']) {
    await field.press(keys);
    assert.equal(await field.inputValue(), '');
  }
  await phone.page.keyboard.type('Typed2025');
  await eye.click();
  assert.equal(await field.getAttribute('type'), 'text');
});

for (const [who, enter] of [
  ['subscriber', (phone: Phone) => signIn(phone, '7701000001')],
  ['subscriber with a social account', (phone: Phone) => choose(phone, 'acSignUpGmailId', 'Rana Najim')],
] as const) {
  journey(`a ${who} who closes the app while he is signed in comes home at the next start`, async phone => {
    const release = phone.backend.hold({ path: '/user-session/stage' });
    await openLogin(phone);
    await enter(phone);
    await phone.until(() => phone.backend.received('/user-session/stage').length);
    await phone.restart();
    release();
    await isSignedIn(phone);
  });
}

journey('a social sign-in that was not stored yet when the app was closed leads home', async phone => {
  const rana = phone.backend.state.find('rana@example.com')!;
  const { access_token, refresh_token } = issueTokens(USER_CLIENT, rana);
  await phone.open({
    stored: { IS_SOCIAL_LOGIN: 'true', SOCIAL_LOGIN_EMAIL_ID: '"rana@example.com"' },
    secrets: { qelo_access_token: access_token, qelo_refresh_token: refresh_token },
  });
  await isSignedIn(phone);
});

journey('whoever signs in again at once is not signed out by the first attempt', async phone => {
  phone.backend.steer({ path: '/user-session/stage', status: 500 });
  phone.backend.steer({ path: 'openid-connect/logout', delay: 3000 });
  await openLogin(phone);
  await signIn(phone, '7701000001');
  await phone.until(() => phone.backend.received('openid-connect/logout').length === 1);
  await phone.waitForButtons();
  await phone.press('loginLoginBtnId');
  await isSignedIn(phone);
  const grants = phone.backend
    .received('openid-connect/token')
    .map(({ body }) => /grant_type=(\w+)/.exec(body)![1]);
  assert.deepEqual(grants, ['client_credentials', 'password', 'client_credentials', 'password']);
});

journey('a finger signs in with the stored pair', async phone => {
  phone.backend.steer({ path: '/user-session/stage', status: 500 });
  await openLogin(phone);
  const browser = await phone.page.context().newCDPSession(phone.page);
  await browser.send('WebAuthn.enable');
  await browser.send('WebAuthn.addVirtualAuthenticator', {
    options: {
      protocol: 'ctap2',
      transport: 'internal',
      hasResidentKey: true,
      hasUserVerification: true,
      isUserVerified: true,
    },
  });
  await signIn(phone, '7701000005');
  await phone.until(async () => (await storedCredential(phone)) && (await tokenOwner(phone)) === undefined);
  await phone.press('backButton');

  await phone.press('onboardingloginBtnId');
  await phone.press('loginBiometricAndrdId');
  await isSignedIn(phone);
  assert.equal(await tokenOwner(phone), 'nour@example.com');
  assert.equal(phone.backend.received('/user-session/stage?userId=7701000005').length, 2);
});

journey('a known social account signs in, an unknown one does not', async phone => {
  await openLogin(phone);
  await choose(phone, 'acSignUpGmailId', 'Cancel');
  await choose(phone, 'acSignUpGmailId', 'New Comer');
  await phone.sees(/We don't have this login connected to any account/);
  await tapBesideSheet(phone);

  await choose(phone, 'acSignUpFbId', 'Hiwa Amin');
  await isSignedIn(phone);
  assert.equal(await tokenOwner(phone), 'hiwa@example.com');
  assert.equal(phone.backend.received('/user-session/stage?userId=hiwa@example.com').length, 1);
  assert.equal(await stored(phone, 'IS_SOCIAL_LOGIN'), 'true');
  assert.equal(await stored(phone, 'SOCIAL_LOGIN_EMAIL_ID'), '"hiwa@example.com"');
  assert.equal(await storedCredential(phone), null);
});

journey(
  '"Remember me" beside a social sign-in does not bring back the password of somebody else',
  async phone => {
    await openLogin(phone, { secrets: storedPair });
    await phone.press('rememberCircleID');
    await choose(phone, 'acSignUpFbId', 'Hiwa Amin');
    await isSignedIn(phone);
    assert.deepEqual(await storedCredential(phone), { username: '7701000001', password: PASSWORD });
    assert.equal(await stored(phone, 'REMEMBER_ME_FLAG'), null);
  },
);

journey('a provider’s window that is left behind signs nobody in', async phone => {
  await openLogin(phone);
  const [page] = await Promise.all([phone.page.waitForEvent('popup'), phone.press('acSignUpGmailId')]);
  await phone.press('loginForgotPwdId');
  await phone.shows('forgetpwdemailId');
  await Promise.all([page.waitForEvent('close'), page.getByText('Rana Najim').click()]);
  await phone.leaveAlone(1000);
  await phone.press('backButton');
  await phone.shows('loginEmailId');
  assert.equal(phone.backend.received('/broker/').length, 0);
});

journey('a double tap on a provider opens one window', async phone => {
  await openLogin(phone);
  await phone.find('acSignUpGmailId').dblclick({ delay: 60 });
  const windows = () => phone.page.context().pages().length - 1;
  await phone.until(windows);
  await phone.leaveAlone();
  assert.equal(windows(), 1);
});

journey('an Apple account signs in on an iPhone', async phone => {
  await openLogin(phone, { os: 'ios', ...rightToLeft });
  await choose(phone, 'acSignUpAppleId', 'Maryam Hadi');
  await isSignedIn(phone);
  assert.equal(await tokenOwner(phone), 'maryam@example.com');
});

journey('an unfinished order goes on after the sign-in', async phone => {
  await openLogin(phone);
  await signIn(phone, 'ali@example.com');
  await phone.sees('Thank you for your order!');
  assert.equal(await stored(phone, 'USER_ID'), 'user-7701000008');
  assert.equal(await stored(phone, 'ACCOUNT_CREATION_FLAG'), '1');
});

journey('a password signs in after a social account that led nowhere, and can be changed', async phone => {
  phone.backend.steer({ path: '/user-session/stage', body: {} });
  await openLogin(phone);
  await choose(phone, 'acSignUpGmailId', 'Rana Najim');
  await phone.sees('Something went wrong. Please try again');
  await tapBesideSheet(phone);
  await signIn(phone, '7701000001');
  await phone.press('SettingsTabRouteID');
  await phone.press('menu-PERSONAL_SETTINGS');
  await phone.press('personalPassword');
  await phone.shows('passwordLinkConfirm');
});

journey('whoever has neither a line nor an order stays, and can sign in otherwise', async phone => {
  phone.backend.steer({ path: '/user-session/stage', body: {} });
  await openLogin(phone);
  await signIn(phone, '7701000001');
  await phone.sees('Something went wrong. Please try again');
  assert.equal(await tokenOwner(phone), 'sara@example.com');

  await choose(phone, 'acSignUpGmailId', 'Rana Najim');
  await isSignedIn(phone);
  assert.deepEqual(await storedCredential(phone), { username: '7701000001', password: PASSWORD });
});
