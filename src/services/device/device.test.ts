import { AppStorage } from '../storage/AppStorage';
import { askAndroid } from './access';
import { showAlert } from './alert';
import { authenticate, getSensorType } from './biometrics';
import { type Contact, getMatchedLatestList, refreshContacts } from './contacts';
import { fetchAddress } from './location';
import {
  checkContactPermissionAndAsk,
  isLocationPermissionGranted,
  requestCameraAndWritePermission,
  requestLocationPermission,
} from './permissions';

const mockReadContacts = jest.fn();
const mockLocation = jest.fn();
let mockApiLevel = 34;
let mockSensorLevel = 0;

jest.mock('expo-contacts', () => ({ Contact: { getAllDetails: mockReadContacts }, ContactField: {} }));
jest.mock('expo-location', () => ({
  getForegroundPermissionsAsync: mockLocation,
  requestForegroundPermissionsAsync: mockLocation,
}));
jest.mock('expo-local-authentication', () => ({
  ...jest.requireActual('expo-local-authentication'),
  getEnrolledLevelAsync: async () => mockSensorLevel,
  authenticateAsync: async ({ biometricsSecurityLevel = 'weak' }) => ({
    success: mockSensorLevel > (biometricsSecurityLevel === 'strong' ? 2 : 1),
  }),
}));
jest.mock('./platform', () => ({ isIos: false }));
jest.mock('./alert', () => ({
  showAlert: jest.fn((_title, _message, buttons) => buttons.at(-1).onPress()),
}));
jest.mock('./access', () => ({
  get androidApiLevel() {
    return mockApiLevel;
  },
  askAndroid: jest.fn(),
  openAppSettings: jest.fn(),
}));

beforeEach(() => {
  jest.clearAllMocks();
  AppStorage.setContacts([]);
});

const person = (
  id: string,
  name: Partial<Record<'givenName' | 'middleName' | 'familyName', string>>,
  ...phones: string[]
) => ({
  id,
  givenName: null,
  middleName: null,
  familyName: null,
  thumbnail: null,
  ...name,
  phones: phones.map(number => ({ number, label: 'mobile' })),
});

test('contacts are reduced to a name and the last ten digits of the first number', async () => {
  mockReadContacts.mockResolvedValue([
    person('1', { givenName: 'Sara', middleName: '', familyName: '  ' }, '+964 770 123-4567', '0780'),
    person('2', { givenName: 'Ali', familyName: 'Hassan' }),
    person('3', {}, '+96 12'),
  ]);
  await refreshContacts();
  expect(await AppStorage.getContacts<Contact>()).toMatchObject([
    { id: '1', displayName: 'Sara', number: '7701234567', label: 'mobile', hasThumbnail: false },
    { id: '3', displayName: '+96 12', number: '+9612' },
  ]);
});

test('the latest five transfers carry the names of contacts', async () => {
  AppStorage.setContacts([{ id: '1', displayName: 'Sara', number: '7701234567' }]);
  const transfers = ['770 123 4567', ...Array(6).fill('7801234567')].map(targetMsisdn => ({
    targetMsisdn,
    eventTime: 'today',
  }));
  const matched = await getMatchedLatestList(transfers);
  expect(matched).toHaveLength(5);
  expect(matched.slice(0, 2)).toEqual([
    { displayName: 'Sara', number: '7701234567', eventTime: 'today', index: 0 },
    { displayName: '078\u00a001\u00a0234\u00a0567', eventTime: 'today', index: 1 },
  ]);
});

test.each([
  [30, 'granted', 'denied', true, 1],
  [29, 'granted', 'denied', false, 2],
  [29, 'denied', 'granted', false, 2],
  [29, 'granted', 'granted', true, 2],
])('Android %d, camera %s, storage %s: %s', async (apiLevel, camera, storage, result, questions) => {
  mockApiLevel = apiLevel;
  jest
    .mocked(askAndroid)
    .mockImplementation(async permission => (permission === 'CAMERA' ? camera : storage) as 'granted');
  expect(await requestCameraAndWritePermission()).toBe(result);
  expect(askAndroid).toHaveBeenCalledTimes(questions);
});

test.each([
  ['granted', true, 0],
  ['denied', false, 0],
  ['never_ask_again', false, 1],
] as const)('contacts %s: %s', async (answer, result, alerts) => {
  mockReadContacts.mockResolvedValue([]);
  jest.mocked(askAndroid).mockResolvedValue(answer);
  expect(await checkContactPermissionAndAsk()).toBe(result);
  expect(showAlert).toHaveBeenCalledTimes(alerts);
});

test.each([
  ['exact', { status: 'granted', granted: true, android: { accuracy: 'fine' } }, true, true],
  ['approximate', { status: 'granted', granted: true, android: { accuracy: 'coarse' } }, false, true],
  ['refused once', { status: 'denied', granted: false, canAskAgain: true }, false, false],
  ['blocked', { status: 'denied', granted: false, canAskAgain: false }, false, true],
])('%s location', async (_, permission, isExact, isSettled) => {
  mockLocation.mockResolvedValue(permission);
  expect(await requestLocationPermission()).toBe(isExact);
  expect(await isLocationPermissionGranted()).toBe(isSettled);
});

test.each([
  ['a fingerprint', 3, 'Biometrics', true],
  ['a camera that takes a photo for a face', 2, 'none', false],
  ['only a PIN', 1, 'none', false],
])('signing in with %s', async (_, level, sensor, isOwner) => {
  mockSensorLevel = level;
  expect(await getSensorType().catch(() => 'none')).toBe(sensor);
  expect(await authenticate('Log in')).toBe(isOwner);
});

const street = { types: ['route'] };
const city = { types: ['locality'] };
test.each([
  ['the street', { results: [city, street] }, street],
  ['the first place', { results: [city] }, city],
  ['nothing', { results: [] }, undefined],
  ['no answer', { error_message: 'denied' }, null],
])('geocoding gives %s', async (_, body, expected) => {
  const ask = jest.fn(async () => ({ json: async () => body }));
  globalThis.fetch = ask as any;
  expect(await fetchAddress(33.3, 44.4, 'ar')).toEqual(expected);
  expect(ask).toHaveBeenCalledWith(expect.stringContaining('latlng=33.3,44.4&language=ar&key='));
});
