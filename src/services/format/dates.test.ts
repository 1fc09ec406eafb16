import { configureLocale } from '@/i18n/locale';
import { connectStore } from '../state/handle';
import {
  dateLibrary,
  getAddonDisplayExpiryDateText,
  getDaysDiffFromCurrentDate,
  getDaysDiffFromTwoDates,
  getDisplayDate,
  getDisplayDateCheckoutScreen,
  getDisplayDateForCheckout,
  getOnlyTimeByLocale,
  getShortDate,
  getShortDays,
  getTimeDifferenceInMinutes,
  isLessThan3DaysToExpiry,
  readBirthday,
  slotTimeToUnixTime,
  timeConvertAmPm,
  updateDateLibraryAccordingToLanguage,
} from './dates';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const speak = (languageCode: string) => {
  const store = { getState: () => ({ appPersistReducer: { languageCode } }), dispatch: () => {} };
  connectStore({ store: store as any, flush: async () => {} });
  configureLocale();
  updateDateLibraryAccordingToLanguage();
};

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2024-01-05T09:00:00+03:00') });
});

const EVENING = '\ufee3\ufeb4\ufe8e\u0621\u0627\u064b';

test.each([
  ['en', '05 Jan 2024', 'Friday, 05 Jan 2024', '05 Jan', 'Fri', 'Fri 05 Jan 2024', '10:30 am', '07:00 pm'],
  [
    'ar',
    '05 كانون الثاني 2024',
    'الجمعة, 05 كانون الثاني 2024',
    '05 كانون الثاني',
    'الجمعة',
    'جمعة 05 كانون الثاني 2024',
    '10:30 صباحا',
    `07:00 ${EVENING}`,
  ],
  [
    'ku',
    '05 کانونی دووەم 2024',
    'هەینی, 05 کانونی دووەم 2024',
    '05 کانونی دووەم',
    'هەینی',
    'هەینی 05 کانونی دووەم 2024',
    '10:30 im',
    '07:00 pm',
  ],
])('dates and times in "%s"', (language, date, longDate, shortDate, weekday, checkout, slot, time) => {
  speak(language);
  expect(getDisplayDate('Jan 05 2024')).toBe(date);
  expect(dateLibrary('2024-01-05').format('DD MMM YYYY')).toBe(date);
  expect(getDisplayDateForCheckout('2024-01-05')).toBe(longDate);
  expect(getShortDate('2024-01-05')).toBe(shortDate);
  expect(getShortDays('2024-01-05')).toBe(weekday);
  expect(getDisplayDateCheckoutScreen('Fri 05 Jan 2024')).toBe(checkout);
  expect(timeConvertAmPm('2024-01-05', '07:30')).toBe(slot);
  expect(getOnlyTimeByLocale('07:00 pm')).toBe(time);
});

test('a birthday is far from both midnights, also when the clocks went forward at one', () => {
  const birthday = readBirthday('01/05/1982');
  const around = [-2, 2].map(hours => birthday.add(hours, 'hours').format('YYYY-MM-DD'));
  expect(around).toEqual(['1982-05-01', '1982-05-01']);
  expect([undefined, null, '', 'soon'].map(text => readBirthday(text).isValid())).not.toContain(true);
});

test('a slot without a day or a time gives no text and no moment', () => {
  expect(slotTimeToUnixTime('2024-01-05', '07:30')).toBe(Date.UTC(2024, 0, 5, 7, 30) / 1000);
  expect([timeConvertAmPm('', '07:30'), slotTimeToUnixTime('2024-01-05', undefined)]).toEqual(['', '']);
  expect([getShortDate(null), getShortDate('soon')]).toEqual(['', '']);
});

test.each([
  [2 * DAY + 5 * HOUR, 'Expires in 2 days'],
  [30 * HOUR + MINUTE / 2, 'Expires in 30 hours'],
  [2 * HOUR + 5 * MINUTE, 'Expires in 2 hours, 5 minutes'],
  [1.5 * HOUR + MINUTE / 2, 'Expires in 1 hour, 30 minutes'],
  [HOUR, 'Expires in 1 hour'],
  [59 * MINUTE, 'Expires in 59 minutes'],
  [MINUTE, 'Expires in 1 minute'],
  [MINUTE / 2, 'Expired'],
  [-DAY, 'Expired'],
])('an add-on that ends in %d ms: "%s"', (left, text) => {
  speak('en');
  expect(getAddonDisplayExpiryDateText(Date.now() + left)).toBe(text);
});

test('whole days drop their fraction', () => {
  speak('ar');
  expect(getDaysDiffFromCurrentDate('Jan 08 2024')).toBe(2);
  expect(getDaysDiffFromCurrentDate('Jan 03 2024')).toBe(-2);
  expect(getDaysDiffFromTwoDates('2024-01-01', '2024-01-04')).toBe(3);
  expect(getDaysDiffFromTwoDates(null, '2024-01-04')).toBe(0);
  // In between, Iraq's clocks went back, as those of many travellers still do.
  expect(getDaysDiffFromTwoDates('2006-08-15T10:00:00Z', '2006-11-13T10:00:00Z')).toBe(90);
  expect(isLessThan3DaysToExpiry(Date.now() + 4 * DAY - HOUR)).toBe(true);
  expect(isLessThan3DaysToExpiry(Date.now() + 4 * DAY + MINUTE)).toBe(false);
});

test.each([
  [10, 20],
  [29.5, 1],
  [30, 1],
  [31, 0],
  [-120, 30],
])('%d minutes after the last failed sign-in %d remain', (elapsed, wait) => {
  expect(getTimeDifferenceInMinutes(Date.now() - elapsed * MINUTE)).toBe(wait);
});
