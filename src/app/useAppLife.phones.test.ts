import { renderHook } from '@testing-library/react-native';
import { AppState, Linking } from 'react-native';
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
