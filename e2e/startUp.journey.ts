import assert from 'node:assert/strict';
import { journey, type Phone, rightToLeft } from './harness';
import { choosePlan, seenHint, shownNumber } from './joining';
import { bringNetworkBack, pressAsNetworkGoes } from './network';
import { agreeToOrder } from './ordering';
import { answerWallet, seesUnconfirmed } from './paying';
import { dismissAlert } from './settings';
import { isSignedIn, openAs, openAsNewcomer, PASSWORD, signInFromStart } from './signedIn';
import { protectedValue, stored } from './storage';

const SARA = '7701000001';
const balance = 'Your balance is 12,500 IQD';
const firstScreen = 'Join us now!';

/** Starts the app again on a phone whose user had begun a journey. */
const resume = async (phone: Phone, session: unknown) => {
  phone.backend.steer({ path: '/user-session/stage', body: session, always: true });
  await phone.open({ stored: { USER_ID: 'user-1' } });
};

const user = { user: 'user-1', phoneNo: '7701234567', userRegistrationStage: 'OTP_VERIFIED' };
const joining = { journeyType: 'JOIN_QELO', userDetails: user };

const journeysToResume: [what: string, session: object, route: string][] = [
  ['at the checkout', { ...joining, currentStage: 'CHECKOUT' }, 'Review your order'],
  ['after a payment', { ...joining, currentStage: 'CONFIRM_PAYMENT' }, 'Thank you for your order!'],
  [
    'after an order that the store cancelled',
    { ...joining, currentStage: 'ORDER_TRACKING', deliveryDetailsDTO: { status: 'CANCELLED' } },
    'Order Failure',
  ],
  [
    'at a store pickup',
    { ...joining, currentStage: 'STORE_PICKUP', deliveryDetailsDTO: null, storePickupDetailsDTO: null },
    'How would you like to receive your SIM?',
  ],
];

for (const [what, session, route] of journeysToResume) {
  journey(`a journey goes on ${what}`, async phone => {
    await resume(phone, session);
    await phone.sees(route);
  });
}

journey('whoever had his pickup cancelled cannot go back to its number and plan', async phone => {
  // Here the delivery that there is not is left out.
  const storePickupDetailsDTO = { status: 'CANCELLED', userCancelled: true };
  await resume(phone, { ...joining, currentStage: 'PAYMENT_ACKNOWLEDGE', storePickupDetailsDTO });
  await phone.shows('homeDeliveryBtnId');
  await phone.back();
  await phone.leaveAlone();
  await phone.shows('homeDeliveryBtnId');
});

for (const [progress, route] of [
  // The app saves the first of these three only on a page to which nothing leads, and the others never.
  [{ stage: 'SELECT_PLAN' }, 'Your chosen plan'],
  [{ stage: 'ADDON_SELECTION' }, 'Your chosen plan'],
  [{ stage: 'ORDER_TRACKING' }, 'Thank you for your order!'],
  [{ stage: 'REGISTRATION' }, 'Sign up for a tazu account to continue'],
  [{ stage: 'CHECKOUT' }, 'Review your order'],
  [{ stage: 'CONFIRM_PAYMENT', journeyType: 'QELO_SIM' }, 'Hold tight!'],
] as const) {
  journey(`a newcomer whom the backend has at ${progress.stage} goes on with his number`, async phone => {
    const { phoneNo } = await openAsNewcomer(phone, progress);
    await phone.sees(route);
    assert.match((await stored(phone, 'SESSION_MSISDN_DATA'))!, new RegExp(phoneNo));
  });
}

journey('a saved journey that was asked for without network goes on once that is back', async phone => {
  const session = { ...joining, currentStage: 'CHECKOUT' };
  const release = phone.backend.hold({ path: '/outside/variables' });
  await resume(phone, session);
  await phone.until(() => phone.backend.received('/outside/variables').length);
  await phone.until(() => phone.backend.received('openid-connect/token')[0]?.status);
  await phone.goOffline();
  release();
  await phone.leaveAlone();
  assert.equal(phone.backend.received('/user-session/stage').length, 0);

  await phone.goOnline();
  await phone.sees('Review your order');
  assert.equal(phone.backend.received('/user-session/stage').length, 1);
});

journey('a saved journey goes on though the device wrongly says "offline" from the start on', async phone => {
  await resume(phone, { ...joining, currentStage: 'CHECKOUT' });
  await phone.sees('Review your order');
  await phone.page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: false }));
  await phone.restart();
  await phone.sees('Review your order');
});

