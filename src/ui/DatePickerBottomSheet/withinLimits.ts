import type { Limits } from './types';

/** A picker shows a date beyond its limits as the limit, but reports no change. */
export const withinLimits = (date: Date, { minimumDate, maximumDate }: Limits) => {
  if (maximumDate && date > maximumDate) return maximumDate;
  return minimumDate && date < minimumDate ? minimumDate : date;
};
