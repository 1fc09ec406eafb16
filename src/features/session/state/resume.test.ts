import AsyncStorage from '@react-native-async-storage/async-storage';
import type { UserSession } from '@/features/newLine/state/userSession';
import { AppStorage } from '@/services/storage/AppStorage';
import { startStore } from '@/testing/startStore';
import { getScreenMilestoneName, getScreenNameFromMilestone } from './milestones';
import { getNavigationState } from './restoreNavigation';
import { hasAccount } from './savedJourney';

const verified = { phoneNo: '7701234567', userRegistrationStage: 'OTP_VERIFIED' };
const join = { journeyType: 'JOIN_QELO', userDetails: verified } as const;
const storeSim = { journeyType: 'QELO_SIM', userDetails: verified } as const;

const resumes: [session: UserSession, screen: string][] = [
  [{}, 'MSISDN_PLAN_SELECTION'],
  [{ userDetails: null, currentStage: 'CHECKOUT' }, 'MSISDN_PLAN_SELECTION'],
  [
    { userDetails: { ...verified, activationStatus: 'INACTIVE' }, currentStage: 'CHECKOUT' },
    'POLLING_SCREEN',
  ],
  [{ userDetails: { ...verified, activationStatus: 'ACTIVATED' } }, 'ACTIVATION_COMPLETED'],
  [
    { userDetails: { ...verified, activationStatus: 'SIM_SWAP' }, currentStage: 'ORDER_TRACKING' },
    'ACTIVATION_COMPLETED',
  ],
  [{ ...storeSim, currentStage: 'SELECT_PLAN' }, 'CHECKOUT_SUMMARY'],
  [{ ...storeSim, userDetails: { phoneNo: '1' }, currentStage: 'REGISTRATION' }, 'QELO_SIM_WELCOME_SCREEN'],
  [{ ...join, currentStage: 'REGISTRATION' }, 'DELIVERY_SELECT'],
  [{ ...join, currentStage: 'CONFIRM_DELIVERY' }, 'DELIVERY_SELECT'],
  [{ ...join, currentStage: 'REGISTRATION', userDetails: { phoneNo: '1' } }, 'ACCOUNT_CREATION_MAIN'],
  [
    { ...join, currentStage: 'SUGGESTED_TIME', deliveryDetailsDTO: { status: 'ACCEPTED' } },
    'REGISTRATION_COMPLETED_ACKNOWLEDGEMENT',
  ],
  [
    { ...join, currentStage: 'PAYMENT_ACKNOWLEDGE', deliveryDetailsDTO: { status: 'CANCELLED' } },
    'ORDER_FAILURE_REVAMP',
  ],
  [
    {
      ...join,
      currentStage: 'PAYMENT_ACKNOWLEDGE',
      deliveryDetailsDTO: null,
      storePickupDetailsDTO: { status: 'CANCELLED', userCancelled: true },
    },
    'DELIVERY_SELECT',
  ],
  [
    {
      ...storeSim,
      currentStage: 'PAYMENT_ACKNOWLEDGE',
      deliveryDetailsDTO: { status: 'CANCELLED', userCancelled: true },
    },
    'REGISTRATION_COMPLETED_ACKNOWLEDGEMENT',
  ],
  [
    {
      ...join,
      currentStage: 'PAYMENT_ACKNOWLEDGE',
      storePickupDetailsDTO: { status: 'CANCELLED', userCancelled: true },
    },
    'DELIVERY_SELECT',
  ],
  [{ ...storeSim, currentStage: 'CHECKOUT', orderDetailsDTO: { voucherUsed: true } }, 'PAYMENT_OPTIONS'],
  [{ ...join, currentStage: 'CHECKOUT', orderDetailsDTO: { voucherUsed: true } }, 'CHECKOUT_SUMMARY'],
  [{ ...join, currentStage: 'CONFIRM_PAYMENT' }, 'REGISTRATION_COMPLETED_ACKNOWLEDGEMENT'],
  [
    {
      ...join,
      currentStage: 'CONFIRM_PAYMENT',
      deliveryDetailsDTO: { status: 'CANCELLED', userCancelled: true },
    },
    'DELIVERY_SELECT',
  ],
  [{ ...storeSim, currentStage: 'CONFIRM_PAYMENT' }, 'POLLING_SCREEN'],
  [{ ...join, currentStage: 'SOMETHING_NEW' }, ''],
];

