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
  result.current.indexSeen(3);
  jest.advanceTimersByTime(600);
  expect(onIndexChange.mock.calls).toEqual([[3]]);
});