for (const isSignedIn of [false, true]) {
  const who = isSignedIn ? 'with an account' : 'without an account';
  journey(
    `a newcomer ${who} who starts without network goes on once it is back, however late`,
    async phone => {
      // The app's own files come, as they do on a phone, but no call gets through.
      const release = phone.backend.hold({ path: 'openid-connect/token', hangUp: true });
      await openAsNewcomer(phone, { stage: isSignedIn ? 'CHECKOUT' : 'REGISTRATION' });
      await phone.until(() => phone.backend.received('openid-connect/token').length);
      await phone.leaveAlone(2000);
      await phone.goOffline();
      release();
      await phone.leaveAlone(9000);

      await phone.goOnline();
      await phone.until(() => phone.backend.received('/user-session/stage')[0]?.status === 200);
      await phone.until(async () => (await phone.page.getByText('Try again').count()) === 0);
      await phone.hides('onboardingloginBtnId');
    },
  );
}

for (const isNewBegun of [false, true]) {
  const what = isNewBegun ? 'leaves a new one alone' : 'goes on all the same';
  journey(`a saved journey that comes very late ${what}`, async phone => {
    const session = { ...joining, currentStage: 'CHECKOUT' };
    const release = phone.backend.hold({ path: '/user-session/stage', body: session, always: true });
    await resume(phone, session);
    await phone.sees(firstScreen);
    if (isNewBegun) {
      await phone.press('onboardingloginBtnId');
      await phone.shows('loginLoginBtnId');
    }
    release();
    await (isNewBegun ? phone.settle() : phone.sees('Review your order'));
    await phone.leaveAlone();
    assert.equal(await phone.page.getByText('Review your order').isVisible(), !isNewBegun);
    assert.equal(Boolean(await stored(phone, 'accountCreationDetails')), !isNewBegun);
  });
}

const SESSION = '/user-session/stage';
const wasAsked = { stored: { LOCATION_PERMISSION_SCREEN_SHOWN: 'true' } };

journey('a gold number stays with whoever has paid for it, before any service knows of that', async phone => {
  const person = await openAsNewcomer(
    phone,
    { stage: 'CHECKOUT', category: 'GOLD' },
    { ...wasAsked, hasClock: true },
  );
  const { phoneNo } = person;
  await agreeToOrder(phone);
  phone.backend.steer({ path: '/wallet/update/provider', status: 503, always: true });
  await phone.press('poPayWithKivoContainerId');
  await phone.press('poPayPlaceOrderBtnId');
  await answerWallet(phone);
  await seesUnconfirmed(phone);

  const release = phone.backend.hold({ path: SESSION });
  await phone.restart();
  await phone.press('orderNewSimBtnId');
  await phone.sees('Please Wait...');
  release();
  await phone.sees('Review your order');
  await phone.settle();
  assert.equal(person.phoneNo, phoneNo);
  assert.equal(phone.backend.received('/user/msisdn/mapping').length, 0);
});

journey(
  '"Join us now!" asks nobody about a newcomer without an account, and no late answer comes between',
  async phone => {
    // Whoever asked would wait in vain.
    const release = phone.backend.hold({ path: SESSION, always: true });
    await openAsNewcomer(phone, { stage: 'SELECT_MSISDN' }, wasAsked);
    await phone.press('orderNewSimBtnId');
    await phone.shows('joinTazuMsgTextID');
    release();
    await phone.settle();
    await phone.shows('joinTazuMsgTextID');
  },
);

journey(
  'an account that a new phone did not take along keeps its number when a journey begins there',
  async phone => {
    const stored = { ...wasAsked.stored, ...seenHint, ACCOUNT_CREATION_FLAG: '1' };
    const secrets = { qelo_access_token: '', 'persist:auth': '{}' };
    const release = phone.backend.hold({ path: SESSION });
    const person = await openAsNewcomer(phone, { stage: 'CHECKOUT', category: 'GOLD' }, { stored, secrets });
    const { phoneNo } = person;
    await phone.press('orderNewSimBtnId');
    await choosePlan(phone, '10,000');
    await phone.press('byopNextId');
    await phone.until(() => phone.backend.received('/user/msisdn/mapping')[0]?.status === 200);
    release();
    assert.equal(person.phoneNo, phoneNo);
  },
);

journey('a newcomer begins anew when the services have forgotten his account', async phone => {
  const body = { error: '[user-details] User Not Found', status: 'NOT_FOUND' };
  phone.backend.steer({ path: SESSION, status: 404, body, always: true });
  await openAsNewcomer(phone, { stage: 'CHECKOUT' }, wasAsked);
  await phone.press('orderNewSimBtnId');
  await phone.shows('joinTazuMsgTextID');
});

