import { dateLibrary } from '@/services/format/dates';
import type { UsageRecord } from '../state/dashboard';

/** What was used of one kind in one zone on one calendar day. */
export type DayUsage = Pick<UsageRecord, 'planName' | 'planType'> & {
  /** "2024-01-05" */
  day: string;
  quantity: number;
};

const WITHOUT_ZONE = /^\d{4}-\d\d-\d\dT[\d:.]+$/;

/** A local time begins with its day. Reading thousands of them as dates would hold up a phone. */
const dayOf = (time: string) =>
  WITHOUT_ZONE.test(time) ? time.slice(0, 10) : dateLibrary(time).format('YYYY-MM-DD');

/** A history has thousands of records, but only a few hundred such sums: all that the screens show comes from them. */
export const sumByDay = (records: readonly UsageRecord[] = []) => {
  const sums = new Map<string, DayUsage>();
  for (const { eventTime, planName, planType, usageQuantity } of records) {
    const day = dayOf(eventTime);
    const key = `${day} ${planName} ${planType}`;
    const sum = sums.get(key) ?? { planName, planType, day, quantity: 0 };
    sum.quantity += Number(usageQuantity) || 0;
    sums.set(key, sum);
  }
  return [...sums.values()];
};

/** Every day is rounded up by itself. A megabyte has a million bytes here, but a gigabyte 1024 megabytes. */
export const getIntegerValue = (bytesOfDay: number) => Math.ceil(bytesOfDay / 1_000_000);
