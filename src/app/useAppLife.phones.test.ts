import { renderHook } from '@testing-library/react-native';
import { AppState, Dimensions, Linking } from 'react-native';
import { isIos } from '@/services/device/platform';
import { restartApp } from '@/services/device/restart';
import './store';
import { useAppLife } from './useAppLife';

jest.mock('@/services/device/restart', () => ({ restartApp: jest.fn() }));

const HOUR = 3_600_000;

test('after two hours away the app starts afresh, unless a link has brought the user back', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation();
  const follow = jest.spyOn(AppState, 'addEventListener');
  const listen = jest.spyOn(Linking, 'addEventListener');
  renderHook(useAppLife);
  const comeBack = async (hours: number, link?: string) => {
    const tell = (state: 'inactive' | 'background' | 'active') =>
      follow.mock.calls.forEach(([, hear]) => hear(state));
    if (isIos) tell('inactive');
    tell('background');
    jest.setSystemTime(Date.now() + hours * HOUR);
    if (link) listen.mock.calls.forEach(([, hear]) => hear({ url: link }));
    tell('active');
    await jest.advanceTimersByTimeAsync(1);
    return jest.mocked(restartApp).mock.calls.length;
  };

  expect(await comeBack(1)).toBe(0);
  expect(await comeBack(3, 'tazu://topup')).toBe(0);
  expect(await comeBack(3)).toBe(1);
});

const start = { window: Dimensions.get('window'), screen: Dimensions.get('screen') };
afterEach(() => Dimensions.set(start));

test.each([
  ['a larger display', { scale: 1.25, width: 0.8 }, !isIos],
  ['fewer pixels', { scale: 0.75, width: 1 }, false],
  ['an unfolded phone', { scale: 1, width: 2 }, false],
])('Android: only a larger display starts the app afresh: %s', (_, { scale, width }, isRestartDue) => {
  jest.mocked(restartApp).mockClear();
  renderHook(useAppLife);
  const { window, screen } = start;
  Dimensions.set({ window: { ...window, scale: window.scale * scale, width: window.width * width }, screen });
  expect(restartApp).toHaveBeenCalledTimes(isRestartDue ? 1 : 0);
  // The phone may also tell of it before the new window is there.
  renderHook(useAppLife);
  expect(restartApp).toHaveBeenCalledTimes(isRestartDue ? 2 : 0);
});
