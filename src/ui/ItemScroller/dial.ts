/**
 * What a picker of amounts wants of a screen that keeps its place, -1 while nothing is chosen. It goes on from the
 * newest place, which may not be drawn yet: a busy phone tells of several taps at once, and all of them count.
 */
export const dial = (
  itemArray: readonly string[],
  currentIndex: number,
  move: (next: (now: number) => number, isByArrow: boolean) => void,
) => {
  const step = (by: number) => () => move(now => (now + by in itemArray ? now + by : now), true);
  return {
    itemArray,
    currentIndex,
    // Pickers also report the moves that they were asked for: the place that they were given changes nothing.
    onIndexChange: (to: number) => to !== currentIndex && move(() => to, false),
    goToPreviousIndex: step(1),
    goToNextIndex: step(-1),
  };
};

export type Dial = ReturnType<typeof dial>;