beforeAll(() => void startStore());

test.each(resumes)('%j resumes at %s', async (session, screen) => {
  expect(await getScreenNameFromMilestone(session)).toBe(screen);
});

const order = { currentStage: 'CHECKOUT', orderDetailsDTO: { paidAmount: '0' } };
const accounts: [session: UserSession, hasAccount: boolean][] = [
  [{}, false],
  [{ currentStage: 'SELECT_MSISDN', userDetails: { phoneNo: '7701234567' } }, false],
  [{ ...join, ...order }, true],
  [{ userDetails: { userRegistrationStage: 'ACTIVATED' } }, true],
  [{ userDetails: { activationStatus: 'SIM_SWAP' } }, true],
  // The services leave out what they cannot find at once.
  [order, false],
  [{ ...order, orderDetailsDTO: { paidAmount: '5000' } }, true],
  [{ ...order, orderDetailsDTO: { voucherUsed: true } }, true],
  [{ currentStage: 'PAYMENT_ACKNOWLEDGE', orderDetailsDTO: null }, true],
  [{ currentStage: 'SELECT_MSISDN', userDetails: { activationStatus: 'INACTIVE' } }, true],
];

test.each(accounts)('%j is that of an account: %s', (session, isExpected) => {
  expect(hasAccount(session)).toBe(isExpected);
});

test('the user of the saved journey is put back on the device, without a password', async () => {
  const userDetails = { user: 'user-1', firstName: 'Sara', lastName: 'Karim', phoneNo: '7701234567' };
  const number = { productType: 'MSISDN', finalPrice: 5000 };
  await getScreenNameFromMilestone({ ...join, userDetails, cartDetails: { items: [number] } });
  expect(JSON.parse((await AsyncStorage.getItem('accountCreationDetails'))!)).toEqual({
    name1: 'Sara',
    name4: 'Karim',
    password: '',
    msisdn: '7701234567',
    journeyType: 'JOIN_QELO',
    userId: 'user-1',
  });
  expect(JSON.parse((await AppStorage.getSessionMsidnData())!)).toEqual(number);

  await getScreenNameFromMilestone({ ...join, cartDetails: { items: [] } });
  expect(await AppStorage.getSessionMsidnData()).toBe('""');
});

test('a stage is saved for the screens of the journey only', () => {
  expect(getScreenMilestoneName('DELIVERY_SELECT')).toBe('SELECT_DELIVERY_TYPE');
  expect(getScreenMilestoneName('HOME_SCREEN_ROUTE')).toBeUndefined();
  expect(getScreenMilestoneName('constructor')).toBeUndefined();
});

const home = 'ONBORDING_HOME_ROUTE_REVAMP';
const stacks: [journey: string, screen: string, isAccountCreated: boolean, stack: string[]][] = [
  [
    'JOIN_QELO',
    'DELIVERY_SELECT',
    false,
    [home, 'MSISDN_PLAN_SELECTION', 'ACCOUNT_CREATION_MAIN', 'DELIVERY_SELECT'],
  ],
  ['JOIN_QELO', 'DELIVERY_SELECT', true, [home, 'MSISDN_PLAN_SELECTION', 'DELIVERY_SELECT']],
  ['JOIN_QELO', 'REGISTRATION_COMPLETED_ACKNOWLEDGEMENT', true, ['REGISTRATION_COMPLETED_ACKNOWLEDGEMENT']],
  ['KIVO_MNP', 'POLLING_SCREEN', true, [home, 'POLLING_SCREEN']],
  ['QELO_SIM', 'REGISTRATION_COMPLETED_ACKNOWLEDGEMENT', true, ['REGISTRATION_COMPLETED_ACKNOWLEDGEMENT']],
  ['QELO_SIM', 'DELIVERY_SELECT', true, ['ORDER_FAILURE_REVAMP']],
  ['toString', 'CHECKOUT_SUMMARY', true, ['ORDER_FAILURE_REVAMP']],
];

