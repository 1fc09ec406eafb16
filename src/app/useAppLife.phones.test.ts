import { renderHook } from '@testing-library/react-native';
import { reloadAsync } from 'expo-updates';
import { Alert, AppState, Dimensions, Linking } from 'react-native';
import { isIos } from '@/services/device/platform';
import { restartApp } from '@/services/device/restart';
import { APP_WINDOW } from '@/theme/sizes';
import './store';
import { useAppLife } from './useAppLife';

jest.mock('@/services/device/restart', () => ({ restartApp: jest.fn() }));
const mockUpdate = { isAvailable: false };
jest.mock('expo-updates', () => ({
  isEnabled: true,
  setUpdateRequestHeadersOverride: () => {},
  checkForUpdateAsync: async () => mockUpdate,
  fetchUpdateAsync: async () => ({ isNew: true }),
  reloadAsync: jest.fn(),
}));

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/** The returned function brings its user back, who was away for so long. */
const openApp = async () => {
  jest.clearAllMocks();
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation();
  const follow = jest.spyOn(AppState, 'addEventListener');
  const listen = jest.spyOn(Linking, 'addEventListener');
  renderHook(useAppLife);
  await jest.advanceTimersByTimeAsync(1);
  return async (time: number, link?: string) => {
    const tell = (state: 'inactive' | 'background' | 'active') =>
      follow.mock.calls.forEach(([, hear]) => hear(state));
    if (isIos) tell('inactive');
    if (time) tell('background');
    jest.setSystemTime(Date.now() + time);
    if (link) listen.mock.calls.forEach(([, hear]) => hear({ url: link }));
    tell('active');
    await jest.advanceTimersByTimeAsync(1);
  };
};

test('after two hours away the app starts afresh, and goes where the link points that has brought the user back', async () => {
  const comeBack = await openApp();
  await comeBack(HOUR, 'tazu://topup');
  expect(restartApp).not.toHaveBeenCalled();
  await comeBack(3 * HOUR, 'tazu://moredata');
  await comeBack(3 * HOUR);
  // The answer of a page that signs in is a secret, and the link would be stored.
  await comeBack(3 * HOUR, 'app.example:/oauthredirect?code=secret');
  expect(jest.mocked(restartApp).mock.calls).toEqual([['moredata'], [undefined], [undefined]]);
});

const start = { window: Dimensions.get('window'), screen: Dimensions.get('screen') };
afterEach(() => Dimensions.set(start));

test.each([
  ['a larger display', { scale: 1.25, width: 0.8 }, !isIos],
  ['fewer pixels', { scale: 0.75, width: 1 }, false],
  ['a folded phone', { scale: 1, width: 0.95 }, false],
  ['an unfolded phone with other pixels inside', { scale: 1.25, width: 2 }, false],
])('Android: only a larger display starts the app afresh: %s', (_, { scale, width }, isRestartDue) => {
  jest.mocked(restartApp).mockClear();
  renderHook(useAppLife);
  const { window, screen } = start;
  Dimensions.set({
    window: { ...window, scale: window.scale * scale, width: APP_WINDOW.width * width },
    screen,
  });
  expect(restartApp).toHaveBeenCalledTimes(isRestartDue ? 1 : 0);
  // The phone may also tell of it before the new window is there.
  renderHook(useAppLife);
  expect(restartApp).toHaveBeenCalledTimes(isRestartDue ? 2 : 0);
});

test('an update does not restart the app of a user who has answered a question or his bank', async () => {
  Object.assign(globalThis, { __DEV__: false });
  mockUpdate.isAvailable = true;
  jest.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons) => buttons!.at(-1)!.onPress!());
  const comeBack = await openApp();
  await comeBack(0);
  await comeBack(5 * MINUTE);
  expect(reloadAsync).not.toHaveBeenCalled();
  await comeBack(HOUR);
  expect(reloadAsync).toHaveBeenCalledTimes(1);
});
