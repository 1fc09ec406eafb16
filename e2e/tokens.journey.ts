import assert from 'node:assert/strict';
import { setTimeout as wait } from 'node:timers/promises';
import { GUEST_CLIENT, issueTokens } from '../local-backend/identity';
import { journey, type Phone } from './harness';
import { dismissAlert } from './settings';
import { isSignedIn, openAs, PASSWORD, signInAs, signInFromStart } from './signedIn';
import { protectedValue } from './storage';
import { openSwap } from './swapping';

const SARA = '7701000001';
const TOKEN = 'openid-connect/token';

const refreshes = (phone: Phone) =>
  phone.backend.received(TOKEN).filter(({ body }) => body.includes('grant_type=refresh_token'));

journey('a call with an expired token is sent again after one refresh', async phone => {
  phone.backend.steer({ path: '/usagedetails', status: 401 });
  await signInAs(phone, SARA);
  await phone.until(() => phone.backend.received('/usagedetails').length === 2);
  await phone.until(() => phone.backend.received('/usagedetails')[1].status === 200);
  assert.equal(refreshes(phone).length, 1);
});

/** As Safari does to a page in the background, for good: only a new frame of the page gets at the databases again. */
const loseDatabases = (phone: Phone) =>
  phone.page.evaluate(() => {
    for (const page of [window, ...Array.from(frames)] as (typeof window)[]) {
      page.IDBFactory.prototype.open = page.IDBDatabase.prototype.transaction = () => {
        throw new DOMException('Connection to Indexed Database server lost.', 'UnknownError');
      };
    }
  });

journey('a page that loses its databases refreshes its token, and signs out for good', async phone => {
  await openAs(phone, SARA);
  await isSignedIn(phone);
  await phone.settle();
  await loseDatabases(phone);
  phone.backend.steer({ path: '/dashboard/usage', status: 401 });
  await phone.press('DashBoardTabRouteID');
  await phone.until(() => refreshes(phone).length === 2);

  await loseDatabases(phone);
  await phone.press('SettingsTabRouteID');
  await phone.press('menuSignOut');
  await phone.press('ConfirmButtonID');
  await phone.shows('onboardingloginBtnId');
  await phone.settle();
  await phone.restart();
  await phone.shows('onboardingloginBtnId');
});

/** Lets the app's time go by quickly, with room for its calls in between. */
const pass = async (phone: Phone, seconds: number) => {
  for (let second = 0; second < seconds; second += 1) {
    await phone.page.clock.runFor(1000);
    await wait(20);
  }
};

for (const { away, hasDialog } of [
  { away: 10, hasDialog: false },
  { away: 40, hasDialog: true },
  { away: 90, hasDialog: true },
]) {
  journey(`a subscriber comes home though the identity server is away for ${away} s`, async phone => {
    await signInAs(phone, SARA);
    await isSignedIn(phone);
    await phone.settle();

    phone.backend.steer({ path: TOKEN, status: 503, always: true });
    await phone.page.clock.install();
    await phone.restart();
    await pass(phone, away);
    const dialog = phone.page.getByText('Oops! Something Went Wrong');
    // On a busy machine the calls take more of the app's time.
    if (hasDialog) await phone.until(async () => (await dialog.isVisible()) || pass(phone, 1));
    else assert.equal(await dialog.isVisible(), false);

    phone.backend.reset();
    if (hasDialog) {
      await phone.page.getByText('Try again').last().click();
      // The series of attempts that began behind the dialog has to end.
      await pass(phone, 40);
    }
    await pass(phone, 10);
    await isSignedIn(phone);
  });
}

journey('a token that was issued to another client signs out', async phone => {
  await signInAs(phone, SARA);
  await isSignedIn(phone);
  await phone.settle();
  const sara = phone.backend.state.find(SARA)!;
  phone.backend.steer({ path: TOKEN, body: issueTokens(GUEST_CLIENT, sara) });
  await phone.restart();
  await isSignedIn(phone);
  await phone.settle();
  await phone.restart();
  await phone.shows('onboardingloginBtnId');
});

