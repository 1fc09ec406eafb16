import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { dateLibrary } from '@/services/format/dates';
import { formate } from '@/services/format/formate';
import { add, groupBy } from './lists';
import { getIntegerValue, type DayUsage } from './usageByDay';

type ZoneUsage = {
  /** The name of the zone; none for a code that the app does not know. */
  text?: string;
  /** The code of the zone. */
  type: string;
  value: string;
};
export type UsageSummaryCard = {
  type: string;
  /** The name of a drawing. */
  icon: 'data' | 'voice' | 'sms';
  values: ZoneUsage[];
};
/** By the name of the month. */
export type UsageByMonth = Record<string, UsageSummaryCard[]>;

const zoneNames: Record<string, TextKey> = {
  LOCAL: 'dashboard_local_text',
  INTERNATIONAL: 'dashboard_international_text',
  ROAMING: 'dashboard_roaming_text',
};

const getMBsFromByte = (megabytes: number) =>
  megabytes < 1024
    ? formate(strings('data_in_mb'), Math.ceil(megabytes))
    : formate(strings('data_in_gb'), (megabytes / 1024).toFixed(2));

const getMinsFromSec = (seconds: number) => {
  if (seconds > 0 && seconds < 60) return formate(strings('seconds_value'), seconds);
  const minutes = formate(strings('dashboard_minutes_count_text'), Math.floor(seconds / 60));
  const rest = Number((seconds % 60).toFixed(2));
  return rest ? `${minutes} ${formate(strings('seconds_value'), rest)}` : minutes;
};

type Kind = {
  title: TextKey;
  icon: UsageSummaryCard['icon'];
  describe: (quantitiesByDay: number[]) => string;
};

const kinds: Record<string, Kind> = {
  DATA: {
    title: 'dashboard_data_text',
    icon: 'data',
    describe: days => getMBsFromByte(add(days.map(getIntegerValue))),
  },
  VOICE: {
    title: 'dashboard_voice_text',
    icon: 'voice',
    describe: days => getMinsFromSec(add(days)),
  },
  TEXT: {
    title: 'dashboard_sms_text',
    icon: 'sms',
    describe: days => formate(strings('dashboard_sms_count_graph_text'), add(days)),
  },
};

const buildCards = (usage: DayUsage[]) =>
  Object.entries(kinds).map(([planName, { title, icon, describe }]): UsageSummaryCard => {
    const ofKind = usage.filter(sum => sum.planName === planName);
    return {
      type: strings(title),
      icon,
      values: groupBy(ofKind, ({ planType }) => planType).map(([zone, sums]) => ({
        text: Object.hasOwn(zoneNames, zone) ? strings(zoneNames[zone]) : undefined,
        type: zone,
        value: describe(sums.map(({ quantity }) => quantity)),
      })),
    };
  });

/** Three cards for each month with usage: data, voice and SMS. */
export const filterData = (usage: DayUsage[]): UsageByMonth => {
  const known = usage.filter(({ planName }) => Object.hasOwn(kinds, planName));
  const months = groupBy(known, ({ day }) => day.slice(0, 7));
  return Object.fromEntries(
    months.map(([month, sums]) => [dateLibrary(`${month}-01`).format('MMMM'), buildCards(sums)]),
  );
};
