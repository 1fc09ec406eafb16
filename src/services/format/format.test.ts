import { I18nManager } from 'react-native';
import { formate } from './formate';
import {
  getFormattedMSISDN,
  getFormattedMSISDNWithSpaceOnly,
  getFormattedMSISDNWithSpaceOnlyV2,
  phoneNumberOf,
} from './phoneNumbers';
import {
  convertDataIntoMbGb,
  formatBalance,
  convertDataIntoMbGb3,
  getAmountWithPercentTax,
  getDataValueInMBorGBText,
  getDiscountedProductAmount,
  getDisplayPlanValidityWithSlash,
  getFormattedPrice,
  getFormattedPriceNew,
  getLongTermPlanDiscountedPrice,
  getMBFromGBText,
  getPlanDataDisplay,
  getPrice,
  getProgressWithBadlyNamedConsumed,
  getProgressWithGoodConsumed,
  getTimeOfAddon,
  getUserDiscount,
  inDinars,
  inExactDinars,
  isMonthlyPackage,
} from './prices';
import { divedeArrayIntoChunks, getRouteTillPopThePage, isLineBarred } from './records';
import {
  decodeJwtToken,
  getDomainNameFromEmail,
  getFormattedCardDate,
  getUrlParams,
  removeEmojis,
  removeSpaceAndEscapeCharacter,
} from './texts';
import { isValidEmail, isValidPassword } from './validators';

type Call = [name: string, actual: unknown, expected: unknown];
const table = (name: string, calls: Call[]) =>
  describe(name, () => {
    test.each(calls)('%s', (_, actual, expected) => expect(actual).toEqual(expected));
  });

table('formate', [
  ['fills in order', formate('{1} of {0}', 5, 'two'), 'two of 5'],
  ['fills a placeholder once', formate('{0} {0}', 2), '2 {0}'],
  ['leaves what has no value', formate('{0} hours, {1} minutes', 2), '2 hours, {1} minutes'],
  ['takes every character as it is', formate('a {0} b', "$& $1 $'"), "a $& $1 $' b"],
  ['shows nothing for an absent value', formate('{0}!', undefined), '!'],
  ['keeps an absent template', formate(undefined, 1), undefined],
]);

test.each([
  [-5000, '-5,000 IQD', '-5,000 IQD', '-5000'],
  ['-1500.2', '-1,501 IQD', '-1,500.2 IQD', '-1500.2'],
  [-0, '0 IQD', '0 IQD', '0'],
  [5000, '5,000 IQD', '5,000 IQD', '5,000'],
])('%p has its sign on the left of the number in every direction', (amount, ...expected) => {
  const texts = () => [inDinars(amount), inExactDinars(amount), `${formatBalance(Number(amount))}`];
  expect(texts()).toEqual(expected);
  jest.replaceProperty(I18nManager, 'isRTL', true);
  // The first mark keeps the line running from the right, the second holds the sign on the number's left.
  expect(texts()).toEqual(expected.map(text => String(text).replace('-', '\u200f\u200e-')));
  jest.restoreAllMocks();
});

table('prices', [
  ['raised to a whole number', getFormattedPrice(1500.2), '1,501'],
  ['from text', getFormattedPrice('1000'), '1,000'],
  ['0 as it is', getFormattedPrice(0), 0],
  ['negative as it is', getFormattedPrice(-5), -5],
  ['"" as it is', getFormattedPrice(''), ''],
  ['two decimals', getFormattedPriceNew('1500.5'), '1,500.50'],
  ['no decimals', getFormattedPriceNew(1234567), '1,234,567'],
  ['only grouped', getPrice('1234.5'), '1,234.5'],
  ['absent', getPrice(undefined), undefined],
  ['tax', getAmountWithPercentTax(999.99, 5), 1049.99],
  ['three months less the discount', getLongTermPlanDiscountedPrice('15000', 3, '5000'), 40000],
]);

