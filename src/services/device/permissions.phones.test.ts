import { AppState, PermissionsAndroid } from 'react-native';
import { askAndroid } from './access';
import { showAlert } from './alert';
import { requestLocationPermissionForBoth } from './permissions';
import { isIos } from './platform';

const unasked = { granted: false, status: 'undetermined', canAskAgain: true };
const allowed = { granted: true, status: 'granted', canAskAgain: true };
const refused = { granted: false, status: 'denied', canAskAgain: true };
const blocked = { granted: false, status: 'denied', canAskAgain: false };

const mockLookUp = jest.fn();
const mockAsk = jest.fn();
jest.mock('expo-camera', () => ({
  Camera: { getCameraPermissionsAsync: mockLookUp, requestCameraPermissionsAsync: mockAsk },
}));
jest.mock('expo-location', () => ({
  getForegroundPermissionsAsync: mockLookUp,
  requestForegroundPermissionsAsync: mockAsk,
}));
jest.mock('./alert', () => ({ showAlert: jest.fn() }));

beforeEach(() => jest.resetAllMocks());

const CANCEL = 0;
const OK = 1;

test.each([
  ['allows', unasked, allowed, undefined, 'granted'],
  ['refuses', unasked, refused, undefined, 'denied'],
  ['has refused, and allows now that he knows the reason', refused, allowed, OK, 'granted'],
  ['has refused, and does so for good', refused, blocked, OK, 'never_ask_again'],
  ['has refused, and does not want to be asked', refused, allowed, CANCEL, 'denied'],
  ['has refused for good', blocked, blocked, undefined, 'never_ask_again'],
])('the app hears of a user of Expo Go for Android who %s', async (_, before, after, pressed, answer) => {
  // Expo Go's activity drops the answer to a question of the toolkit's own.
  jest.spyOn(PermissionsAndroid, 'request').mockReturnValue(new Promise(() => {}));
  mockLookUp.mockResolvedValue(before);
  mockAsk.mockResolvedValue(after);
  jest.mocked(showAlert).mockImplementation((_title, _message, buttons) => buttons[pressed!].onPress!());
  const reason = { title: '', message: '', buttonNegative: 'Cancel', buttonPositive: 'OK' };
  expect(await askAndroid('CAMERA', reason)).toBe(answer);
  expect(showAlert).toHaveBeenCalledTimes(pressed === undefined ? 0 : 1);
});

test('an iPhone that was locked over the question about the location puts it again', async () => {
  const follow = jest.spyOn(AppState, 'addEventListener');
  follow.mockReturnValue({ remove: () => {} });
  let answer = (_: typeof allowed) => {};
  mockLookUp.mockResolvedValueOnce(unasked).mockResolvedValue(allowed);
  mockAsk.mockReturnValueOnce(new Promise(resolve => (answer = resolve))).mockResolvedValue(allowed);
  const isAllowed = requestLocationPermissionForBoth();
  await jest.requireActual('node:timers/promises').setImmediate();
  follow.mock.calls.forEach(([, tell]) => tell('active'));
  if (!isIos) answer(allowed);
  expect(await isAllowed).toBe(true);
  expect(mockAsk).toHaveBeenCalledTimes(isIos ? 2 : 1);
});
