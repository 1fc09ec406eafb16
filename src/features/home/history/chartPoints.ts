import type { Dayjs } from 'dayjs';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import type { BarChartPoint } from './BarChart';
import { add } from './lists';
import { getIntegerValue, type DayUsage } from './usageByDay';

export type PlanName = 'DATA' | 'VOICE' | 'TEXT';
export type PlanType = 'LOCAL' | 'INTERNATIONAL' | 'ROAMING';
export type GraphView = 'dayview' | 'weekview' | 'monthview';

type Period = { label: string; from: string; to: string };

const countDown = (count: number) => Array.from({ length: count }, (_, index) => count - 1 - index);

const period = (first: Dayjs, last: Dayjs, label: string): Period => ({
  label: first.format(label),
  from: first.format('YYYY-MM-DD'),
  to: last.format('YYYY-MM-DD'),
});

const getPeriods = (view: GraphView, anchor: Dayjs): Period[] => {
  switch (view) {
    case 'dayview':
      return countDown(7).map(daysBack => {
        const day = anchor.subtract(daysBack, 'day');
        return period(day, day, 'DD MMM');
      });
    case 'weekview':
      return countDown(4).map(weeksBack => {
        const last = anchor.subtract(weeksBack, 'week');
        return period(last.subtract(6, 'day'), last, 'DD MMM');
      });
    case 'monthview':
      return countDown(3).map(monthsBack => {
        const first = anchor.startOf('month').subtract(monthsBack, 'month');
        return period(first, first.endOf('month'), 'MMMM');
      });
  }
};

const pointTexts = {
  megabytes: 'data_in_mb',
  gigabytes: 'data_in_gb',
  minutes: 'dashboard_minutes_count_text',
  messages: 'dashboard_sms_count_graph_text',
} as const;
const totalTexts = {
  megabytes: 'dashboard_data_in_mb',
  gigabytes: 'dashboard_data_in_gb',
  minutes: 'dashboard_minutes_count_text1',
  messages: 'dashboard_sms_count_text',
} as const;

const describe = (kind: PlanName, quantity: number, texts: typeof pointTexts | typeof totalTexts) => {
  if (kind === 'TEXT') return formate(strings(texts.messages), quantity);
  if (kind === 'VOICE') return formate(strings(texts.minutes), Math.ceil(quantity / 60));
  return quantity < 1024
    ? formate(strings(texts.megabytes), quantity)
    : formate(strings(texts.gigabytes), (quantity / 1024).toFixed(1));
};

/** The number and its unit, apart. */
const getFormattedUnits = (kind: PlanName, quantity: number) => {
  const [value, unit] = describe(kind, quantity, pointTexts).split(' ');
  return { value: Number(value), unit };
};

const getBarsValue = (kind: PlanName, quantity: number) => (kind === 'VOICE' ? quantity / 60 : quantity);

type Selection = {
  planName: PlanName;
  planTypes: PlanType[];
  graphView: GraphView;
  /** When the last period ends. */
  anchor: Dayjs;
};

/** The usage of the chosen kind and zones by day, week or month, the oldest first, and what it makes together. */
export const filterData = (usage: DayUsage[], { planName, planTypes, graphView, anchor }: Selection) => {
  const quantityByDay = new Map<string, number>();
  for (const { day, quantity, ...sum } of usage) {
    if (sum.planName === planName && planTypes.some(type => type === sum.planType))
      quantityByDay.set(day, (quantityByDay.get(day) ?? 0) + quantity);
  }
  const days = [...quantityByDay].map(
    ([day, quantity]) => [day, planName === 'DATA' ? getIntegerValue(quantity) : quantity] as const,
  );

  const periods = getPeriods(graphView, anchor).map(({ label, from, to }) => ({
    label,
    quantity: add(days.filter(([day]) => day >= from && day <= to).map(([, quantity]) => quantity)),
  }));
  return {
    points: periods.map(({ label, quantity }): BarChartPoint => ({
      label,
      barsValue: getBarsValue(planName, quantity),
      ...getFormattedUnits(planName, quantity),
    })),
    total: describe(planName, add(periods.map(({ quantity }) => quantity)), totalTexts),
  };
};

export const isEmptyMap = (points: BarChartPoint[]) => !points.some(({ value }) => value > 0);

/** The three months all fit into the month view, which does not move. */
const stepInDays = { dayview: 7, weekview: 28 };
type MovingView = keyof typeof stepInDays;

/** The anchor a step earlier; none when that would lead more than two months back. */
export const getPreviousAnchor = (view: MovingView, anchor: Dayjs, now: Dayjs) => {
  const moved = anchor.subtract(stepInDays[view], 'day');
  return moved.isAfter(now.subtract(2, 'month')) ? moved : undefined;
};

/** The anchor a step later; none when that would lead into the future. */
export const getNextAnchor = (view: MovingView, anchor: Dayjs, now: Dayjs) => {
  const moved = anchor.add(stepInDays[view], 'day');
  return moved.isBefore(now) ? moved : undefined;
};

/** The last chosen zone stays chosen. */
export const toggleZone = (zones: PlanType[], zone: PlanType) => {
  if (!zones.includes(zone)) return [...zones, zone];
  return zones.length > 1 ? zones.filter(other => other !== zone) : zones;
};

/** Data has no international zone. */
export const withoutInternational = (zones: PlanType[]): PlanType[] => {
  const left = zones.filter(zone => zone !== 'INTERNATIONAL');
  return left.length ? left : ['LOCAL'];
};
