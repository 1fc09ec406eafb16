import {
  endingInLetters,
  hasLastName,
  isFullName,
  onlyLetters,
  shortNames,
  splitFullName,
  spreadOverFourNames,
  withoutForeignEnd,
} from './names';

test.each([
  // name, enough when typed, enough from a provider, first name, last name
  ['Al Bo', true, true, 'Al', 'Bo'],
  [' Lana  Al Sharif ', true, true, 'Lana', 'Al Sharif'],
  ['L Sharif', false, true, 'LL', 'Sharif'],
  ['Lana S', false, false, 'Lana', 'S Lana'],
  ['Lana', false, false, 'Lana', 'Lana'],
  ['', false, false, '', ''],
])('the full name "%s"', (name, isEnoughTyped, isEnoughGiven, name1, name4) => {
  expect([isFullName(name), hasLastName(name)]).toEqual([isEnoughTyped, isEnoughGiven]);
  expect(splitFullName(name)).toEqual({ name1, name2: '', name3: '', name4 });
});

test.each([
  ['Al-Sharif 7', 'AlSharif ', 'AlSharif ', 'Al-Sharif '],
  ['Zo4ë_', 'Zoë', 'Zo4ë', 'Zo4ë_'],
  ['ژیلا٣۴', 'ژیلا', 'ژیلا', 'ژیلا'],
])('the filters of "%s"', (typed, ...filtered) => {
  expect([onlyLetters, endingInLetters, withoutForeignEnd].map(filter => filter(typed))).toEqual(filtered);
});

test.each([
  [' Lana Hawre Jalal Al Sharif', true, []],
  ['Lana H', true, ['name2']],
  ['L', true, ['name1']],
  ['Lana', false, ['name4']],
])('"%s" in four fields (%s) or in two is too short at %j', (name, hasFourNames, tooShort) => {
  expect(shortNames(spreadOverFourNames(name), hasFourNames)).toEqual(tooShort);
});
