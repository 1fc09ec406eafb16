import AsyncStorage from '@react-native-async-storage/async-storage';
import { clearUserSessionDetails } from './clearUserSessionDetails';

const registrationActions = [
  'ACTION_GET_USER_ID_CLEAR_REQUEST',
  'ACTION_GET_DELIVERY_DETAIL_CLEAR_DATA',
  'ACTION_ACCOUNT_ACTIVATION_CLEAR_REQUEST',
];
const journeyActions = [
  'ACTION_MSISDN_CONFIRMATION_CLEAR_REQUEST',
  'ACTION_CLEAR_SAVED_ADDON',
  'ACTION_GET_USER_SESSION_DATA_CLEAR',
  'ACTION_CHECKOUT_USER_SESSION_DATA_CLEAR',
  'ACTION_GLOBAL_SESSION_DATA_DISABLE_REQUEST',
  'ACTION_SELECTED_CITY_CLEAR_DATA',
  'ACTION_GET_CART_DATA_CLEAR',
  'ACTION_DELIVERY_TRIGGER_GET_CLEAR',
  'ACTION_PLAN_SELECTION_SAVE_CLEAR',
  'ACTION_USAGE_DETAIL_GET_CLEAR',
  'DASHBOARD_DATA_CLEAR',
  'USER_REFERRAL_CODE_CLEAR_REDUCER',
  'ACTION_KYC_CLEAR_STATE',
];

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

  const actions: string[] = [];
  await clearUserSessionDetails(((action: { type: string }) => actions.push(action.type)) as any, ...flags);
  const entries = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
  // The fake storage gives null for an empty text.
  const left = Object.fromEntries(entries.map(([key, value]) => [key, value ?? '']));
  return { actions, left };
};

const cleared = {
  SESSION_MSISDN: '',
  SESSION_MSISDN_DATA: '""',
  USER_CANCELLED_FLAG: 'false',
  JOURNEY_NAME: 'kept',
};

test('a sign-out forgets the user, the registration and the address', async () => {
  expect(await clear()).toEqual({
    actions: [...registrationActions, ...journeyActions],
    left: { ...cleared, USER_ID: ' ', EXTERNAL_ID: '' },
  });
});

test('a switch to another journey keeps the user and the registration', async () => {
  expect(await clear(true, true)).toEqual({
    actions: journeyActions,
    left: { ...cleared, ...registration, USER_ID: 'user-1' },
  });
});
