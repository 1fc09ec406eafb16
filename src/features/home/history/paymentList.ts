import type { Dayjs } from 'dayjs';
import { DIGITAL_IRAQCINEMA, SERVICE_FEE_ITEM } from '@/services/constants/products';
import { dateLibrary } from '@/services/format/dates';
import type { PaymentEvent, PaymentHistory } from '../state/dashboard';
import { add, groupBy } from './lists';

export type PaymentKind =
  | 'topup'
  | 'credit'
  | 'plan'
  | 'bonus'
  | 'paygo'
  | 'promo'
  | 'planDowngrade'
  | 'simSwap'
  | 'referrer'
  | 'paygoRefund'
  | 'sellingPin'
  | 'vedizAruvur';

export type PaymentRow = PaymentEvent & { type: PaymentKind; time: Dayjs };
/** A month, with the newest row first. */
export type PaymentSection = { title: string; data: PaymentRow[] };

const as =
  (type: PaymentKind) =>
  (event: PaymentEvent): PaymentRow => ({ ...event, type, time: dateLibrary(event.eventTime) });

const DIGITAL_VOUCHER = '549';

const getBoughtKind = ({ offerType, catalogId }: PaymentEvent) => {
  if (offerType === DIGITAL_IRAQCINEMA) return 'vedizAruvur';
  if (String(catalogId) === SERVICE_FEE_ITEM) return 'plan';
  if (String(catalogId) === DIGITAL_VOUCHER) return 'sellingPin';
  return undefined;
};

const fromPayment = (event: PaymentEvent) => {
  const kind = getBoughtKind(event);
  const row = kind ? as(kind)({ ...event, amount: event.serviceFee }) : as('topup')(event);
  return Number(event.bonusAmountRecieved) ? [row, { ...row, type: 'bonus' as const }] : [row];
};

const fromReferral = (event: PaymentEvent) => {
  if (event.referralType === 'REFEREE') return [as('promo')(event)];
  if (event.referralType === 'REFERRER') return [as('referrer')(event)];
  return [];
};

const monthOf = ({ time }: PaymentRow) => time.format('YYYY-MM');

/** What was used without a plan: one row for each kind and zone of a month, with the sum in whole dinars. */
const mergePaygo = (rows: PaymentRow[]) =>
  groupBy(rows, row => [monthOf(row), row.planType, row.planName].join()).map(([, same]) => ({
    ...same[0],
    paygoAmount: Math.round(add(same.map(({ paygoAmount }) => Number(paygoAmount) || 0))),
  }));

const isPaid = ({ amount }: PaymentEvent) => Number(amount) > 0;

const toRows = (history: PaymentHistory) => [
  ...(history.paymentEvents ?? []).flatMap(fromPayment),
  ...(history.refund ?? []).filter(({ impactAmount }) => Number(impactAmount) > 0).map(as('paygoRefund')),
  ...(history.downgradePlanList ?? []).map(as('planDowngrade')),
  ...(history.simSwapList ?? []).filter(isPaid).map(as('simSwap')),
  ...(history.planEvents ?? []).filter(isPaid).map(as('plan')),
  ...(history.creditEvents ?? []).map(as('credit')),
  ...(history.referalEvents ?? []).filter(isPaid).flatMap(fromReferral),
  ...mergePaygo((history.planUsageList ?? []).map(as('paygo'))),
];

/** All that was paid and received, by month, the newest first. */
export const getPaymentSections = (history: PaymentHistory): PaymentSection[] =>
  groupBy(toRows(history), monthOf)
    .sort(([a], [b]) => b.localeCompare(a))
    .map(([, rows]) => ({
      title: rows[0].time.format('YYYY MMMM'),
      // Equal times keep their order: a bonus follows its payment.
      data: rows.sort((a, b) => b.time.valueOf() - a.time.valueOf()),
    }));
