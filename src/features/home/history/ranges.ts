import type { ConfigType, Dayjs } from 'dayjs';
import { dateLibrary } from '@/services/format/dates';
import type { DateRange } from '../state/dashboard';

/** A month to choose. Its name is the key of its usage, too. */
export type UsageMonthOption = DateRange & { label: string; value: string };

const inLocalTime = (date: Dayjs) => date.format('YYYY-MM-DDTHH:mm:ss');

/** Up to now, and a day more, so that nothing is missed of an hour that the server counts differently. */
const untilNow = (start: Dayjs, now: Dayjs): DateRange => ({
  startDate: inLocalTime(start),
  endDate: inLocalTime(now.add(1, 'day')),
});

/** This month first. */
export const getLastThreeMonths = (date?: ConfigType): UsageMonthOption[] => {
  const now = dateLibrary(date);
  return [0, 1, 2].map(monthsBack => {
    const start = now.startOf('month').subtract(monthsBack, 'month');
    const name = start.format('MMMM');
    const range = monthsBack
      ? { startDate: inLocalTime(start), endDate: inLocalTime(start.endOf('month')) }
      : untilNow(start, now);
    return { label: name, value: name, ...range };
  });
};

/** From the beginning of the earliest month, in one range. */
export const getWholeRange = (months: UsageMonthOption[], date?: ConfigType) =>
  untilNow(dateLibrary(months[months.length - 1].startDate), dateLibrary(date));

export const getPaymentRange = (date?: ConfigType) => {
  const now = dateLibrary(date);
  return untilNow(now.subtract(1, 'month'), now);
};
