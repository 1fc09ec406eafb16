import AsyncStorage from '@react-native-async-storage/async-storage';
import { dispatchAction } from '@/services/state/handle';
import { startStore } from '@/testing/startStore';
import { clearUserSessionDetails } from './clearUserSessionDetails';
import { forgetUser } from './forgetUser';

const registration = {
  accountCreationDetails: '{"firstName":"Sara"}',
  orderNumber: '5003',
  EXTERNAL_ID: 'external-1',
  DELIVERY_CREATED_FLAG: '1',
  STORE_ID: '7',
  // The delivery address, with the phone number.
  'user-1': '{"mobileNumber":"7701234567"}',
};

const clear = async (...flags: boolean[]) => {
  await AsyncStorage.clear();
  const stored = { ...registration, USER_ID: 'user-1', SESSION_MSISDN: '7701234567', JOURNEY_NAME: 'kept' };
  await AsyncStorage.multiSet(Object.entries({ ...stored, DASHBOARD_TAB_INDEX: '1' }));

  await clearUserSessionDetails(() => {}, ...flags);
  const entries = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
  // The fake storage gives null for an empty text.
  return Object.fromEntries(entries.map(([key, value]) => [key, value ?? '']));
};

const cleared = {
  SESSION_MSISDN: '',
  SESSION_MSISDN_DATA: '""',
  JOURNEY_NAME: 'kept',
};

test('a sign-out forgets the user, the registration and the address on the device', async () => {
  expect(await clear()).toEqual({ ...cleared, USER_ID: ' ', EXTERNAL_ID: '' });
});

test('a switch to another journey keeps the user and the registration there', async () => {
  expect(await clear(true, true)).toEqual({ ...cleared, ...registration, USER_ID: 'user-1' });
});

const LEFT = ['left behind'];

/** Fills every field of every slice, and tells which ones are left: whole slices by their key, others field by field. */
const leftAfter = async (leave: () => unknown) => {
  const filled = Object.entries(startStore().getState()).map(([key, fields]) => [
    key,
    Object.fromEntries(Object.keys(fields).map(field => [field, LEFT])),
  ]);
  const { getState } = startStore(Object.fromEntries(filled));
  await leave();
  return Object.entries(getState()).flatMap(([key, fields]) => {
    const left = Object.keys(fields).filter(field => fields[field as never] === LEFT);
    return left.length === Object.keys(fields).length ? key : left.map(field => `${key}.${field}`);
  });
};

const ofNobody = [
  // The device and the app
  'appPersistReducer',
  'changeStatusbarReducer',
  'internetReducer.isKeyCloakError',
  'internetReducer.isKeyCloakErrorRetryButtonClicked',
  'zendeskReducer',
  // What the services tell everybody
  'planSelectionReducer',
  'planOfferReducer',
  'productSimReducer',
  'categoriesReducer',
  'cityReducer.isFetching',
  'cityReducer.cityList',
  'aboutReducer',
  'avatarReducer',
  'assetExchangeReducer.assetExchangeParameters',
  'assetExchangeReducer.assetExchangeParametersError',
  'assetExchangeReducer.assetExchangeParametersLoading',
  // The next journey chooses its own
  'journeyReducer',
];
// A sign-in ends by a sign-out only, and a payment by a word about it.
const ofTheAccount = ['navigationReducer', 'authReducer', 'unconfirmedPaymentReducer'];
const ofTheRegistration = ['getUserIdReducer', 'deliveryDetailsReducer', 'accountActivationReducer'];

test.each([
  ['begins anew', () => clearUserSessionDetails(dispatchAction), ofTheAccount],
  [
    'changes to another journey',
    () => clearUserSessionDetails(dispatchAction, true, true),
    [...ofTheAccount, ...ofTheRegistration],
  ],
  ['signs out', forgetUser, ['unconfirmedPaymentReducer']],
])('of a newcomer who %s no slice keeps more than it may', async (_how, leave, kept) => {
  expect((await leftAfter(leave)).sort()).toEqual([...ofNobody, ...kept].sort());
});
