import { getOffset, getValueForPosition, isLowCloser } from './scale';

// Controls of 282 points with a thumb of 24: the scale runs from 12 to 270.
const valueAt = (position: number, min: number, max: number, step: number) =>
  getValueForPosition(position, 282, 24, min, max, step);

test.each([
  ['the left end', 12, 1, 15, 1, 1],
  ['beyond the right end', 400, 1, 15, 1, 15],
  ['left of the rail', -50, 1, 15, 1, 1],
  ['halfway between two values', 12 + 258 / 20, 0, 10, 1, 1],
  ['just before it', 12 + 258 / 20 - 0.1, 0, 10, 1, 0],
  ['a fraction as a step', 12 + 258 * (0.3 / 4.97), 0.03, 5, 0.03, 0.33],
  ['an end halfway to the next step', 270, 0, 10, 4, 10],
  ['an end nearer to the step before', 270, 0, 10, 3, 9],
  ['a scale of one value', 200, 3, 3, 1, 3],
])('%s', (_, position, min, max, step, value) => {
  expect(valueAt(position, min, max, step)).toBeCloseTo(value, 10);
});

test('a touch halfway between two thumbs moves the low one', () => {
  expect([50, 51].map(position => isLowCloser(position, 0, 100))).toEqual([true, false]);
});

test('a scale of one value keeps its thumb at the start', () => {
  expect(getOffset(3, { min: 3, max: 3, step: 1, width: 282, thumbWidth: 24 })).toBe(0);
});
