import AsyncStorage from '@react-native-async-storage/async-storage';
import { UXCAM_APP_KEY } from '../constants/app';
import { AppStorage } from './AppStorage';

beforeEach(async () => {
  await AsyncStorage.clear();
});

test.each([
  ['JSON', () => AppStorage.setMSISDN('07701234567'), 'MSISDN', '"07701234567"'],
  ['JSON of nothing', () => AppStorage.setStoreId(undefined), 'STORE_ID', 'null'],
  ['JSON of an empty text', () => AppStorage.setSessionMsidnData(''), 'SESSION_MSISDN_DATA', '""'],
  ['text', () => AppStorage.setUserId(' '), 'USER_ID', ' '],
  ['a flag', () => AppStorage.setDeliveryCreatedFlag(), 'DELIVERY_CREATED_FLAG', '1'],
  ['another flag', () => AppStorage.setRememberMeFlag(), 'REMEMBER_ME_FLAG', 'true'],
  ['no e-mail address', () => AppStorage.setSocialEmail(''), 'SOCIAL_LOGIN_EMAIL_ID', null],
  [
    'a payment choice',
    () => AppStorage.savePaymentInfo('u1', { orderType: 'SIM_SWAP', paymentMode: null }),
    'PAYMENT_INFO_u1',
    '{"orderType":"SIM_SWAP","paymentMode":null}',
  ],
])('%s is stored as it should be', async (_, store, key, text) => {
  store();
  expect(await AsyncStorage.getItem(key)).toBe(text);
});

const NOW = 1_700_000_000_000;
const FAILS = 'fails';

test.each([
  // key, read, absent, unreadable, stored, then read
  ['MSISDN_MNP', AppStorage.getMSISDNData, null, '{', '"a"', '"a"'],
  ['IS_SOCIAL_LOGIN', AppStorage.isSocialLogin, null, false, 'true', true],
  ['DEFAULT_PLAN_COMBINATION_ID', AppStorage.getDefaultPlanCombinationId, null, 1, '"7"', '7'],
  ['VENDOR_REF', AppStorage.getVendorRef, null, null, '"ESIM"', 'ESIM'],
  ['IS_ESIM_ENABLED', AppStorage.getIsEsimEnabled, null, false, 'true', true],
  ['STORE_ID', AppStorage.getStoreId, null, FAILS, '12', 12],
  [
    'LOCATION_PERMISSION_SCREEN_SHOWN',
    AppStorage.isLocationPermissionScreenShown,
    false,
    false,
    'true',
    true,
  ],
  ['IS_LANGUAGE_CHANGED_FROM_ONBOARDING_HOME', AppStorage.getLanguageChanged, false, false, 'true', true],
  ['APP_IN_BACKGROUND_TIME', AppStorage.getAppInBackgroundTime, NOW, NOW, '5', 5],
  ['UX_CAM_APP_KEY', AppStorage.getUXCAMAppKey, UXCAM_APP_KEY, UXCAM_APP_KEY, '"key"', 'key'],
])('%s: nothing, nonsense and a value', async (key, read, absent, unreadable, text, value) => {
  jest.spyOn(Date, 'now').mockReturnValue(NOW);
  expect(await read()).toBe(absent);
  await AsyncStorage.setItem(key, '{');
  expect(await read().catch(() => FAILS)).toBe(unreadable);
  await AsyncStorage.setItem(key, text);
  expect(await read()).toBe(value);
});

test('the address of the former user is forgotten, also once the id is blank', async () => {
  AppStorage.saveUserAddressData('u1', { city: 'Erbil' });
  AppStorage.saveUserAddressData('u2', { city: 'Basra' });
  AppStorage.setUserId('u1');
  await AppStorage.clearUserAddressData();
  AppStorage.setUserId(' ');
  await AppStorage.clearUserAddressData('u2');
  expect(await AsyncStorage.getAllKeys()).toEqual(['USER_ID']);
});

test('the context hash is not in the plain storage', async () => {
  AppStorage.setUserContextHash('s3cret');
  expect(await AppStorage.getUserContextHash()).toBe('s3cret');
  expect(JSON.stringify(await AsyncStorage.multiGet(await AsyncStorage.getAllKeys()))).not.toContain(
    's3cret',
  );
  await AppStorage.removeUserContextHash();
  expect(await AppStorage.getUserContextHash()).toBeNull();
});

test('a removal that fails is reported', async () => {
  jest.mocked(AsyncStorage.removeItem).mockRejectedValueOnce('full');
  expect(await AppStorage.clearJourneyName()).toBe(false);
  expect(await AppStorage.clearJourneyName()).toBe(true);
});