journey('such a token ends the journey of a newcomer too', async phone => {
  const newcomer = await openAs(phone, '7701000750');
  await phone.find('homeDeliveryBtnId').click({ trial: true });
  phone.backend.steer({ path: TOKEN, body: issueTokens(GUEST_CLIENT, newcomer) });
  phone.backend.steer({ path: '/cart/items', method: 'POST', status: 401, always: true });
  await phone.press('homeDeliveryBtnId');
  await dismissAlert(phone);
  await phone.press('storePickupBtnId');
  await phone.shows('onboardingloginBtnId');
});

journey('so does a refused refresh, and signing in leads him back to it', async phone => {
  const { emailId } = await openAs(phone, '7701000750');
  await phone.find('homeDeliveryBtnId').click({ trial: true });
  phone.backend.steer({ path: TOKEN, status: 400 });
  phone.backend.steer({ path: '/cart/items', method: 'POST', status: 401 });
  await phone.press('homeDeliveryBtnId');
  await signInFromStart(phone, emailId);
  await phone.shows('homeDeliveryBtnId');
});

journey('neither the plain storage nor the console tells a secret', async phone => {
  const told: string[] = [];
  // A failure goes into a stored slice.
  phone.backend.steer({ path: '/users/profile', status: 500 });
  await phone.open();
  phone.page.on('console', message => told.push(message.text()));
  await phone.restart();
  await phone.press('onboardingloginBtnId');
  await phone.type('loginEmailId', SARA);
  await phone.type('loginPwdId', 'Tazu2024');
  await phone.press('rememberCircleID');
  await phone.press('loginLoginBtnId');
  await isSignedIn(phone);
  await phone.until(() => phone.backend.received('/users/profile')[0]?.status);
  await phone.leaveAlone();

  const secrets = [
    'Tazu2024',
    'local-development',
    await protectedValue(phone, 'qelo_access_token'),
    await protectedValue(phone, 'qelo_refresh_token'),
  ];
  const plain = await phone.page.evaluate(() => JSON.stringify(localStorage));
  for (const secret of secrets) {
    assert.ok(secret);
    assert.ok(!plain.includes(secret), 'a secret in the plain storage');
    assert.ok(!told.join('\n').includes(secret), 'a secret in the console');
  }
});

journey('a subscriber whose refresh is slow stays signed in', async phone => {
  // The home screen comes without the new token, and the answer is held until its first call was refused.
  const release = phone.backend.hold({ path: TOKEN });
  phone.backend.steer({ path: '/users/profile', status: 401 });
  await openAs(phone, SARA);
  await isSignedIn(phone);
  await phone.until(() => phone.backend.received('/users/profile')[0]?.status);
  await phone.leaveAlone(1000);
  release();
  await phone.sees('Your balance is 12,500 IQD');
  assert.equal(refreshes(phone).length, 1);
});

journey('a subscriber whose refresh is answered in vain stays signed in', async phone => {
  phone.backend.steer({ path: TOKEN, loseAnswer: true });
  await openAs(phone, SARA);
  await phone.sees('Your balance is 12,500 IQD');
  const [lost, repeated, ...others] = refreshes(phone);
  assert.equal(repeated.body, lost.body);
  assert.deepEqual(others, []);
});

journey('after a sign-out nothing of the user is on the phone, nor in its events', async phone => {
  const { user, emailId } = phone.backend.state.find(SARA)!;
  const stored = { [user]: '{"street":"Karrada"}', accountCreationDetails: JSON.stringify({ emailId }) };
  const release = phone.backend.hold({ path: '/usagedetails', status: 401 });
  await openAs(phone, SARA, { stored });
  await phone.until(() => refreshes(phone)[0]?.status);
  phone.backend.steer({ path: TOKEN, status: 400 });
  const batches = () => phone.backend.received('/analytics/v1/batch').map(({ body }) => body);
  const isHis = new RegExp(`${SARA}|${emailId}|Sara`);
  await phone.until(() => batches().some(body => isHis.test(body)));
  release();

  await phone.shows('onboardingloginBtnId');
  await phone.until(async () => !isHis.test(await phone.page.evaluate(() => JSON.stringify(localStorage))));

  await phone.leaveAlone(1500);
  const before = batches().length;
  await phone.comeBack();
  await phone.until(() => batches().length > before);
  assert.doesNotMatch(batches().slice(before).join(), isHis);
});

