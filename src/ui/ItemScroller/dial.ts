/** One picker. Its index is -1 while nothing is chosen. */
export type Dial = {
  values: readonly string[];
  index: number;
  moveTo: (index: number) => void;
  moveBy: (step: number) => void;
};

/** Pickers also report the moves that they were asked for: the position already held changes nothing. */
export const dial = (
  values: readonly string[],
  index: number,
  move: (next: (now: number) => number) => void,
): Dial => ({
  values,
  index,
  moveTo: to => to !== index && move(now => (to in values ? to : now)),
  // From the newest place, which may not be drawn yet, so that quick taps all count. It may not be among these values.
  moveBy: step => move(now => (now + step in values && (now in values || index < 0) ? now + step : now)),
});
