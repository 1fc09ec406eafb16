import assert from 'node:assert/strict';
import { journey, type Phone } from './harness';

const firstScreen = 'Join us now!';

/** Starts the app again on a phone whose user had begun a journey. */
const resume = async (phone: Phone, session: unknown) => {
  phone.backend.steer({ path: '/user-session/stage', body: session, always: true });
  await phone.open({ stored: { USER_ID: 'user-1' } });
};

const user = { user: 'user-1', phoneNo: '7701234567', userRegistrationStage: 'OTP_VERIFIED' };
const joining = { journeyType: 'JOIN_QELO', userDetails: user };

const journeysToResume: [what: string, session: object, route: string][] = [
  ['at the checkout', { ...joining, currentStage: 'CHECKOUT' }, 'CHECKOUT_SUMMARY'],
  [
    'after a payment',
    { ...joining, currentStage: 'CONFIRM_PAYMENT' },
    'REGISTRATION_COMPLETED_ACKNOWLEDGEMENT',
  ],
  [
    'after an order that the store cancelled',
    { ...joining, currentStage: 'ORDER_TRACKING', deliveryDetailsDTO: { status: 'CANCELLED' } },
    'ORDER_FAILURE_REVAMP',
  ],
  [
    'at a store pickup',
    { ...joining, currentStage: 'STORE_PICKUP', deliveryDetailsDTO: null, storePickupDetailsDTO: null },
    'DELIVERY_SELECT',
  ],
];

for (const [what, session, route] of journeysToResume) {
  journey(`a journey goes on ${what}`, async phone => {
    await resume(phone, session);
    await phone.sees(route);
  });
}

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
      phone.allow(/./);
      phone.backend.steer({ path, ...steering, always: true });
      await phone.open({ stored: { USER_ID: 'user-1' } });
      await phone.sees(firstScreen);
    });
  }
}

journey('without an identity server a dialog says so, and "Try again" goes on', async phone => {
  phone.allow(/./);
  phone.backend.steer({ path: 'openid-connect/token', status: 503, always: true });
  await phone.open();
  await phone.sees('Whoops!');
  assert.equal(phone.backend.received('openid-connect/token').length, 5);

  phone.backend.reset();
  await phone.page.getByText('Try again').click();
  await phone.sees(firstScreen);
});