journey('a guest whose first token was lost on its way signs in, and stays signed in', async phone => {
  await phone.open();
  await phone.shows('onboardingloginBtnId');
  await phone.settle();
  const release = phone.backend.hold({ path: TOKEN, hangUp: true });
  await phone.restart();
  // This start has no token yet: the sign-in uses that of the former one.
  await signInFromStart(phone, SARA);
  await isSignedIn(phone);
  release();
  await phone.settle();
  await phone.restart();
  await phone.sees('Your balance is 12,500 IQD');
});

journey(
  'a sign-in with a provider that has lost its refresh token ends, and is not left to a guest',
  async phone => {
    await openAs(phone, SARA, { stored: { IS_SOCIAL_LOGIN: 'true' }, secrets: { qelo_refresh_token: '' } });
    await phone.sees('Login');
  },
);

journey('a subscriber whose sign-in the device does not give out stays signed in', async phone => {
  phone.allow(/^console error: auth Error: busy/);
  await openAs(phone, SARA);
  await phone.sees('Your balance is 12,500 IQD');
  // The app then asks again from a frame, in vain.
  await phone.page.addInitScript(`
    const { get } = IDBObjectStore.prototype;
    const isFrame = window !== parent;
    if (isFrame || !sessionStorage.getItem('has refused')) IDBObjectStore.prototype.get = function (name) {
      if (name !== 'persist:auth') return get.call(this, name);
      sessionStorage.setItem('has refused', 'true');
      throw new Error('busy');
    };
  `);
  await phone.restart();
  await phone.sees('Something went wrong. Please try again');
  // A network that comes back does not use up the last try.
  await phone.goOffline();
  await phone.goOnline();
  await phone.leaveAlone();
  // The last try needs no network, except for the page itself.
  await phone.goOffline();
  await phone.page.getByRole('button', { name: 'Try again' }).click();
  await phone.leaveAlone();
  await phone.goOnline();
  await phone.sees('Your balance is 12,500 IQD');
});

journey('two tabs show the same user, whoever signs in or out in one of them', async phone => {
  await openAs(phone, SARA);
  await phone.sees('Your balance is 12,500 IQD');
  const first = phone.page;
  phone.page = await first.context().newPage();
  await phone.page.goto('/');
  await phone.press('SettingsTabRouteID');
  await phone.press('menuSignOut');
  await phone.press('ConfirmButtonID');
  await first.getByText('Join us now!').waitFor();

  await signInFromStart(phone, '7701000005');
  await isSignedIn(phone);
  await phone.settle();
  phone.page = first;
  await isSignedIn(phone);
  assert.equal(await phone.page.getByText('Your balance is 12,500 IQD').count(), 0);
  assert.equal(phone.backend.received('/usagedetails').at(-1)!.status, 200);
});

journey('a password that is checked in one tab leaves the others alone', async phone => {
  await openAs(phone, SARA);
  await isSignedIn(phone);
  const first = phone.page;
  phone.page = await first.context().newPage();
  await phone.page.goto('/');
  await openSwap(phone);
  await phone.press('SimSwapNextPressID');
  await phone.settle();
  await first.evaluate(() => Object.assign(window, { isSameRun: true }));
  await phone.type('SimSwapEnterPasswordID', PASSWORD);
  await phone.press('SimSwapValidatePasswordPressID');
  await phone.shows('deliveryDetailsConfirmId');
  await phone.settle();
  assert.ok(await first.evaluate(() => 'isSameRun' in window));
});
