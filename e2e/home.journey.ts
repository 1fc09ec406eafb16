import assert from 'node:assert/strict';
import { daysFromNow } from '../local-backend/person';
import { shownIn } from './buying';
import { journey, type Phone } from './harness';
import { openAs, openWithInvitations, signInFromStart } from './signedIn';

const usageCalls = (phone: Phone) => phone.backend.received('/usagedetails/').length;

/** Drags the content down from its top. */
const pull = async (phone: Phone) => {
  const { mouse } = phone.page;
  const balance = phone.find('homeYourBalanceTxtId');
  // What is closing over it would still take the finger. A `hover` waits, too, but may scroll the page.
  await phone.until(async () => (await shownIn(balance)) === (await balance.textContent()));
  const { x, y } = (await balance.boundingBox())!;
  await mouse.move(x + 1, y + 1);
  await mouse.down();
  await mouse.move(187, 340, { steps: 5 });
  await mouse.up();
};

const kinds: [number: string, what: string, shows: (string | RegExp)[]][] = [
  [
    '7701000001',
    'a plan, well used',
    ['Your balance is 12,500 IQD', '9GB', 'Out of 15GB', '225m 0s', '90 SMS'],
  ],
  ['7701000002', 'no plan yet', ['You don’t have any plan available at the moment.', 'Choose your plan']],
  ['7701000003', 'the days of grace', ['Monthly price 15,000 IQD', 'Re-subscribe to this plan']],
  ['7701000005', 'unlimited data', ['Unlimited', 'Out of 1000m']],
  ['7701000006', 'nearly nothing left', ['0.1GB', 'Low on data.', 'Your voice is low', /Low on voice\?/]],
  ['7701000023', 'a plan of three months', [/You will not be able to change your plan/]],
  [
    '7701000025',
    'add-ons and boosters',
    ['Extra data 2GB', '1.5GB out of 2GB', 'Travel in Turkey', '30 out of 60m', 'Calls to Jordan', '0.68GB'],
  ],
  ['7701000026', 'a long plan that ended', ['3 Months plan 65,000 IQD', '1 Month free']],
  ['7701000028', 'a new SIM card under way', ['Sim swap', 'Your delivery is ongoing']],
  ['7701000029', 'documents under review', ['In progress', 'Your profile information is under review']],
];

for (const [number, what, texts] of kinds) {
  journey(`the first load: ${what}`, async phone => {
    await openAs(phone, number);
    for (const text of texts) await phone.sees(text);
    await phone.press('DashBoardTabRouteID');
    await phone.until(() => phone.backend.received('/my-plan/dashboard/').length);
  });
}

journey('a pull reads everything again and keeps what is shown', async phone => {
  await openAs(phone, '7701000003');
  await phone.sees('Your balance is 750 IQD');
  await phone.until(() => phone.backend.received('/payment-method').length);
  const calls = usageCalls(phone);

  phone.backend.state.find('7701000003')!.balance = 20_000;
  const release = phone.backend.hold({ path: '/usagedetails/' });
  await pull(phone);
  await phone.until(() => usageCalls(phone) > calls);
  for (const text of ['Your balance is 750 IQD', 'Re-subscribe to this plan']) {
    assert.equal(await phone.page.getByText(text).isVisible(), true);
  }
  release();
  await phone.sees('Your balance is 20,000 IQD');
});

const failures: [what: string, status: number, body?: unknown][] = [
  ['a failure', 500],
  ['another record', 200, { status: 'UP' }],
  ['an empty answer', 200, ''],
  ['a web page', 200, '<!DOCTYPE html><html><body>Welcome to our hotel</body></html>'],
];

for (const [what, status, body] of failures) {
  journey(`${what} in place of the usage says so, and can be tried again`, async phone => {
    phone.backend.steer({ path: '/usagedetails/', status, body });
    await openAs(phone, '7701000001');
    await phone.sees('Something went wrong. Please try again');
    assert.equal(await phone.page.getByText(/Your balance is|any plan available/).count(), 0);
    await phone.press('HomeFailureDetailsButtonID');
    await phone.sees('Your balance is 12,500 IQD');
  });
}

