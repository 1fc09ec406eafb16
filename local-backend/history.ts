// What a subscriber used and paid in the last three months.
import { trait, type Person } from './person';

type Event = { eventTime: string; [field: string]: unknown };

const HOUR = 60 * 60 * 1000;
const DAY = 24 * HOUR;

/** Iraq is three hours ahead of UTC all the year, and its times are written without a zone. */
export const inIraq = (time: number) => new Date(time + 3 * HOUR).toISOString().slice(0, 19);
const startOfMonth = (monthsBack: number) => {
  const now = new Date(Date.now() + 3 * HOUR);
  return Date.UTC(now.getUTCFullYear(), now.getUTCMonth() - monthsBack) - 3 * HOUR;
};

/** 0 to 1, the same for the same number: pictures of the app stay comparable. */
const scatter = (seed: number) => {
  const wave = Math.sin(seed + 1) * 10_000;
  return wave - Math.floor(wave);
};

const MB = 1_000_000;

// How much at most, in bytes, seconds and messages.
const kinds = [
  { planName: 'DATA', planType: 'LOCAL', most: 600 * MB },
  { planName: 'VOICE', planType: 'LOCAL', most: 900 },
  { planName: 'TEXT', planType: 'LOCAL', most: 3 },
  { planName: 'DATA', planType: 'LOCAL', most: 300 * MB },
  { planName: 'VOICE', planType: 'INTERNATIONAL', most: 400 },
  { planName: 'DATA', planType: 'ROAMING', most: 80 * MB },
  { planName: 'TEXT', planType: 'INTERNATIONAL', most: 2 },
  { planName: 'VOICE', planType: 'ROAMING', most: 200 },
];

const usageOf = (records: number): Event[] => {
  const start = startOfMonth(2);
  const gap = (Date.now() - start) / records;
  // Who uses the line more often uses less at a time.
  const share = Math.min(1, 500 / records);
  return Array.from({ length: records }, (_, index) => {
    const { planName, planType, most } = kinds[index % kinds.length];
    const quantity = Math.ceil(most * share * scatter(index));
    return {
      eventTime: inIraq(start + gap * (index + scatter(-index) * 0.9)),
      planName,
      planType,
      // The charging system sends some amounts as texts.
      usageQuantity: planName === 'VOICE' ? String(quantity) : quantity,
    };
  });
};

const paymentsOf = (records: number): Record<string, Event[]> => {
  const ago = (days: number, event: object): Event => ({
    eventTime: inIraq(Date.now() - days * DAY),
    ...event,
  });
  const vendors = ['Credit', 'Movra', 'Voucher', 'Cash'];
  const topUps = Array.from({ length: Math.floor(records / 2) }, (_, index) =>
    ago(1 + (28 * index) / records, {
      vendorId: vendors[index % 4],
      currencyGrant: 1000 * (1 + (index % 25)),
    }),
  );
  const addons = Array.from({ length: Math.floor(records / 2) }, (_, index) =>
    ago(1.1 + (28 * index) / records, {
      catalogId: index % 2 ? '600' : '601',
      amount: 500 + 250 * (index % 9),
    }),
  );
  return {
    paymentEvents: [
      ago(2, { vendorId: 'Credit', currencyGrant: '25000', bonusAmountRecieved: '2500' }),
      ago(9, { vendorId: 'Movra', currencyGrant: 10_000 }),
      ago(14, { offerType: 'DIGITAL_IRAQCINEMA', serviceFee: 8000 }),
      ago(20, { catalogId: '549', serviceFee: 5000 }),
      ago(24, { vendorId: 'Voucher', currencyGrant: 5000 }),
      ago(27, { catalogId: '514', vendorId: 'Credit', currencyGrant: 15_000 }),
      ...topUps,
    ],
    planEvents: [
      ago(12, { catalogId: '480', planName: 'BYOB', amount: 15_000 }),
      ago(5, { catalogId: '600', planName: 'Data add-on', amount: 3000 }),
      ago(16, { catalogId: '900', planName: 'Eid offer', amount: 1250.5 }),
      ...addons,
    ],
    creditEvents: [
      ago(3, { creditTransferAmount: '2000', serviceFee: '150' }),
      ago(18, { creditRecievedAmount: 4000 }),
    ],
    planUsageList: [
      ago(4, { planType: 'LOCAL', planName: 'DATA', paygoAmount: '10.4' }),
      ago(4.5, { planType: 'LOCAL', planName: 'DATA', paygoAmount: '5.3' }),
      ago(6, { planType: 'ROAMING', planName: 'VOICE', paygoAmount: '420' }),
      ago(7, { planType: 'VAS', planName: 'DATA', paygoAmount: '250' }),
    ],
    referalEvents: [ago(21, { referralType: 'REFERRER', amount: 3000 })],
    downgradePlanList: [ago(26, { amountCredited: 4500 })],
    simSwapList: [ago(25, { amount: 5000 })],
    refund: [ago(6.5, { impactAmount: '250' })],
  };
};

const create = ({ usageRecords }: Person) => ({
  usage: usageRecords ? usageOf(usageRecords) : [],
  payments: usageRecords
    ? paymentsOf(usageRecords > 1000 ? usageRecords : 0)
    : ({} as Record<string, Event[]>),
});

/** Somebody's history, which a journey may change before the app asks. */
export const historyOf = trait(create);

/** Shows something that was paid just now, in one of the lists of `paymentsOf`. */
export const addToHistory = (person: Person, list: string, event: object) =>
  void (historyOf(person).payments[list] ??= []).push({ eventTime: inIraq(Date.now()), ...event });