/** The services know with which journey he began, and of no stage. A Kivo number came later. */
const withoutStage = () => ({ journey: { journeyType: 'JOIN_QELO' }, delivery: null });

for (const [journeyType, button] of [
  ['JOIN_QELO', 'orderNewSimBtnId'],
  ['JOIN_QELO', 'activateMySimBtnId'],
  ['KIVO_MNP', 'orderNewSimBtnId'],
] as const)
  journey(
    `an account (${journeyType}) goes on with its number by ${button}, though no stage of it was ever saved`,
    async phone => {
      const accountCreationDetails = JSON.stringify({ journeyType });
      const { phoneNo } = await openAsNewcomer(
        phone,
        { stage: 'CHECKOUT', plan: '1', journeyType },
        { stored: { ...wasAsked.stored, ...seenHint, accountCreationDetails } },
        withoutStage(),
      );
      await phone.press(button);
      await phone.until(async () => (await shownNumber(phone)) === `0${phoneNo}`);
      await phone.settle();
      await phone.press('byopNextId');
      await phone.shows('homeDeliveryBtnId');
    },
  );

journey('an account whose phone does not know its journey either keeps its Kivo number', async phone => {
  const progress = { stage: 'CHECKOUT', journeyType: 'KIVO_MNP' } as const;
  const person = await openAsNewcomer(phone, progress, wasAsked, withoutStage());
  const { phoneNo } = person;
  await phone.press('orderNewSimBtnId');
  await dismissAlert(phone);
  assert.deepEqual([person.phoneNo, person.journey], [phoneNo, withoutStage().journey]);
});

journey('"Join us now!" brings a subscriber home whose sign-in was cut short', async phone => {
  const release = phone.backend.hold({ path: SESSION, always: true });
  const credential = JSON.stringify({ username: SARA, password: PASSWORD });
  await openAs(phone, SARA, {
    stored: { 'persist:navigation': '{}' },
    secrets: { 'app.tazu.credentials': credential },
  });
  await phone.press('orderNewSimBtnId');
  await phone.sees('Please Wait...');
  release();
  await phone.sees(balance);
  assert.equal(await phone.page.getByRole('alertdialog').count(), 0);
});

journey('while nothing is heard of his journey, an account can try again or sign out', async phone => {
  // Both the call that seems to be lost and its repetition wait.
  phone.backend.hold({ path: SESSION });
  const release = phone.backend.hold({ path: SESSION });
  await openAsNewcomer(phone, { stage: 'CHECKOUT' }, wasAsked);
  await phone.press('orderNewSimBtnId');
  await phone.sees('Please Wait...');
  await dismissAlert(phone);
  await phone.press('orderNewSimBtnId');
  release();
  await phone.sees('Review your order');

  phone.backend.steer({ path: SESSION, status: 500, always: true });
  await phone.restart();
  await phone.press('orderNewSimBtnId');
  await dismissAlert(phone);
  await phone.press('onboardingloginBtnId');
  await phone.press('ConfirmButtonID');
  await phone.sees('Login');
  await phone.press('orderNewSimBtnId');
  await phone.shows('joinTazuMsgTextID');
});

for (const [way, button, start] of [
  ['Join us now!', 'orderNewSimBtnId', {}],
  ['Activate Store SIM, in Arabic', 'activateMySimBtnId', rightToLeft],
] as const) {
  journey(
    `a customer who has paid keeps his line, whatever he presses before that is known: ${way}`,
    async phone => {
      // The start-up's question is answered late, and in vain. The first press waits for the same answer.
      const release = phone.backend.hold({ path: SESSION, status: 500 });
      const person = await openAsNewcomer(phone, { stage: 'PAYMENT_ACKNOWLEDGE' }, start);
      const { phoneNo } = person;
      await phone.press(button);
      release();
      await dismissAlert(phone);
      await phone.press(button);
      await phone.shows('docTxtMsg');

      await phone.settle();
      assert.deepEqual([person.phoneNo, person.journey.currentStage], [phoneNo, 'PAYMENT_ACKNOWLEDGE']);
      assert.equal(phone.backend.received('/user/msisdn/mapping').length, 0);
    },
  );
}

journey('a customer who has paid goes on, though his saved journey fails at first', async phone => {
  phone.backend.steer({ path: '/user-session/stage', status: 500 });
  await openAsNewcomer(phone, { stage: 'PAYMENT_ACKNOWLEDGE' });
  await phone.sees('Thank you for your order!');
});

