import { dateLibrary } from '@/services/format/dates';
import type { UsageRecord } from '../state/dashboard';
import * as chart from './chartPoints';
import { getLastThreeMonths, getPaymentRange, getWholeRange } from './ranges';
import * as summary from './summaryCards';
import { sumByDay } from './usageByDay';

const MB = 1_000_000;

const used = (
  planName: string,
  usageQuantity: number | string,
  eventTime = '2024-03-15T10:00:00',
  planType = 'LOCAL',
): UsageRecord => ({ planName, usageQuantity, eventTime, planType });

test('the months to choose begin with this one, also on the last day of a long month', () => {
  expect(getLastThreeMonths('2024-03-31T10:05:06')).toEqual([
    { label: 'March', value: 'March', startDate: '2024-03-01T00:00:00', endDate: '2024-04-01T10:05:06' },
    {
      label: 'February',
      value: 'February',
      startDate: '2024-02-01T00:00:00',
      endDate: '2024-02-29T23:59:59',
    },
    { label: 'January', value: 'January', startDate: '2024-01-01T00:00:00', endDate: '2024-01-31T23:59:59' },
  ]);
  expect(getWholeRange(getLastThreeMonths('2024-03-15'), '2024-03-15T10:00:00')).toEqual({
    startDate: '2024-01-01T00:00:00',
    endDate: '2024-03-16T10:00:00',
  });
  expect(getPaymentRange('2024-03-31T10:05:06')).toEqual({
    startDate: '2024-02-29T10:05:06',
    endDate: '2024-04-01T10:05:06',
  });
});

describe('the summary of a month', () => {
  const ofMarch = (records: UsageRecord[]) => summary.filterData(sumByDay(records)).March;

  test.each<[records: UsageRecord[], card: number, value: string]>([
    [[used('DATA', 1.5 * MB + 1), used('DATA', '1', '2024-03-16T00:00:00')], 0, '3 MB'],
    [[used('DATA', '400000'), used('DATA', '500000')], 0, '1 MB'],
    [[used('DATA', 1023 * MB)], 0, '1023 MB'],
    [[used('DATA', 1024 * MB)], 0, '1.00 GB'],
    [[used('VOICE', 0)], 1, '0 mins'],
    [[used('VOICE', 'unknown')], 1, '0 mins'],
    [[used('VOICE', 59)], 1, '59 secs'],
    [[used('VOICE', 60)], 1, '1 mins'],
    [[used('VOICE', 60), used('VOICE', '30.5')], 1, '1 mins 30.5 secs'],
    [[used('VOICE', 3600)], 1, '60 mins'],
    [[used('TEXT', '1000'), used('TEXT', '500')], 2, '1500 SMS'],
  ])('%j', (records, card, value) => {
    expect(ofMarch(records)[card].values).toEqual([{ text: 'Local', type: 'LOCAL', value }]);
  });

  test('each month has its cards, and each card its zones', () => {
    const months = summary.filterData(
      sumByDay([
        used('TEXT', 2, '2024-02-29T23:59:59'),
        // In Iraq the next day has begun.
        used('TEXT', 1, '2024-02-29T21:00:00Z', 'ROAMING'),
        used('TEXT', 3, '2024-03-01T00:00:00', 'ROAMING'),
        used('TEXT', 4, '2024-03-01T00:00:00', 'MOON'),
        used('VAS', 5, '2024-01-01T00:00:00'),
      ]),
    );
    expect(Object.keys(months)).toEqual(['February', 'March']);
    expect(months.March).toEqual([
      { type: 'Data', icon: 'data', values: [] },
      { type: 'Voice', icon: 'voice', values: [] },
      {
        type: 'SMS',
        icon: 'sms',
        values: [
          { text: 'Roaming', type: 'ROAMING', value: '4 SMS' },
          { text: undefined, type: 'MOON', value: '4 SMS' },
        ],
      },
    ]);
  });
});

