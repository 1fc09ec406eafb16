import { expiryAfter, isValidExpiry, restrictKeysHandler } from './shared/cardEntry';
import { getCardTypeByValue } from './state/cardTypes';

test.each([
  [undefined, ['', '3', '2230', '2721']],
  ['amex', ['34', '37']],
  ['visa', ['4', '40117']],
  ['visaelectron', ['4026']],
  ['elo', ['401178', '506779']],
  ['mastercard', ['55', '2221', '2720']],
  ['hipercard', ['60', '601', '384100']],
  ['dinersclub', ['3841', '305']],
  ['discover', ['6011', '622', '650031']],
  ['unionpay', ['627780']],
  ['laser', ['677189']],
])('the brand is %s for %j', (brand, numbers) => {
  for (const number of numbers) expect(getCardTypeByValue(number)?.type).toBe(brand);
});

test.each([
  ['00', '0'],
  ['05', '05/'],
  ['1', '1'],
  ['12', '12/'],
  ['13', '01/3'],
  ['2', '02/'],
  ['0530', '05/30'],
  ['0500', '05/0'],
  ['٠٥٢٦', '05/26'],
  ['12<', '1'],
  ['123<', '12/'],
])('the keys %s ("<" deletes) give the expiry %s', (keys, shown) => {
  const press = (text: string, key: string) =>
    expiryAfter(text, key === '<' ? text.slice(0, -1) : text + key);
  expect([...keys].reduce(press, '')).toBe(shown);
});

test.each([
  ['a year typed before the slash is drawn', '05', '0526', '05/26'],
  ['a month corrected before its year', '05/39', '0/39', '0/39'],
  ['a new digit beside the old one in a month', '05/3', '015/3', '015/3'],
  ['a digit too many', '05/39', '015/39', '05/39'],
  ['a digit too many beside half a month', '0/399', '0/3999', '0/399'],
  ['a long year that a phone fills in', '', '12 / 2039', '12/39'],
  ['the same without its slash', '', '122039', '12/39'],
  ['a year that a browser fills in first', '', '2039-12', '12/39'],
])('expiry: %s', (_, before, typed, shown) => {
  expect(expiryAfter(before, typed)).toBe(shown);
});

test.each([
  ['05/26', true],
  ['01/27', true],
  ['04/26', false],
  ['12/25', false],
  ['05/3', false],
  ['05301', false],
])('in May 2026 the expiry %s is valid: %s', (expiry, isValid) => {
  expect(isValidExpiry(expiry, new Date(2026, 4, 31))).toBe(isValid);
});

test('a name keeps its Latin and Arabic letters', () => {
  expect(restrictKeysHandler("Jean-Luc O'Neil 2 علي")).toBe('JeanLuc ONeil  علي');
});
