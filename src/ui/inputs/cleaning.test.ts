import { priceText } from '../numbers/priceText';
import { amountOf, cleanPassword, codeOf, digitsOf } from './cleaning';

test.each([
  ['a blank typed at the end', 'ab ', 'ab'],
  ['a blank typed inside', 'a bc', 'abc'],
  ['a suggestion inserted at once', ' ab cd ef ', 'abcd ef'],
])('password: %s', (_, typed, password) => {
  expect(cleanPassword(typed)).toBe(password);
});

test.each([
  ['123 456', '123456'],
  ['٤٥٦', '456'],
  ['۱۲۳', '123'],
])('code: %s', (typed, code) => {
  expect(digitsOf(typed)).toBe(code);
});

test.each([
  ['25000', '25000'],
  ['٢٥٠٠', '2500'],
  ['0100', '100'],
  ['', ''],
  ['1,000', undefined],
  ['12.5', undefined],
  ['5a', undefined],
])('of %p an amount field takes %p', (text, taken) => expect(amountOf(text)).toBe(taken));

test.each([
  ['blanks', ' SAVE\u00a020\t\n'],
  ['marks of the reading direction', '\u200f\u2067SAVE20\u2069\u200e'],
  ['marks without a width', '\ufeffSA\u00adVE\u200b20\u200d'],
  ['Arabic digits', 'SAVE٢٠'],
  ['Persian digits', 'SAVE۲۰'],
])('a code is found among %s, and keeps its letters', (_, typed) => {
  expect(codeOf(typed)).toBe('SAVE20');
});

test.each([
  ['1250000 IQD', '1,250,000 IQD'],
  ['500 IQD', '500 IQD'],
  [undefined, ''],
])('price: %s', (price, text) => {
  expect(priceText(price)).toBe(text);
});
