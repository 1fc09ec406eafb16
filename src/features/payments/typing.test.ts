import { expiryAfter, isValidExpiry, restrictKeysHandler } from './shared/cardEntry';
import { getCardTypeByValue } from './state/cardTypes';
import { changePin, spread } from './voucherSheet/pinBoxes';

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

test('a year that is typed before the slash is drawn stays a year', () => {
  expect(expiryAfter('05', '0526')).toBe('05/26');
});

test('the year stays while the month is corrected', () => {
  expect(expiryAfter('05/39', '0/39')).toBe('0/39');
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

test.each([
  ['the fourth digit moves on', '123', 0, '1234', '1234|||', 1, false],
  ['a digit too many goes into the next box', '1234', 0, '12345', '1234|5||', 1, false],
  ['keys that are told of together', '1234', 1, '56', '1234|56||', 1, false],
  ['keys that came before the focus had moved', '12345', 0, '123456', '1234|56||', 1, false],
  ['an Arabic digit', '12', 0, '12٣', '123|||', 0, false],
  ['a digit put between others', '12', 0, '192', '192|||', 0, false],
  ['a deletion', '12345678', 1, '578', '1234|578||', 1, false],
  ['a PIN pasted in groups', '', 2, '1111 2222-3333 4444', '1111|2222|3333|4444', 3, true],
  [
    'a PIN pasted with marks',
    '',
    0,
    '\u20661111\u00a02222 3333-4444\u2069\ufeff',
    '1111|2222|3333|4444',
    3,
    true,
  ],
  ['a PIN pasted after digits', '98', 0, '981111222233334444', '1111|2222|3333|4444', 3, true],
  ['a PIN pasted over its own beginning', '1111', 0, '1111222233334444', '1111|2222|3333|4444', 3, true],
  ['six digits pasted', '', 3, '123456', '1234|56||', 1, true],
  ['twenty digits pasted', '', 0, '1'.repeat(20), '1111|1111|1111|11111111', 3, true],
])('PIN boxes: %s', (_, before, box, text, after, focus, isPaste) => {
  const change = changePin(spread(before), box, text);
  expect([change?.texts.join('|'), change?.focus, Boolean(change?.isPaste)]).toEqual([after, focus, isPaste]);
});

test.each(['12a', '12PIN 1234'])('PIN boxes drop %s', text => {
  expect(changePin(spread('12'), 0, text)).toBeUndefined();
});
