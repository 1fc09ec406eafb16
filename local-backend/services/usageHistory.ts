import { refuse } from '../answers';
import { historyOf } from '../history';
import { mine } from '../person';
import { gateway, get } from '../routes';

/** Times of one form are in order when their texts are. */
const between = (start: string, end: string) => {
  for (const time of [start, end]) {
    if (!/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d$/.test(time)) refuse(400, `a local time wanted, not "${time}"`);
  }
  if (start > end) refuse(400, `the range ends before it begins: ${start}, ${end}`);
  return ({ eventTime }: { eventTime: string }) => eventTime >= start && eventTime <= end;
};

const RANGE = 'msisdn={0}&startDate={1}&endDate={2}';

export const usageHistory = gateway('myplan', [
  get(`/my-plan/dashboard/usage?${RANGE}&usageEvent=1`, ({ params: [msisdn, start, end], me }) => {
    mine(msisdn, me);
    return { planUsage: historyOf(me).usage.filter(between(start, end)) };
  }),
  get(
    `/my-plan/dashboard/payment?${RANGE}&paymentEvent=4&recurringEvent=2`,
    ({ params: [msisdn, start, end], me }) => {
      mine(msisdn, me);
      const lists = Object.entries(historyOf(me).payments);
      return Object.fromEntries(lists.map(([name, events]) => [name, events.filter(between(start, end))]));
    },
  ),
]);