describe('the chart', () => {
  const anchor = dateLibrary('2024-03-15T10:00:00');
  const choice = { planName: 'DATA', planTypes: ['LOCAL'], graphView: 'dayview', anchor } as const;
  type Choice = Parameters<typeof chart.filterData>[1];
  const draw = (records: UsageRecord[], changes: Partial<Choice> = {}) =>
    chart.filterData(sumByDay(records), { ...choice, planTypes: ['LOCAL'], ...changes });

  test.each<[Choice['graphView'], labels: string[]]>([
    ['dayview', ['09 Mar', '10 Mar', '11 Mar', '12 Mar', '13 Mar', '14 Mar', '15 Mar']],
    ['weekview', ['17 Feb', '24 Feb', '02 Mar', '09 Mar']],
    ['monthview', ['January', 'February', 'March']],
  ])('%s ends at the anchor', (graphView, labels) => {
    const lastMoment = used('TEXT', 1, '2024-03-15T23:59:59');
    const { points } = draw([lastMoment], { planName: 'TEXT', graphView });
    expect(points.map(({ label }) => label)).toEqual(labels);
    expect(points.map(({ value }) => value)).toEqual(labels.map((_, index) => Number(!labels[index + 1])));
  });

  const days = (quantity: number) => [used('DATA', quantity), used('DATA', quantity, '2024-03-14T10:00:00')];

  test.each<[records: UsageRecord[], Partial<Choice>, point: object, total: string]>([
    [[], {}, { value: 0, barsValue: 0, unit: 'MB' }, '0 MB'],
    [[], { planName: 'VOICE' }, { value: 0, barsValue: 0, unit: 'mins' }, '0 mins'],
    [days(1.5 * MB), {}, { value: 2, barsValue: 2, unit: 'MB' }, '4 MB'],
    [days(1.5 * MB), { graphView: 'weekview' }, { value: 4, barsValue: 4, unit: 'MB' }, '4 MB'],
    [days(512 * MB), { graphView: 'weekview' }, { value: 1, barsValue: 1024, unit: 'GB' }, '1.0 GB'],
    [days(768 * MB), { graphView: 'weekview' }, { value: 1.5, barsValue: 1536, unit: 'GB' }, '1.5 GB'],
    [[used('VOICE', '61')], { planName: 'VOICE' }, { value: 2, barsValue: 61 / 60, unit: 'mins' }, '2 mins'],
    [[used('VOICE', 120)], { planName: 'VOICE' }, { value: 2, barsValue: 2, unit: 'mins' }, '2 mins'],
    [
      [
        used('TEXT', '3'),
        used('TEXT', '4', undefined, 'ROAMING'),
        used('TEXT', 5, undefined, 'INTERNATIONAL'),
      ],
      { planName: 'TEXT', planTypes: ['LOCAL', 'ROAMING'] },
      { value: 7, barsValue: 7, unit: 'SMS' },
      '7 SMS',
    ],
  ])('%j %j', (records, changes, point, total) => {
    const drawn = draw(records, changes);
    expect(drawn.points[drawn.points.length - 1]).toMatchObject(point);
    expect(drawn.total).toBe(total);
    expect(chart.isEmptyMap(drawn.points)).toBe(!records.length);
  });

  test.each([
    ['dayview', 8],
    ['weekview', 2],
  ] as const)('%s moves back %i times and then forward to where it began', (view, steps) => {
    const now = anchor.add(1, 'second');
    const anchors = [anchor];
    for (let next; (next = chart.getPreviousAnchor(view, anchors[0], now));) anchors.unshift(next);
    expect(anchors).toHaveLength(steps + 1);
    const forward = [anchors[0]];
    for (let next; (next = chart.getNextAnchor(view, forward[forward.length - 1], now));) forward.push(next);
    expect(forward.map(String)).toEqual(anchors.map(String));
  });

  test('the last zone stays chosen, and data has no international one', () => {
    expect(chart.toggleZone(['LOCAL'], 'ROAMING')).toEqual(['LOCAL', 'ROAMING']);
    expect(chart.toggleZone(['LOCAL', 'ROAMING'], 'LOCAL')).toEqual(['ROAMING']);
    expect(chart.toggleZone(['ROAMING'], 'ROAMING')).toEqual(['ROAMING']);
    expect(chart.withoutInternational(['INTERNATIONAL', 'ROAMING'])).toEqual(['ROAMING']);
    expect(chart.withoutInternational(['INTERNATIONAL'])).toEqual(['LOCAL']);
  });
});
