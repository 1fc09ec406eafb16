import { renderHook } from '@testing-library/react-native';
import { useSharedIndex } from './useSharedIndex';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

const follow = (initialProps: number, callbacks: object) => {
  const hook = renderHook(
    (currentIndex: number) => useSharedIndex({ currentIndex, count: 4, ...callbacks }),
    { initialProps },
  );
  const snapToItem = jest.fn();
  hook.result.current.list.ref.current = { snapToItem };
  return { ...hook, snapToItem };
};

test('whatever a list tells on its way to the index of the screen is no choice', () => {
  const [onIndexChange, onTurning] = [jest.fn(), jest.fn()];
  const { result, rerender } = follow(2, { onIndexChange, onTurning });
  result.current.list.onIndex(2);
  // Two quick arrows, there and back: the list still tells of the first one.
  rerender(1);
  rerender(2);
  result.current.list.onIndex(1);
  // A busy page stands still meanwhile.
  jest.advanceTimersByTime(600);
  expect(onIndexChange).not.toHaveBeenCalled();
  result.current.list.onIndex(2);
  jest.advanceTimersByTime(600);
  expect(onIndexChange.mock.calls).toEqual([[2]]);
  expect(onTurning).not.toHaveBeenCalled();
});

test('where a finger stops a list that moves by itself is reported', () => {
  const onIndexChange = jest.fn();
  const { result, rerender } = follow(2, { onIndexChange });
  rerender(1);
  result.current.list.onIndex(2);
  result.current.hand.onTouchStart();
  jest.advanceTimersByTime(600);
  expect(onIndexChange).toHaveBeenCalledWith(2);
});

test('a turn by hand is told until the list has rested, and a move by itself is not', () => {
  const onTurning = jest.fn();
  const { result, rerender } = follow(0, { onTurning });
  result.current.hand.onWheel();
  result.current.list.onIndex(1);
  expect(onTurning).toHaveBeenLastCalledWith(true);
  jest.advanceTimersByTime(600);
  expect(onTurning).toHaveBeenLastCalledWith(false);

  rerender(1);
  result.current.list.onIndex(1);
  expect(onTurning).toHaveBeenLastCalledWith(false);
  rerender(2);
  result.current.list.onIndex(1);
  expect(onTurning).toHaveBeenLastCalledWith(false);
});

test('a finger that rests while it turns the list, and goes on, is told again', () => {
  const [onIndexChange, onTurning] = [jest.fn(), jest.fn()];
  const { result, rerender } = follow(0, { onIndexChange, onTurning });
  result.current.list.onDragBegin();
  result.current.list.onIndex(1);
  jest.advanceTimersByTime(600);
  expect(onTurning).toHaveBeenLastCalledWith(false);
  result.current.list.onIndex(2);
  expect(onTurning).toHaveBeenLastCalledWith(true);
  // Only now does the screen show what was reported.
  rerender(1);
  result.current.list.onIndex(2);
  expect(onTurning).toHaveBeenLastCalledWith(true);
  jest.advanceTimersByTime(600);
  expect(onIndexChange).toHaveBeenLastCalledWith(2);
});

test('what the user has in hand is not led away, and it is told where he leaves it', () => {
  const onIndexChange = jest.fn();
  const { result, rerender, snapToItem } = follow(0, { onIndexChange });
  result.current.list.onDragBegin();
  result.current.list.onIndex(3);
  // The other picker is taken over, and wants this one elsewhere.
  rerender(1);
  result.current.list.onIndex(2);
  expect(snapToItem).not.toHaveBeenCalled();
  jest.advanceTimersByTime(600);
  expect(onIndexChange.mock.calls).toEqual([[2]]);
  // The host does not take it: it goes back. One that is hidden tells nothing, and is not led again and again.
  jest.advanceTimersByTime(5000);
  expect(snapToItem.mock.calls).toEqual([[1, false]]);
  result.current.list.onLaidOut();
  expect(snapToItem).toHaveBeenCalledTimes(2);
});

test('a choice that the screen does not take over is taken back at once', () => {
  const onIndexChange = jest.fn();
  const { result, rerender, snapToItem } = follow(1, { onIndexChange });
  result.current.list.onIndex(1);
  jest.advanceTimersByTime(600);
  result.current.hand.onWheel();
  result.current.list.onIndex(0);
  jest.advanceTimersByTime(600);
  expect(onIndexChange).toHaveBeenLastCalledWith(0);
  // The other picker came to rest at the same time, and leads this one back.
  rerender(1);
  expect(snapToItem.mock.calls).toEqual([[1, true]]);
});

test('the place in which a browser shows a hidden list again is no choice', () => {
  const onIndexChange = jest.fn();
  const { result, snapToItem } = follow(2, { onIndexChange });
  result.current.list.onIndex(2);
  jest.advanceTimersByTime(1200);
  result.current.list.onLaidOut();
  result.current.list.onIndex(1);
  jest.advanceTimersByTime(600);
  expect(snapToItem).toHaveBeenLastCalledWith(2, false);
  expect(onIndexChange).not.toHaveBeenCalledWith(1);
});

test('a turn that only the list tells of counts, also where the list was laid out in its place before', () => {
  const onIndexChange = jest.fn();
  const { result } = follow(0, { onIndexChange });
  result.current.list.onLaidOut();
  jest.advanceTimersByTime(1200);
  expect(onIndexChange).not.toHaveBeenCalled();
  // As by the keys of a browser.
  result.current.list.onIndex(1);
  jest.advanceTimersByTime(600);
  expect(onIndexChange).toHaveBeenLastCalledWith(1);
  // Pulled beyond its end, and held there.
  result.current.list.onIndex(4);
  jest.advanceTimersByTime(600);
  expect(onIndexChange).toHaveBeenLastCalledWith(3);
});

test('an arrow goes on from what the list shows, and stops a swipe that is still under way', () => {
  const onIndexChange = jest.fn();
  const { result, rerender, snapToItem } = follow(1, { onIndexChange });
  result.current.list.onDragBegin();
  result.current.list.onIndex(2);
  result.current.letGo();
  expect(onIndexChange.mock.calls).toEqual([[2]]);
  // Before the step back is drawn.
  result.current.list.onIndex(3);
  rerender(1);
  expect(snapToItem.mock.calls).toEqual([[1, true]]);
  result.current.list.onIndex(1);
  jest.advanceTimersByTime(600);
  expect(onIndexChange.mock.calls).toEqual([[2], [1]]);
});