journey('a subscriber comes home at the next start, with a new token', async phone => {
  await openAs(phone, SARA);
  await phone.sees(balance);
  const tokens = phone.backend.received('openid-connect/token').length;
  phone.backend.steer({ path: '/product/catalog/v3', delay: 60_000, always: true });
  await phone.restart();
  await phone.sees(balance);
  const [refresh, ...others] = phone.backend.received('openid-connect/token').slice(tokens);
  assert.match(refresh.body, /grant_type=refresh_token/);
  assert.deepEqual(others, []);
});

for (const path of ['/onboarding/user/details', '/usagedetails/']) {
  journey(`a start that loses the answer of ${path} does not wait for its time-out`, async phone => {
    phone.backend.hold({ path });
    const start = Date.now();
    await openAs(phone, SARA);
    await phone.sees(balance);
    assert.ok(Date.now() - start < 30_000);
  });
}

journey('a sign-out that was cut short ends at the next start', async phone => {
  await phone.open({ stored: { 'persist:navigation': '{"navigationState":"3"}', USER_TOKEN: 'user-1' } });
  await phone.sees(firstScreen);
  assert.equal(await stored(phone, 'USER_TOKEN'), null);
});

journey(
  'a sign-out ends at the next start, also without network, though no server has answered',
  async phone => {
    phone.backend.steer({ path: 'openid-connect/logout', delay: 60_000 });
    await openAs(phone, SARA);
    await phone.sees(balance);
    await phone.press('SettingsTabRouteID');
    await phone.press('menuSignOut');
    await phone.press('ConfirmButtonID');
    await phone.until(() => phone.backend.received('openid-connect/logout').length);
    await phone.until(
      async () => JSON.parse(await protectedValue(phone, 'persist:auth')).isLoading === 'true',
    );

    // The app's own files come, as they do on a phone, but no call gets through.
    phone.backend.steer({ path: '/openid-connect/', hangUp: true, always: true });
    await phone.restart();
    await phone.sees('Whoops!');
    assert.equal(await phone.find('HomeTabRouteID').count(), 0);
    assert.doesNotMatch(await phone.page.evaluate(() => JSON.stringify(localStorage)), new RegExp(SARA));
    assert.equal(await protectedValue(phone, 'qelo_refresh_token'), null);

    phone.backend.reset();
    await phone.page.getByText('Try again').click();
    await phone.sees(firstScreen);
    await phone.sees('Login');
  },
);

journey('"Log out" needs no network, and the next user signs in once that is back', async phone => {
  await openAs(phone, SARA);
  await phone.sees(balance);
  await phone.press('SettingsTabRouteID');
  await phone.press('menuSignOut');
  phone.backend.steer({ path: '/', hangUp: true, always: true });
  await pressAsNetworkGoes(phone, 'ConfirmButtonID');
  await phone.until(async () => (await protectedValue(phone, 'qelo_refresh_token')) === null);

  // Meanwhile the first screen asks in vain.
  await phone.leaveAlone(1000);
  phone.backend.reset();
  await bringNetworkBack(phone);
  await signInFromStart(phone, '7701000005');
  await isSignedIn(phone);
});

journey('"Log out" does not wait for a service that hangs', async phone => {
  await openAs(phone, SARA);
  await phone.sees(balance);
  await phone.settle();
  phone.backend.steer({ path: '/cug/status', delay: 200_000, always: true });
  await phone.press('SettingsTabRouteID');
  await phone.press('menuSignOut');
  await phone.press('ConfirmButtonID');
  await phone.sees(firstScreen);
});

const services = [
  '/master/securekey',
  '/product/catalog/v3',
  '/product/catalog/bundle/offer',
  '/user-session/stage',
  '/outside/variables',
  '/outside/analytics',
];
const troubles = {
  down: { status: 503 },
  'too slow': { delay: 60_000 },
  'answering nonsense': { body: '<html>Bad gateway</html>' },
};

for (const path of services) {
  for (const [trouble, steering] of Object.entries(troubles)) {
    journey(`the first screen comes with ${path} ${trouble}`, async phone => {
      phone.backend.steer({ path, ...steering, always: true });
      await phone.open({ stored: { USER_ID: 'user-1' } });
      await phone.until(() => phone.backend.received(path).length);
      await phone.sees(firstScreen);
    });
  }
}

journey('without an identity server a dialog says so, and "Try again" goes on', async phone => {
  phone.backend.steer({ path: 'openid-connect/token', status: 503, always: true });
  await phone.open();
  await phone.sees('Whoops!');
  assert.equal(phone.backend.received('openid-connect/token').length, 5);

  phone.backend.reset();
  await phone.page.getByText('Try again').click();
  await phone.sees(firstScreen);
});