const offer = (catalogItemExternalId: string, status = 'active') => ({ status, catalogItemExternalId });
table('discounts', [
  ['none', getUserDiscount(undefined), 'NO_DISCOUNT'],
  [
    'last active one',
    getUserDiscount([offer('20_DISCOUNT_PLAN'), offer('50_discount_plan'), offer('X')]),
    '50_DISCOUNT_PLAN',
  ],
  ['other status', getUserDiscount([offer('50_DISCOUNT_PLAN', 'ACTIVE')]), 'NO_DISCOUNT'],
  ['35 per cent off', getDiscountedProductAmount(10000, '35_DISCOUNT_PLAN'), 6500],
  ['all off', getDiscountedProductAmount(10000, '100_DISCOUNT_PLAN'), 0],
  ['unknown code', getDiscountedProductAmount(10000, 'X'), 10000],
]);

table('data sizes', [
  ['MB below 1024', convertDataIntoMbGb(1023.9), '1023MB'],
  ['GB from 1024', convertDataIntoMbGb(1024), '1.0GB'],
  ['number alone', convertDataIntoMbGb3(500.7), 500],
  ['unit alone', convertDataIntoMbGb3(2048, true), 'GB'],
  ['MB below 100', getDataValueInMBorGBText(99.9), '99MB'],
  ['GB from 100', getDataValueInMBorGBText(100), '0.1GB'],
  ['shortest form', getDataValueInMBorGBText(2048), '2GB'],
  ['small part of a GB', getMBFromGBText(0.05), '51MB'],
  ['GB', getMBFromGBText('2'), '2GB'],
  ['plan without limit', getPlanDataDisplay('-1'), 'Unlimited'],
  ['plan', getPlanDataDisplay('20'), '20GB'],
]);

table('cycles', [
  ['719 hours', isMonthlyPackage('1', 719), false],
  ['720 hours', isMonthlyPackage('1', '720'), true],
  ['a month', isMonthlyPackage('4', 0), true],
  ['code 5', isMonthlyPackage('5', 9999), false],
  ['one day', getTimeOfAddon('2', '1'), ' 1  Day'],
  ['days', getTimeOfAddon('2', '3'), ' 3  Days'],
  ['month', getTimeOfAddon('4', 1), '1 30 Days'],
  ['unknown code', getTimeOfAddon('9', 1), ''],
  ['three months', getDisplayPlanValidityWithSlash(90), '/ 3 Months'],
]);

table('progress', [
  ['left', getProgressWithBadlyNamedConsumed('2.5', 10), 25],
  ['used', getProgressWithGoodConsumed(2.5, '10'), 75],
  ['nothing of nothing', getProgressWithGoodConsumed(0, 0), 0],
]);

const yesterday = new Date(Date.now() - 86_400_000).toISOString();
const rejected = { docStatus: 'REJECTED' };
table('barred lines', [
  ['no record', isLineBarred(null), false],
  [
    'accepted, though the day is over',
    isLineBarred({ kyc1Status: 'ACCEPTED', finalKyc1ExpectedDuration: yesterday }),
    false,
  ],
  [
    'rejected',
    isLineBarred({ kyc1Status: 'ACCEPTED', kyc2Status: 'REJECTED', kyc2RejectionReason: rejected }),
    true,
  ],
  [
    'pending after the day',
    isLineBarred({ kyc1Status: 'PENDING', finalKyc1ExpectedDuration: yesterday }),
    true,
  ],
  [
    'pending on the day',
    isLineBarred({ kyc1Status: 'PENDING', finalKyc1ExpectedDuration: new Date().toISOString() }),
    false,
  ],
]);

table('texts', [
  ['emojis go', removeEmojis('a😀👍🏽👨‍👩‍👧🇮🇶❤️1️⃣🏴󠁧󠁢󠁥󠁮󠁧󠁿b'), 'ab'],
  ['digits, marks and letters stay', removeEmojis('12#*©® سڵاو‌م'), '12#*©® سڵاو‌م'],
  ['one line', removeSpaceAndEscapeCharacter(' a\r\nb \n c  d '), 'a b c d'],
  ['domain', getDomainNameFromEmail('sara@mail.example.com'), 'mail.example.com'],
  ['no domain', getDomainNameFromEmail('sara@mail'), ''],
  ['last of two parameters', getUrlParams('https://x.example/?a=1&a=2&b=%20#x'), { a: '2', b: '%20' }],
  ['token', decodeJwtToken('e30.eyJuYW1lIjoi2LPYp9ix2KkifQ.x'), { name: 'سارة' }],
]);

