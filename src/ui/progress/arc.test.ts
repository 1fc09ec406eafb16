import { calculateArcCircle, calculateArcColor, mixColors } from './arc';

const rounded = (record: object) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, Number(value.toFixed(2)) + 0]));

test('the segments of a half ring join, and each is drawn a little into the next', () => {
  const segment = (index: number) => rounded(calculateArcCircle(index, 4, 100, 0, Math.PI));
  expect(segment(0)).toEqual({
    fromX: 0,
    fromY: -100,
    realToX: 70.71,
    realToY: -70.71,
    toX: 71.06,
    toY: -70.36,
  });
  expect(segment(3)).toMatchObject({ realToX: 0, realToY: 100, toX: -0.5, toY: 100 });
});

test('a whole turn counts as none, a little less as a full ring', () => {
  expect(rounded(calculateArcCircle(24, 25, 70, 0, 2 * Math.PI))).toMatchObject({ realToX: 0, realToY: -70 });
  expect(rounded(calculateArcCircle(12, 25, 70, 0, 6.283))).toMatchObject({ realToY: 69.45 });
});

test('neighbours share the colour at their joint, and the ends are exact', () => {
  const color = (index: number) => calculateArcColor(index, 5, '#ff9800', 'rgb(255, 207, 0)');
  expect(color(0).toColor).toBe(color(1).fromColor);
  expect([color(0).fromColor, color(4).toColor]).toEqual(['rgb(255, 152, 0)', 'rgb(255, 207, 0)']);
});

test.each([
  ['red', 'blue', 'rgb(250, 0, 128)'],
  ['#000', '#fff', 'rgb(119, 119, 119)'],
  ['#c4c4c4', '#c4c4c4', 'rgb(196, 196, 196)'],
])('halfway from %s to %s the hue takes the shorter way', (from, to, middle) => {
  expect(mixColors(from, to)(0.5)).toBe(middle);
});
