import { isPressAccepted } from './usePressGuard';

test.each([
  ['the first press', 1_700_000_000_000, 0, true],
  ['too soon', 1300, 1000, false],
  ['exactly after the pause', 3000, 1000, false],
  ['after the pause', 3001, 1000, true],
  ['after the clock was set back', 500, 1000, true],
])('%s', (_, now, lastAccepted, isAccepted) => {
  expect(isPressAccepted(now, lastAccepted)).toBe(isAccepted);
});
