import type { LanguageCode } from '@/i18n/language';

type Names = { months: string[]; monthsShort: string[]; weekdays: string[]; weekdaysShort: string[] };

/** January first. */
export const enMonths = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
];
export const arMonths = [
  'كانون الثاني',
  'شباط',
  'آذار',
  'نيسان',
  'آيار',
  'حزيران',
  'تموز',
  'آب',
  'أيلول',
  'تشرين الأول',
  'تشرين الثاني',
  'كانون الأول',
];
const kuMonths = [
  'کانونی دووەم',
  'شوبات',
  'ئادار',
  'نیسان',
  'ئایار',
  'حوزەیران',
  'تەمموز',
  'ئاب',
  'ئەیلول',
  'تشرینی یەکەم',
  'تشرینی دووەم',
  'کانونی یەکەم',
];

// Sunday first.
const enWeekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];
const arWeekdays = ['الأحد', 'الاثنين', 'الثلاثاء', 'الأربعاء', 'الخميس', 'الجمعة', 'السبت'];
const kuWeekdays = ['یەک شەمە', 'دووشەممە', 'سێشەممە', 'چوارشەممە', 'پێنجشەممە', 'هەینی', 'شەممە'];

const inShort = (names: string[]) => names.map(name => name.slice(0, 3));
const enMonthsShort = inShort(enMonths);
const enWeekdaysShort = inShort(enWeekdays);

/** Arabic and Kurdish have no short names. */
export const dateNames: Record<LanguageCode, Names> = {
  en: { months: enMonths, monthsShort: enMonthsShort, weekdays: enWeekdays, weekdaysShort: enWeekdaysShort },
  ar: { months: arMonths, monthsShort: arMonths, weekdays: arWeekdays, weekdaysShort: arWeekdays },
  ku: { months: kuMonths, monthsShort: kuMonths, weekdays: kuWeekdays, weekdaysShort: kuWeekdays },
};

export const meridiems: Record<LanguageCode, { morning: string; evening: string }> = {
  en: { morning: 'AM', evening: 'PM' },
  // Escaped, since an editor shows these presentation forms like the plain letters.
  ar: { morning: 'صباحا', evening: '\ufee3\ufeb4\ufe8e\u0621\u0627\u064b' },
  ku: { morning: 'IM', evening: 'PM' },
};

const table = (keys: string[], values: string[]): Record<string, string> =>
  Object.fromEntries(keys.map((key, index) => [key, values[index]]));

// Names by the English name, for texts that were written in English.
export const ARABIC_MONTH = table(enMonths, arMonths);
export const KURDISH_MONTH = { ...table(enMonths, kuMonths), July: 'تەموز' };

/** The words of a date written with English short names. */
export const translatedWords: Record<LanguageCode, Record<string, string>> = {
  en: {},
  ar: { ...table(enMonthsShort, arMonths), ...table(enWeekdaysShort, arWeekdays), Fri: 'جمعة' },
  ku: { ...table(enMonthsShort, kuMonths), ...table(enWeekdaysShort, kuWeekdays) },
};