const oddFields: [what: string, number: string, sound: RegExp, odd: string][] = [
  ['no classes', '7701000025', /"className":"[^"]*"/g, '"className":null'],
  ['no amounts', '7701000025', /"(total|consumed)":"?[\d.]+"?/g, '"$1":null'],
  ['no names', '7701000025', /"(Name|Value|displayName)":"[\w ]*"/g, '"$1":null'],
  ['no prices', '7701000026', /(price\\?":)(\\?")?\d+(\\?")?/g, '$1null'],
  ['a number for a text', '7701000001', /"phoneNo":"(\d+)"/g, '"phoneNo":$1'],
];

for (const [what, number, sound, odd] of oddFields) {
  journey(`odd fields leave no blank page, also after a restart: ${what}`, async phone => {
    await openAs(phone, number);
    await phone.sees(/Your balance/);
    let changes = 0;
    await phone.page.route('**/1.0/**', async route => {
      const response = await route.fetch({
        url: route.request().url().replace('app.localhost', 'localhost'),
      });
      const body = await response.text();
      if (body.search(sound) >= 0) changes += 1;
      await route.fulfill({ response, body: body.replace(sound, odd) }).catch(() => {});
    });
    // The second start finds the odd profile in the storage.
    for (let starts = 0; starts < 2; starts++) {
      await phone.restart();
      await phone.shows('homeTransferDataBtnId');
      await phone.sees(/Your balance is [1-9]/);
      assert.doesNotMatch(await phone.page.locator('body').innerText(), /null|undefined|NaN|\b0 IQD/);
    }
    assert.ok(changes);
    await phone.page.unrouteAll({ behavior: 'ignoreErrors' });
  });
}

journey('without a profile nothing leads on, and nothing is asked for without a number', async phone => {
  phone.backend.steer({ path: 'onboarding/', method: 'POST', status: 500, always: true });
  await openAs(phone, '7701000001');
  await phone.sees('Something went wrong. Please try again');
  for (const control of ['homeTransferDataBtnId', 'homeTransferCreditBtnId', 'TopUpTabRouteID']) {
    assert.equal(await phone.find(control).getAttribute('aria-disabled'), 'true');
  }
  await phone.press('DashBoardTabRouteID');
  await phone.press('DashboardViewDetailsButtonID');
  await phone.shows('TabIosButtonID');
  await phone.shows('HistoryFailureDetailsButtonID');
  assert.deepEqual(phone.backend.received('/my-plan/dashboard/'), []);
});

journey(
  'a stored profile that could not be read again shows nothing while that is tried once more',
  async phone => {
    await openAs(phone, '7701000001');
    await phone.sees('Your balance is 12,500 IQD');
    await phone.settle();
    phone.backend.steer({ path: 'onboarding/', method: 'POST', status: 500 });
    const releaseLine = phone.backend.hold({ path: '/product/catalog/7701000001', always: true });
    await phone.restart();
    await phone.shows('HomeFailureDetailsButtonID');
    releaseLine();
    await phone.settle();
    const release = phone.backend.hold({ path: '/users/profile' });
    await phone.press('HomeFailureDetailsButtonID');
    await phone.hides('HomeFailureDetailsButtonID');
    assert.equal(await phone.page.getByText(/Your balance/).count(), 0);
    release();
    await phone.sees('Your balance is 12,500 IQD');
  },
);

journey('a load without network goes on when that is back', async phone => {
  const release = phone.backend.hold({ path: '/usagedetails/', hangUp: true });
  await openAs(phone, '7701000001');
  await phone.until(() => usageCalls(phone) === 1);
  await phone.goOffline();
  release();
  await phone.sees('Try again');
  await phone.goOnline();
  await phone.sees('Your balance is 12,500 IQD');
});

journey('the next user inherits nothing', async phone => {
  await openAs(phone, '7701000021');
  await phone.press('homeScreenLogoutButtonId');
  await signInFromStart(phone, '7701000005');
  await phone.sees('Hi, Nour');
  await phone.sees('Your balance is 60,000 IQD');
  assert.equal(await phone.page.getByTestId('homeScreenLogoutButtonId').count(), 0);
  await phone.press('HomeScreenTopUpButtonID');
  await phone.sees('How would you like to pay?');
});

journey('a phone that has lost the sign-in does not stay at home', async phone => {
  phone.allow(/only for somebody who signed in/);
  await openAs(phone, '7701000001', { secrets: { 'persist:auth': '{}' } });
  await phone.shows('onboardingloginBtnId');
});

const links: [link: string, number: string, leadsTo: string | RegExp][] = [
  ['topup', '7701000001', 'How would you like to pay?'],
  ['tazu://sharecredit', '7701000001', 'Send credit to a friend'],
  ['moredata', '7701000001', 'Add more local data'],
  ['updateplan', '7701000001', 'Auto-renew subscription'],
];

for (const [link, number, leadsTo] of links) {
  journey(`the link ${link} opens the app`, async phone => {
    await openAs(phone, number);
    await phone.sees(/Your balance/);
    await phone.page.goto('about:blank');
    await phone.page.goto(`/?os=android#${link}`);
    await phone.sees(leadsTo);
  });
}

journey(
  'a link that comes while the app runs is followed, unless there is nothing to lead to',
  async phone => {
    await openAs(phone, '7701000005');
    await phone.sees(/Your balance/);
    const open = (link: string) => phone.page.evaluate(hash => void (location.hash = hash), link);
    await open('moredata');
    await phone.leaveAlone(1500);
    assert.equal(await phone.page.getByText('Plan boosters').count(), 0);
    await open('moreminutes');
    await phone.sees('Add more local voice');
  },
);

journey('a link opens nothing that is locked, however late the lock is known', async phone => {
  phone.backend.steer({ path: '/user/subscription/', delay: 2500 });
  await openAs(phone, '7701000004', { address: '/?os=android#sharecredit' });
  await phone.shows('homeScreenLogoutButtonId');
  await phone.leaveAlone(1000);
  assert.equal(await phone.page.getByText('Send credit to a friend').count(), 0);
  await phone.page.evaluate(() => void (location.hash = 'topup'));
  await phone.sees('How would you like to pay?');
});

journey('a promotion does not lie over the screen that a link opens', async phone => {
  await openWithInvitations(phone);
  await phone.shows('bundleOfferPopupCloseBtn');
  await phone.page.evaluate(() => void (location.hash = 'stats'));
  await phone.press('DashboardViewDetailsButtonID');
  await phone.shows('DashboardTotalUsageLableID');
  await phone.press('HomeTabRouteID');
  await phone.press('bundleOfferPopupCloseBtn');
  await phone.sees(/you are eligible for Cinema/);
});

journey('the apps to choose stay while the start-up reads them, too', async phone => {
  Object.assign(phone.backend.state.find('7701000001')!, { promotions: ['apps'] });
  const release = phone.backend.hold({ path: '/product/catalog/v3' });
  await openAs(phone, '7701000001');
  await phone.press('bundleOfferPopupDismissBtn');
  await phone.shows('bundleOfferSection0');

  const offerCalls = () => phone.backend.received('/bundle/offer').length;
  const before = offerCalls();
  phone.backend.hold({ path: '/bundle/offer' });
  release();
  await phone.until(() => offerCalls() > before);
  await phone.leaveAlone(300);
  assert.ok(await phone.find('bundleOfferSection0').isVisible());
});

journey('without anything on sale the balance and the plan are still shown', async phone => {
  phone.backend.steer({ path: '/product/catalog/7701000001', always: true, body: {} });
  await openAs(phone, '7701000001');
  await phone.sees('Your balance is 12,500 IQD');
  await phone.sees('Out of 15GB');
});

journey('the tabs open for whoever left the home screen before it was loaded', async phone => {
  const release = phone.backend.hold({ path: '/usagedetails/' });
  await openAs(phone, '7701000001');
  await phone.press('homeNotificationBellId');
  await phone.sees('Notifications');
  release();
  await phone.press('DashBoardTabRouteID');
  await phone.until(() => phone.backend.received('/my-plan/dashboard/').length);
});

journey('refused documents open their check underneath a top-up', async phone => {
  await openAs(phone, '7701000001');
  await phone.press('HomeScreenTopUpButtonID');
  await phone.sees('How would you like to pay?');

  const kyc2RejectionReason = { docStatus: 'REJECTED', rejectionReason: 'PRJ_FAKE_DOCUMENT' };
  phone.backend.state.find('7701000001')!.kyc = { kyc2Status: 'REJECTED', kyc2RejectionReason };
  await phone.comeBack();
  await phone.page.getByTestId('kycErrorTitleId').waitFor({ state: 'attached' });
  await phone.back();
  await phone.sees('Your line is barred');
});

journey('a line that an overdue check has barred says so, until it is open again', async phone => {
  const person = phone.backend.state.find('7701000001')!;
  const finalKyc1ExpectedDuration = daysFromNow(-2).toISOString();
  const overdue = { kyc1Status: 'INPROGRESS', finalKyc1ExpectedDuration };
  person.kyc = overdue;
  await openAs(phone, '7701000001');
  await phone.sees('Your line is barred');
  await phone.press('HomeKycDetailsButtonID');
  await phone.sees(/contact our care team/);
  await phone.back();

  person.kyc = { kyc1Status: 'ACCEPTED', finalKyc1ExpectedDuration };
  await phone.comeBack();
  await phone.hides('HomeKycDetailsButtonID');

  // As soon as a courier can help, the check opens by itself.
  person.kyc = overdue;
  await phone.comeBack();
  await phone.shows('HomeKycDetailsButtonID');
  const kyc2RejectionReason = { docStatus: 'PERSONAL', rejectionReason: 'PRJ_UNCLEAR_PHOTO' };
  person.kyc = { ...overdue, kyc2Status: 'REJECTED', kyc2RejectionReason };
  await phone.comeBack();
  await phone.shows('kycScheduleId');
});

journey('missing documents are explained also when their record could not be read again', async phone => {
  await openAs(phone, '7701000926');
  await phone.sees('Fingerprint');
  await phone.back();
  await phone.shows('HomeKycDetailsButtonID');
  await phone.settle();
  phone.backend.steer({ path: '/kyc/details', status: 500 });
  await pull(phone);
  await phone.until(() => phone.backend.received('/kyc/details').length);
  await phone.settle();
  await phone.press('HomeKycDetailsButtonID');
  await phone.sees('Fingerprint');
});

journey('a closed line stays locked while it is read again, until it has been topped up', async phone => {
  await openAs(phone, '7701000021');
  const button = await phone.find('homeScreenLogoutButtonId').elementHandle();
  assert.equal(await phone.find('DashBoardTabRouteID').getAttribute('aria-disabled'), 'true');
  await pull(phone);
  await phone.until(() => phone.backend.received('/kyc/').length);
  assert.equal(await button!.evaluate(({ isConnected }) => isConnected), true);

  phone.backend.state.find('7701000021')!.line = 'active';
  await pull(phone);
  await phone.page.getByTestId('homeScreenLogoutButtonId').waitFor({ state: 'detached' });
});

journey('the balance does not wait behind calls that nobody waits for', async phone => {
  // A browser lets six calls at a time to a server.
  const held = ['bundle/offer', 'app/update', 'referral/', 'exchange/parameters', 'exchange/eligibility'];
  for (const path of [...held, 'user/subscription/']) phone.backend.hold({ path });
  const release = phone.backend.hold({ path: 'openid-connect/token' });
  await openAs(phone, '7701000001', { hasClock: true });
  await phone.page.clock.pauseAt(Date.now() + 60_000);
  release();
  await phone.sees('Your balance is 12,500 IQD');

  await phone.page.clock.runFor(1000);
  for (const path of held) await phone.until(() => phone.backend.received(path).length);
});
