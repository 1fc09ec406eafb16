import { expiryAfter, isValidExpiry, restrictKeysHandler } from './shared/cardEntry';
import { getCardTypeByValue } from './state/cardTypes';
import { BACKSPACE, changePin, spread } from './voucherSheet/pinBoxes';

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

test.each([
  ['the fourth digit moves on', '123', 0, '1234', '1234|||', 1, false],
  ['a digit too many goes into the next box', '1234', 0, '12345', '1234|5||', 1, false],
  ['a digit in the last box begins the number', '', 3, '1', '1|||', 0, false],
  ['keys that are told of together', '1234', 1, '56', '1234|56||', 1, false],
  ['an Arabic digit', '12', 0, '12٣', '123|||', 0, false],
  ['a digit put between others', '12', 0, '192', '192|||', 0, false],
  ['a deletion', '12345678', 1, '578', '1234|578||', 1, false],
  ['"Backspace" in an empty box', '1234', 1, BACKSPACE, '123|||', 0, false],
  ['a seventeenth digit', '1111222233334444', 3, '44445', '1111|2222|3333|44445', 3, false],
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
  ['a PIN pasted before its own beginning', '12', 0, '123456781234567812', '1234|5678|1234|5678', 3, true],
  [
    'a PIN pasted after a digit with which it ends',
    '6',
    0,
    '66028823760136436',
    '6028|8237|6013|6436',
    3,
    true,
  ],
  ['a PIN pasted between its own digits', '12', 0, '112345678123456782', '1234|5678|1234|5678', 3, true],
  [
    'a PIN pasted after its own end',
    '1111222233334444',
    3,
    '44441111222233334444',
    '1111|2222|3333|4444',
    3,
    true,
  ],
  ['six digits pasted', '', 3, '123456', '1234|56||', 1, true],
  ['twenty digits pasted', '', 0, '1'.repeat(20), '1111|1111|1111|11111111', 3, true],
])('PIN boxes: %s', (_, before, box, text, after, focus, isPaste) => {
  const change = changePin(spread(before), box, text);
  expect([change.pin.texts.join('|'), change.focus, Boolean(change.isPaste)]).toEqual([
    after,
    focus,
    isPaste,
  ]);
});

test.each([
  ['letters', '12', '12a'],
  ['words around a PIN', '12', '12PIN 1234'],
  ['a digit too many in the middle', '12345678', '12934'],
])('PIN boxes drop %s', (_, before, text) => {
  const change = changePin(spread(before), 0, text);
  expect([change.pin.texts, change.focus]).toEqual([spread(before).texts, undefined]);
});

test('digits that went on into the next box can be deleted there', () => {
  const { pin } = changePin(spread('1234'), 0, '123456');
  expect(changePin(pin, 1, '5').pin.texts).toEqual(['1234', '5', '', '']);
});

/** A phone's fields take keys at once, tell of them late, and are drawn anew and left later still. */
function typeOnBusyPhone(digits: string, firstBox: number, isDue: () => boolean) {
  const fields = ['', '', '', ''].map(text => ({ text, changes: 0 }));
  const untold: { box: number; text: string }[] = [];
  const undrawn: (() => void)[] = [];
  const heard = [0, 0, 0, 0];
  const keys = [...digits];
  let pin = spread('');
  let focused = firstBox;
  while (keys.length || untold.length || undrawn.length) {
    if (keys.length && isDue()) {
      fields[focused].text += keys.shift();
      fields[focused].changes++;
      untold.push({ box: focused, text: fields[focused].text });
    }
    if (untold.length && isDue()) {
      const { box, text } = untold.shift()!;
      const change = changePin(pin, box, text);
      pin = change.pin;
      heard[box]++;
      const known = [...heard];
      undrawn.push(() => {
        if (change.focus !== box) focused = change.focus ?? focused;
        // What was typed meanwhile is not overwritten.
        fields.forEach((field, index) => {
          if (field.changes === known[index]) field.text = change.pin.texts[index];
        });
      });
    }
    if (undrawn.length && isDue()) undrawn.shift()!();
  }
  return fields.map(({ text }) => text).join('');
}

test('however late a phone tells and draws, a voucher keeps its digits in order', () => {
  let state = 1;
  const random = () => (state = (state * 48271) % 2147483647) / 2147483647;
  for (let round = 0; round < 500; round++) {
    // No digit repeats within ten, or a late key could look like a deletion.
    const [first, step] = [Math.floor(random() * 10), [1, 3, 7, 9][round % 4]];
    const digits = Array.from({ length: 16 }, (_, index) => (first + step * index) % 10).join('');
    const pace = random();
    expect(typeOnBusyPhone(digits, Math.floor(random() * 4), () => random() < pace)).toBe(digits);
  }
});
