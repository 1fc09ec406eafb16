import { BACKSPACE, changeRow, spread } from './digitRow';

const pin = (digits: string) => spread(digits, 16);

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
  ['a code pasted in groups', '', 2, '1111 2222-3333 4444', '1111|2222|3333|4444', 3, true],
  [
    'a code pasted with marks',
    '',
    0,
    '\u20661111\u00a02222 3333-4444\u2069\ufeff',
    '1111|2222|3333|4444',
    3,
    true,
  ],
  ['a code pasted after digits', '98', 0, '981111222233334444', '1111|2222|3333|4444', 3, true],
  ['a code pasted over its own beginning', '1111', 0, '1111222233334444', '1111|2222|3333|4444', 3, true],
  ['a code pasted before its own beginning', '12', 0, '123456781234567812', '1234|5678|1234|5678', 3, true],
  [
    'a code pasted after a digit with which it ends',
    '6',
    0,
    '66028823760136436',
    '6028|8237|6013|6436',
    3,
    true,
  ],
  ['a code pasted between its own digits', '12', 0, '112345678123456782', '1234|5678|1234|5678', 3, true],
  [
    'a code pasted after its own end',
    '1111222233334444',
    3,
    '44441111222233334444',
    '1111|2222|3333|4444',
    3,
    true,
  ],
  ['six digits pasted', '', 3, '123456', '1234|56||', 1, true],
  ['twenty digits pasted', '', 0, '1'.repeat(20), '1111|1111|1111|11111111', 3, true],
])('typing in groups: %s', (_, before, box, text, after, focus, isPaste) => {
  const change = changeRow(pin(before), box, text);
  expect([change.row.texts.join('|'), change.focus, Boolean(change.isPaste)]).toEqual([
    after,
    focus,
    isPaste,
  ]);
});

test.each([
  ['letters', '12', '12a'],
  ['words around a code', '12', '12PIN 1234'],
  ['a digit too many in the middle', '12345678', '12934'],
])('typing in groups drops %s', (_, before, text) => {
  const change = changeRow(pin(before), 0, text);
  expect([change.row.texts, change.focus]).toEqual([pin(before).texts, undefined]);
});

const SIM = '8996401234567890123';

test.each([
  ['a code pasted in groups', '', 1, '8996 4012-3456 7890 123', '8996|4012|3456|7890|123', 4],
  ['a longer code pasted before its own beginning', '8996', 0, `${SIM}78996`, '8996|4012|3456|7890|1237', 4],
  ['the last digit too many', SIM, 4, '1234', '8996|4012|3456|7890|1234', 4],
  ['a digit too many in a full box', SIM, 1, '40129', '8996|4012|3456|7890|123', undefined],
  ['a digit too many between the last', SIM, 4, '1923', '8996|4012|3456|7890|123', undefined],
  ['a digit corrected at the beginning', '8995401234', 0, '8996', '8996|4012|34||', 2],
  ['"Backspace" behind an empty box', '8996', 2, BACKSPACE, '8996||||', 1],
])('typing in groups of 4, 4, 4, 4 and 3: %s', (_, before, box, text, after, focus) => {
  const { row, focus: next } = changeRow(spread(before, 19), box, text);
  expect([row.texts.join('|'), next]).toEqual([after, focus]);
});

test('digits that went on into the next box can be deleted there', () => {
  const { row } = changeRow(pin('1234'), 0, '123456');
  expect(changeRow(row, 1, '5').row.texts).toEqual(['1234', '5', '', '']);
});

/** A phone's fields take keys at once, tell of them late, and are drawn anew and left later still. */
function typeOnBusyPhone(digits: string, firstBox: number, isDue: () => boolean) {
  const fields = ['', '', '', ''].map(text => ({ text, changes: 0 }));
  const untold: { box: number; text: string }[] = [];
  const undrawn: (() => void)[] = [];
  const heard = [0, 0, 0, 0];
  const keys = [...digits];
  let row = pin('');
  let focused = firstBox;
  while (keys.length || untold.length || undrawn.length) {
    if (keys.length && isDue()) {
      fields[focused].text += keys.shift();
      fields[focused].changes++;
      untold.push({ box: focused, text: fields[focused].text });
    }
    if (untold.length && isDue()) {
      const { box, text } = untold.shift()!;
      const change = changeRow(row, box, text);
      row = change.row;
      heard[box]++;
      const known = [...heard];
      undrawn.push(() => {
        if (change.focus !== box) focused = change.focus ?? focused;
        // What was typed meanwhile is not overwritten.
        fields.forEach((field, index) => {
          if (field.changes === known[index]) field.text = change.row.texts[index];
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
