import { act, renderHook } from '@testing-library/react-native';
import { useResendCountdown } from './useCodeEntry';

const SECOND = 1000;

test('the time in which the user looks for the code elsewhere counts', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook<ReturnType<typeof useResendCountdown>, { resends: number }>(
    ({ resends }) => useResendCountdown(30, resends),
    { initialProps: { resends: 0 } },
  );
  const runFor = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * SECOND));
  // A phone stops the timers of an app that is not in front.
  const beAwayFor = (seconds: number) => jest.setSystemTime(Date.now() + seconds * SECOND);

  runFor(5);
  beAwayFor(20);
  runFor(1);
  expect(result.current).toEqual({ canResend: false, secondsLeft: 4 });
  beAwayFor(60);
  runFor(1);
  expect(result.current.canResend).toBe(true);
  rerender({ resends: 1 });
  expect(result.current).toEqual({ canResend: false, secondsLeft: 30 });

  runFor(10);
  // The clock is set back.
  beAwayFor(-7200);
  runFor(21);
  expect(result.current.canResend).toBe(true);
});
