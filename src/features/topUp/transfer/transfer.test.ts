import { creditAllowance, dataAllowance } from './allowances';
import { formatNumber, getValidDigitsFromTransferNumber, groupDigits } from './receivers';

test.each([
  // balance, left of the cycle, maximum or obstacle
  ['23750', '40000', 23_000],
  ['80000', undefined, 50_000],
  ['30000', '12500', 12_000],
  [9000, 0, 9000],
  ['9000', '0', 'limit'],
  ['800', '30000', 'lowBalance'],
  ['0', '0', 'lowBalance'],
  ['9000', '500', 'limit'],
  ['', '30000', 0],
])(
  'of a balance of %p with %p left, credit to send: %p',
  (availableAmount, monthlyAvailableAmount, expected) => {
    const { obstacle, maximum, isEnabled } = creditAllowance({ availableAmount, monthlyAvailableAmount });
    expect([obstacle ?? maximum, isEnabled]).toEqual([expected, Number(expected) > 0]);
  },
);

test.each([
  // plan, GB left in it, MB sent, MB left to send, maximum in tenths of a GB or obstacle
  ['15', 0.7, 0, 0, 6],
  ['15', 1.4, 0, 0, 14],
  ['15', 9, 0, 0, 50],
  ['15', 10, 3379.2, 2048, 17],
  ['15', 10, 1024, 512, 4],
  ['15', 0.5, 1024, 2048, 4],
  ['-1', 20, 3379.2, 512, 17],
  ['-1', 20, 3379.2, 100, 0],
  ['15', 10, 3430.4, 2048, 16],
  ['15', 10, 5068.8, 2048, 'limit'],
  ['15', 10, 5120, 2048, 'limit'],
  ['15', 0.15, 0, 0, 'notEnoughData'],
  [undefined, 0, 0, 0, 'noPlan'],
])(
  'of plan %p with %p GB, %p MB sent and %p MB left, data to send: %p',
  (total, consumed, sent, left, expected) => {
    const usage = { totalDataBalanceTransfered: sent, totalDataBalanceLeft: left };
    const { obstacle, maximum, isEnabled } = dataAllowance(usage, total ? { total, consumed } : null);
    expect([obstacle ?? maximum, isEnabled]).toEqual([expected, Number(expected) > 0]);
  },
);

test.each([
  ['07840123456', '078 40 123 456', true],
  ['7840123456', '784 01 234 56', true],
  ['2840123456', '284 01 234 56', true],
  ['0784012345', '078 40 123 45', false],
  ['78401234567', '784 01 234 567', false],
  ['0784', '078 4  ', false],
  ['', '', false],
])('%p is shown as %p; complete: %p', (digits, shown, isComplete) => {
  expect([groupDigits(digits), !!getValidDigitsFromTransferNumber(digits)]).toEqual([
    shown.replaceAll(' ', '\u00a0'),
    isComplete,
  ]);
});

test.each([
  ['07840123456', '7840123456'],
  [{ number: '+964 784 012 3456' }, '7840123456'],
  [{ number: '00964 (0)784-012-3456' }, '7840123456'],
  [{ number: '٠٧٨٤ ٠١٢ ٣٤٥٦' }, '7840123456'],
  [{ displayName: '078\u00a040\u00a0123\u00a0456' }, '7840123456'],
  [{ number: '\u202a+44 7840 123456' }, undefined],
  [{ number: '0044 7840 123456' }, undefined],
  [{ number: '+7 840 123 456' }, undefined],
  [{ number: '784 0123' }, undefined],
])('for %j the server gets %p', (receiver, sent) => {
  expect(getValidDigitsFromTransferNumber(formatNumber(receiver))).toBe(sent);
});
