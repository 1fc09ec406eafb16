import type { Limits } from './types';

/** Without it Android's dialog jumps to 1970 from any earlier day, and a browser takes 0019 for a year. */
const EARLIEST = new Date(1900, 0, 1);

/** About days long past, a phone's picker and the app's scripts can be an hour or two apart. At noon it is the same day. */
export const noonOf = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate(), 12);

export const limitsOf = ({ minimumDate = EARLIEST, maximumDate }: Limits) => ({
  minimumDate: noonOf(minimumDate),
  maximumDate: maximumDate && noonOf(maximumDate),
});

/** A picker shows a date beyond its limits as the limit, but reports no change. */
export const withinLimits = (date: Date, { minimumDate, maximumDate }: ReturnType<typeof limitsOf>) => {
  if (maximumDate && date > maximumDate) return maximumDate;
  return date < minimumDate ? minimumDate : date;
};