test.each([
  ['5', '05/'],
  ['1/', '01/'],
  ['12', '12/'],
  ['13', '01/3'],
  ['12/00', '12/0'],
  ['0/', '0'],
  ['12/2x6', '12/26'],
])('an expiry typed as "%s" shows "%s"', (typed, shown) => expect(getFormattedCardDate(typed)).toBe(shown));

const routes = ['FIRST', 'PLAN', 'DELIVERY', 'MAP'].map(name => ({ name }));
table('lists', [
  ['chunks', divedeArrayIntoChunks([1, 2, 3, 4, 5], 2), [[1, 2], [3, 4], [5]]],
  ['screens above', getRouteTillPopThePage('PLAN', routes), 2],
  ['with the screen itself', getRouteTillPopThePage('PLAN', routes, true), 3],
  ['bottom screen', getRouteTillPopThePage('FIRST', routes, true), 0],
]);

const shown = (format: (msisdn: string) => string | undefined) =>
  ['7701234567', '770 123 456', '07701234567', '+9647701234567', ''].map(msisdn =>
    format(msisdn)?.replaceAll('\u00a0', '_'),
  );
table('phone numbers of 10, 9, 11, 13 and no digits', [
  ['chosen', shown(getFormattedMSISDN), ['077_01_\uff70_234567', undefined, undefined, undefined, '']],
  [
    'grouped',
    shown(getFormattedMSISDNWithSpaceOnly),
    ['077_01_234_567', '077_01_234_56', '077_01_234_567', undefined, ''],
  ],
  [
    'short grouped',
    shown(getFormattedMSISDNWithSpaceOnlyV2),
    ['077_01_234567', '077_01_23456', '077_01_234567', undefined, ''],
  ],
]);

test.each([
  ['07701234567', '7701234567'],
  ['7701234567', '7701234567'],
  ['+964 770 123 4567', '7701234567'],
  ['9647701234567', '7701234567'],
  ['00964 (0)770-123-4567', '7701234567'],
  ['\u202a077\u00a001\u00a0\uff70\u00a0234567\u202c', '7701234567'],
  ['٠٧٧٠ ١٢٣ ٤٥٦٧', '7701234567'],
  ['tel:+964-770-123-4567', '7701234567'],
  ['tel:+447701234567', undefined],
  ['۰۷۷۰۱۲۳۴۵۶۷', '7701234567'],
  ['+44 7701 234567', undefined],
  ['0044 7701 234567', undefined],
  ['+7 701 234 567', undefined],
  ['0770123456', undefined],
  ['077012345678', undefined],
  ['7701234567@example.com', undefined],
  ['', undefined],
])('the phone number in "%s": %s', (written, number) => expect(phoneNumberOf(written)).toBe(number));

test.each([
  ['sara@example.com', true],
  ['sara.al-ali_1@mail_x.example.co.iq', true],
  ['sara+1@example.com', false],
  ['sara..ali@example.com', false],
  ['sara@example.info', false],
  ['.sara@example.com', false],
  ['سارة@example.com', false],
])('e-mail address "%s": %s', (address, isValid) => expect(isValidEmail(address)).toBe(isValid));

test('a very long text is checked at once', () => {
  const start = performance.now();
  expect(isValidEmail(`${'a'.repeat(50_000)}@${'a.bb'.repeat(50_000)}!`)).toBe(false);
  expect(performance.now() - start).toBeLessThan(3000);
});

test.each([
  ['Aaaaaaa1', true],
  ['Aaaaaa1', false],
  ['aaaaaaa1', false],
  ['AAAAAAAA', false],
  ['Éaaaaaa1', false],
  ['Aaaaaaa1\n', false],
])('password %j: %s', (password, isValid) => expect(isValidPassword(password)).toBe(isValid));
