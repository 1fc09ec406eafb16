import { dateLibrary } from '@/services/format/dates';
import type { UsageRecord } from '../dashboard';

/** What was used of one kind in one zone on one calendar day. */
export type DayUsage = Pick<UsageRecord, 'planName' | 'planType'> & {
  /** "2024-01-05" */
  day: string;
  quantity: number;
};

/** A history has thousands of records, but only a few hundred such sums: all that the screens show comes from them. */
export const sumByDay = (records: readonly UsageRecord[] = []) => {
  const sums = new Map<string, DayUsage>();
  for (const { eventTime, planName, planType, usageQuantity } of records) {
    const day = dateLibrary(eventTime).format('YYYY-MM-DD');
    const key = `${day} ${planName} ${planType}`;
    const sum = sums.get(key) ?? { planName, planType, day, quantity: 0 };
    sum.quantity += Number(usageQuantity) || 0;
    sums.set(key, sum);
  }
  return [...sums.values()];
};

/** Every day is rounded up by itself. A megabyte has a million bytes here, but a gigabyte 1024 megabytes. */
export const getIntegerValue = (bytesOfDay: number) => Math.ceil(bytesOfDay / 1_000_000);