test.each(stacks)(
  '%s at %s (account made: %s) stands on %j',
  async (journey, screen, isAccountCreated, stack) => {
    const state = await getNavigationState(journey, screen as any, isAccountCreated, {});
    expect(state.routes.map(route => route.name)).toEqual(stack);
    expect(state.index).toBe(stack.length - 1);
  },
);

const toHouse = { deliveryDetailsDTO: { deliveryDetails: { street: 'Palm Street', building: '7' } } };
const booked = {
  ...toHouse.deliveryDetailsDTO,
  deliverOn: { date: '2030-01-01', slot: { start: '08:00:00', end: '10:00:00' } },
};
const toStore = { deliveryDetailsDTO: null, storePickupDetailsDTO: { storeDetails: { name: 'Karrada' } } };
const cancelled = { status: 'CANCELLED' };

test.each<[deliveryType: string, session: UserSession, former: string | undefined]>([
  ['STORE_PICKUP', { deliveryDetailsDTO: booked }, 'HOME_DELIVERY'],
  ['STORE_PICKUP', toHouse, undefined],
  ['HOME_DELIVERY', toStore, 'STORE_PICKUP'],
  ['STORE_PICKUP', toStore, undefined],
  ['STORE_PICKUP', { deliveryDetailsDTO: { ...booked, ...cancelled } }, undefined],
])('whoever had chosen %s with %j goes back to %s', async (deliveryType, arranged, former) => {
  const session = { ...arranged, userDetails: { deliveryType } };
  const { routes } = await getNavigationState('JOIN_QELO', 'DELIVERY_SELECT', true, session);
  expect(routes.at(-1)!.params.prevDeliveryType).toBe(former);
});

test.each<[session: UserSession, flag: string | null]>([
  [toHouse, null],
  [{ deliveryDetailsDTO: booked }, '1'],
  [{ deliveryDetailsDTO: { ...booked, ...cancelled } }, null],
  [toStore, '1'],
  [{ ...toStore, storePickupDetailsDTO: { ...toStore.storePickupDetailsDTO, ...cancelled } }, null],
])('with %j a delivery is arranged: %s', async (session, flag) => {
  await (flag ? AppStorage.clearDeliveryCreatedFlag : AppStorage.setDeliveryCreatedFlag)();
  await getNavigationState('JOIN_QELO', 'DELIVERY_SELECT', true, session);
  expect(await AppStorage.getDeliveryCreatedFlag()).toBe(flag);
});

test('a payment goes on with what is left to pay', async () => {
  const session = { orderDetailsDTO: { orderId: 77, finalPrice: '25000' }, cartDetails: null };
  const { routes } = await getNavigationState('QELO_SIM', 'PAYMENT_OPTIONS', true, session);
  expect(routes).toEqual([
    { name: 'PAYMENT_OPTIONS', params: expect.objectContaining({ amount: 25_000, msisdnCategory: 'FREE' }) },
  ]);
  expect(await AsyncStorage.getItem('orderId')).toBe('77');
});

test.each<[string, UserSession]>([
  ['has no price', { orderDetailsDTO: null }],
  ['costs no more than is paid', { orderDetailsDTO: { finalPrice: 5000, paidAmount: '10000' } }],
  [
    'is not what the cart holds by now',
    { orderDetailsDTO: { finalPrice: 15_000, paidAmount: 5000 }, cartDetails: { finalPayable: 40_000 } },
  ],
  [
    'lacks the tax',
    {
      orderDetailsDTO: { finalPrice: 25_000, paidAmount: 5000 },
      cartDetails: { finalPayable: 26_000, totalTax: 1000 },
    },
  ],
])('an order that %s is resumed at the checkout', async (_, session) => {
  const { routes } = await getNavigationState('QELO_SIM', 'PAYMENT_OPTIONS', true, session);
  expect(routes.at(-1)!.name).toBe('CHECKOUT_SUMMARY');
});

test.each([
  ['true', 'ESIM'],
  ['false', 'SIM'],
])('a store SIM with eSIM %s is known as %s', async (eSIM, kind) => {
  await AppStorage.setVendorRef(null);
  const cartDetails = { items: [{ productType: 'SIM', productDetail: { eSIM } }] };
  await getScreenNameFromMilestone({ ...storeSim, currentStage: 'CHECKOUT', cartDetails });
  expect(await AppStorage.getVendorRef()).toBe(kind);
});
