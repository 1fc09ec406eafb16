import { renderHook } from '@testing-library/react-native';
import { useScrollReports } from './useScrollReports';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

test('where the list rested is not reported once the screen has moved on', () => {
  const onIndexChange = jest.fn();
  const { result, rerender } = renderHook((index: number) => useScrollReports(index, { onIndexChange }), {
    initialProps: 2,
  });
  result.current.indexSeen(2);
  rerender(1);
  jest.advanceTimersByTime(600);
  // A busy page begins to lead the list there, and stands still.
  result.current.indexSeen(2);
  jest.advanceTimersByTime(600);
  result.current.indexSeen(1);
  result.current.indexSeen(3);
  jest.advanceTimersByTime(600);
  expect(onIndexChange.mock.calls).toEqual([[3]]);
});

test('where a finger stops a list that moves by itself is reported', () => {
  const onIndexChange = jest.fn();
  const { result, rerender } = renderHook((index: number) => useScrollReports(index, { onIndexChange }), {
    initialProps: 2,
  });
  rerender(1);
  result.current.indexSeen(2);
  result.current.fingerDown();
  jest.advanceTimersByTime(600);
  expect(onIndexChange).toHaveBeenCalledWith(2);
});

test('a turn by hand is told until the list has rested, and a move by itself is not', () => {
  const onTurning = jest.fn();
  const { result, rerender } = renderHook((index: number) => useScrollReports(index, { onTurning }), {
    initialProps: 0,
  });
  result.current.takenInHand();
  result.current.indexSeen(1);
  expect(onTurning).toHaveBeenLastCalledWith(true);
  jest.advanceTimersByTime(600);
  expect(onTurning).toHaveBeenLastCalledWith(false);

  rerender(1);
  result.current.indexSeen(1);
  expect(onTurning).toHaveBeenLastCalledWith(false);
  rerender(2);
  result.current.indexSeen(1);
  expect(onTurning).toHaveBeenLastCalledWith(false);
});

test('a finger that rests while it turns the list, and goes on, is told again', () => {
  const [onIndexChange, onTurning] = [jest.fn(), jest.fn()];
  const { result, rerender } = renderHook(
    (index: number) => useScrollReports(index, { onIndexChange, onTurning }),
    { initialProps: 0 },
  );
  result.current.dragBegan();
  result.current.indexSeen(1);
  jest.advanceTimersByTime(600);
  expect(onTurning).toHaveBeenLastCalledWith(false);
  result.current.indexSeen(2);
  expect(onTurning).toHaveBeenLastCalledWith(true);
  // Only now does the screen show what was reported.
  rerender(1);
  result.current.indexSeen(2);
  expect(onTurning).toHaveBeenLastCalledWith(true);
  jest.advanceTimersByTime(600);
  expect(onIndexChange).toHaveBeenLastCalledWith(2);
});
