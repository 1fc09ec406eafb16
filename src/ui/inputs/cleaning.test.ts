import { priceText } from '../numbers/priceText';
import { cleanPassword, digitsOf } from './cleaning';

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
  ['1250000 IQD', '1,250,000 IQD'],
  ['500 IQD', '500 IQD'],
  [undefined, ''],
])('price: %s', (price, text) => {
  expect(priceText(price)).toBe(text);
});
