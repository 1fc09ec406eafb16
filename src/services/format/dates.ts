import dayjs, { type ConfigType } from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import utc from 'dayjs/plugin/utc';
import { getLocaleInitials, strings } from '@/i18n/locale';
import { dateNames, meridiems, translatedWords } from './dateNames';
import { formate } from './formate';

export { ARABIC_MONTH, arMonths, enMonths, KURDISH_MONTH } from './dateNames';

dayjs.extend(utc);
dayjs.extend(advancedFormat);
dayjs.extend(customParseFormat);

/** Writes dates with the names of the app language, once `updateDateLibraryAccordingToLanguage` has run. */
export const dateLibrary = dayjs;

export const updateDateLibraryAccordingToLanguage = () => {
  const language = getLocaleInitials();
  const { morning, evening } = meridiems[language];
  const names = {
    ...dayjs.Ls.en,
    ...dateNames[language],
    // A name of its own, so that "en" goes on reading English.
    name: `app-${language}`,
    meridiem: (hour: number, _minute: number, isLowercase: boolean) => {
      const word = hour < 12 ? morning : evening;
      return isLowercase ? word.toLowerCase() : word;
    },
  };
  dayjs.locale(names);
};

/**
 * Reads a birthday like "31/12/1990", as of noon: in some years Iraq's clocks went forward at midnight, and phones take
 * the missing midnight for the evening before.
 */
export const readBirthday = (text?: string | null) => dayjs(`${text} 12`, 'DD/MM/YYYY HH');

/** Reads a date like "Jan 05 2024", as servers write it. It is written in the app language again. */
const readEnglishDate = (text: string) => dayjs(text, 'MMM DD YYYY', 'en').locale(dayjs.locale());

/** "Jan 05 2024" becomes "05 Jan 2024", with the month's name in the app language. */
export const getDisplayDate = (text: string) => readEnglishDate(text).format('DD MMM YYYY');

export const getDisplayDateForCheckout = (text: string) => dayjs(text).format('dddd, DD MMM YYYY');

export const getDisplayDateForAssetExchange = (date: ConfigType) => dayjs(date).format('DD MMM YYYY');

export const getDisplayDateTimeIn24Hours = (date: ConfigType) => dayjs(date).format('DD MMM YYYY, HH:mm');

export const convertDateToLocalChooseScreen = (date: ConfigType) => dayjs(date).format('dddd DD MMM YYYY');

export const getCurrentDate = () => dayjs().format('YYYY-MM-DD HH:mm');

export const getShortDays = (date: ConfigType) =>
  dateNames[getLocaleInitials()].weekdaysShort[dayjs(date).day()];

/** "05 Jan" */
export const getShortDate = (date: ConfigType) => {
  const day = dayjs(date);
  if (!date || !day.isValid()) return '';
  return `${day.format('DD')} ${dateNames[getLocaleInitials()].monthsShort[day.month()]}`;
};

/** Translates "Fri 05 Jan 2024". */
export const getDisplayDateCheckoutScreen = (text: string) => {
  const words = translatedWords[getLocaleInitials()];
  return text
    .split(' ')
    .map(word => words[word] ?? word)
    .join(' ');
};

/** Translates a time like "07:30 am". */
export const getOnlyTimeByLocale = (text?: string | null) => {
  if (!text) return '';
  const { morning, evening } = meridiems[getLocaleInitials()];
  return text.replace('am', morning.toLowerCase()).replace('pm', evening.toLowerCase());
};

// The server gives the day and the time of a delivery slot apart, both in UTC.

const readSlot = (date: string, time: string) => dayjs.utc(`${date} ${time}`);

export const timeConvertAmPm = (date?: string | null, time?: string | null) =>
  date && time ? readSlot(date, time).local().format('h:mm a') : '';

/** In seconds, as the server takes it. */
export const slotTimeToUnixTime = (date?: string | null, time?: string | null) =>
  date && time ? readSlot(date, time).unix() : '';

// Durations, in whole units

/** By the hours in between: `diff` takes a day less where the phone's clocks went back meanwhile. */
export const getDaysDiffFromTwoDates = (from: ConfigType, to: ConfigType) =>
  from && to ? Math.trunc(dayjs(to).diff(from, 'hour') / 24) : 0;

export const getDaysDiffFromCurrentDate = (text?: string | null) =>
  text ? readEnglishDate(text).diff(dayjs(), 'day') : 0;

export const isLessThan3DaysToExpiry = (date: ConfigType) => !(dayjs(date).diff(dayjs(), 'day') > 3);

export const dateIsAfterTodays = (date: ConfigType) => dayjs(date).isAfter(dayjs());

/** "3 days", "1 hour, 30 minutes": empty once less than a minute is left. */
export const getExpiryDisplayTextInDaysHours = (date: ConfigType) => {
  const now = dayjs();
  const days = dayjs(date).diff(now, 'day');
  if (days > 1) return formate(strings('expire_in_days_text'), days);

  const minutes = dayjs(date).diff(now, 'minute');
  if (!(minutes > 0)) return '';
  if (minutes === 1) return formate(strings('expire_in_minute_text'), minutes);
  if (minutes < 60) return formate(strings('expire_in_minutes_text'), minutes);

  const hours = Math.floor(minutes / 60);
  const rest = minutes % 60;
  if (rest) {
    const text = strings(hours > 1 ? 'expire_in_hours_minutes_text' : 'expire_in_hour_minute_text');
    return formate(text, hours, rest);
  }
  return formate(strings(hours > 1 ? 'expire_in_hours_text' : 'expire_in_hour_text'), hours);
};

export const getAddonDisplayExpiryDateText = (date: ConfigType) => {
  const left = getExpiryDisplayTextInDaysHours(date);
  return left ? formate(strings('home_screen_plan_expire_in_days'), left) : strings('add_on_expired_text');
};

const LOGIN_LOCK_MINUTES = 30;

/** How many minutes sign-in stays locked after the last failure, given in milliseconds. The phone's clock may be slow. */
export const getTimeDifferenceInMinutes = (lastFailure: number) => {
  const elapsed = Math.max(0, Date.now() - lastFailure) / 60000;
  return elapsed > LOGIN_LOCK_MINUTES ? 0 : Math.max(1, LOGIN_LOCK_MINUTES - Math.floor(elapsed));
};
