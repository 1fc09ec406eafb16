import { timeConvertAmPm } from '@/services/format/dates';
import type { Slot } from '../state/records';

/** A window in local time: "12:00pm-3:00pm". */
export const slotLabel = (date: string, { start, end }: Slot) =>
  [start, end].map(time => timeConvertAmPm(date, time).toLowerCase().replace(' ', '')).join('-');
