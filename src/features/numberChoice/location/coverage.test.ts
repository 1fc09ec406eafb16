import { isUncovered } from './coverage';

const cities = [
  { name: 'Baghdad', isActive: true },
  { name: 'أربيل', isActive: true },
  { name: 'Kut', isActive: false },
  { name: '', isActive: true },
];

test.each([
  ['baghdad Governorate', cities, false],
  ['محافظة أربيل', cities, false],
  ['Bagh', cities, true],
  ['Kut', cities, true],
  ['', cities, false],
  ['Kut', null, false],
])('is "%s" known to be uncovered? (%#)', (place, known, expected) => {
  expect(isUncovered(place, known)).toBe(expected);
});
