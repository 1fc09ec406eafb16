import { useIsFocused } from '@react-navigation/native';
import { captureException } from '@sentry/react-native';
import { act, renderHook } from '@testing-library/react-native';
import { settings } from '@/services/settings';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { setOnline, startStore } from '@/testing/startStore';
import { useLoad, useRequest } from './useRequest';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: jest.fn(),
}));

// The crash reporter wants its native half, which only a phone has.
jest.mock('@sentry/react-native', () => ({ captureException: jest.fn() }));

let ends: ((outcome: Outcome<string>) => void)[];
const ask = () => new Promise<Outcome<string>>(end => ends.push(end));
const end = (call: number, outcome: Outcome<string>) => act(async () => ends[call](outcome));
const reactions = { onAnswer: jest.fn(), onError: jest.fn() };
const setInFront = (isInFront: boolean) => jest.mocked(useIsFocused).mockReturnValue(isInFront);

beforeEach(() => {
  startStore();
  ends = [];
  reactions.onAnswer.mockClear();
  reactions.onError.mockClear();
  setInFront(true);
});

test('a second press sends nothing, and a covered screen hears once, when it is in front again', async () => {
  const { result, rerender } = renderHook(() => useRequest<number, string, unknown>(ask, reactions));
  act(() => [1, 2].forEach(result.current.send));
  expect(ends).toHaveLength(1);

  setInFront(false);
  await end(0, answered('paid'));
  expect(reactions.onAnswer).not.toHaveBeenCalled();

  for (const isInFront of [true, false, true]) {
    setInFront(isInFront);
    rerender({});
  }
  expect(reactions.onAnswer.mock.calls).toEqual([['paid', 1]]);
  expect(result.current.isBusy).toBe(false);
});

test('an exception is reported as a crash, and the screen hears of a failure', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.replaceProperty(settings, 'crashReports', { dsn: 'https://key@crashes.example/1' });
  const bug = new TypeError('not a function');
  const { result } = renderHook(() => useRequest(() => Promise.reject(bug), reactions));
  await act(() => result.current.send(undefined));
  expect(reactions.onError).toHaveBeenCalledTimes(1);
  expect(captureException).toHaveBeenCalledWith(bug, expect.objectContaining({ level: 'fatal' }));
});

test('a closed screen never hears', async () => {
  const { result, unmount } = renderHook(() => useRequest(ask, reactions));
  act(() => void result.current.send(undefined));
  unmount();
  await end(0, answered('paid'));
  expect(reactions.onAnswer).not.toHaveBeenCalled();
});

test('a load that the network cut off is made again; one that the server refused is not', async () => {
  const { result } = renderHook(() => useLoad(ask, reactions));
  await act(async () => {});
  setOnline(false);
  await end(0, failed());
  expect(result.current.isBusy).toBe(true);

  await act(async () => setOnline(true));
  await end(1, failed('refused'));
  expect(reactions.onError.mock.calls).toEqual([['refused', undefined]]);
  expect(result.current.isBusy).toBe(false);
});
