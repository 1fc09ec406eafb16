import type { PaymentEvent, PaymentHistory } from '../state/dashboard';
import { getPaymentSections } from './paymentList';
import { getEventAmount, getEventTitle, getPaymentEventIcon } from './paymentTexts';

const catalogue = new Map([
  ['12', { CatalogItemId: '12', TemplateAttr: {}, MetadataList: [{ Name: 'enName', Value: 'Game pass' }] }],
]);

const eventTime = '2024-03-05T10:00:00';

const show = (history: PaymentHistory) =>
  getPaymentSections(history).flatMap(({ data }) =>
    data.map(row => [getEventTitle(row, catalogue), getEventAmount(row), getPaymentEventIcon(row)]),
  );

type List = keyof PaymentHistory;
type Row = [title: string, amount: string, icon: string];

test.each<[List, Partial<PaymentEvent>, ...rows: Row[]]>([
  ['paymentEvents', { vendorId: 'Credit', currencyGrant: 234.2 }, ['Top-up, Credit card', '235 IQD', 'cash']],
  ['paymentEvents', { vendorId: 'Movra', currencyGrant: '15000' }, ['Top-up, Movra', '15,000 IQD', 'wallet']],
  ['paymentEvents', { vendorId: 'Kiosk' }, ['Top-up, Kiosk', '0 IQD', 'cash']],
  ['paymentEvents', { vendorId: 'Promotion', currencyGrant: 5 }, ['Discount', '5 IQD', 'cash']],
  ['paymentEvents', { vendorId: 'TOPUP', currencyGrant: 5 }, ['Referral bonus', '5 IQD', 'cash']],
  ['paymentEvents', { catalogId: 514, currencyGrant: 9000 }, ['VIP number', '-9,000 IQD', 'cash']],
  [
    'paymentEvents',
    { catalogId: '514', vendorId: 'VIPDiscount', currencyGrant: 900 },
    ['VIP number discount', '900 IQD', 'cash'],
  ],
  [
    'paymentEvents',
    { vendorId: 'Cash', currencyGrant: 1000, bonusAmountRecieved: '50' },
    ['Top-up, cash', '1,000 IQD', 'cash'],
    ['Bonus', '50 IQD', 'DashboardBonus'],
  ],
  [
    'paymentEvents',
    { offerType: 'DIGITAL_IRAQCINEMA', serviceFee: 8000, bonusAmountRecieved: '0' },
    ['Iraqi Cinema Tickets', '-8,000 IQD', 'addon'],
  ],
  ['paymentEvents', { catalogId: '547', serviceFee: 8000 }, ['Main plan', '-8,000 IQD', 'addon']],
  ['paymentEvents', { catalogId: '549', serviceFee: 1 }, ['Digital Vouchers', '-1 IQD', 'voucherIcon']],
  ['refund', { impactAmount: '0' }],
  ['refund', { impactAmount: '10' }, ['Digital service refund', '10 IQD', 'paygoSpent']],
  ['downgradePlanList', { amountCredited: 5000 }, ['Plan downgrade', '5,000 IQD', 'DashboardPlanDowngrade']],
  ['simSwapList', { amount: 0 }],
  ['simSwapList', { amount: 5000 }, ['SIM Swap', '-5,000 IQD', 'DashboardSIMSwap']],
  ['simSwapList', { amount: 5000, vendorId: 'ESIM_FEE' }, ['eSIM', '-5,000 IQD', 'DashboardSIMSwap']],
  ['planEvents', { amount: '0' }],
  ['planEvents', { amount: 234.2, catalogId: 480 }, ['Main plan', '-235 IQD', 'addon']],
  ['planEvents', { amount: 1, catalogId: 12, planName: 'x' }, ['Game pass', '-1 IQD', 'addon']],
  ['planEvents', { amount: 1, catalogId: 13, planName: 'Old pass' }, ['Old pass', '-1 IQD', 'addon']],
  [
    'creditEvents',
    { creditTransferAmount: '100', serviceFee: '10' },
    ['Credit transferred', '-110 IQD', 'DashboardCredit'],
  ],
  ['creditEvents', { creditRecievedAmount: 100 }, ['Credit received', '100 IQD', 'DashboardCredit']],
  ['referalEvents', { amount: 7, referralType: 'REFEREE' }, ['Promo Code', '7 IQD', 'DashboardBonus']],
  ['referalEvents', { amount: 7, referralType: 'REFERRER' }, ['Referral bonus', '7 IQD', 'cash']],
  ['referalEvents', { amount: 7, referralType: 'OTHER' }],
  [
    'planUsageList',
    { planType: 'LOCAL', planName: 'DATA', paygoAmount: '10.4' },
    ['PAYGO Local data', '-10 IQD', 'paygoSpent'],
  ],
  ['planUsageList', { planType: 'VAS', paygoAmount: 0.2 }, ['Digital service', '0 IQD', 'paygoSpent']],
  ['planUsageList', { planType: 'MOON', paygoAmount: 1 }, ['PAYGO Unknown', '-1 IQD', 'paygoSpent']],
])('%s %j', (list, event, ...rows) => {
  expect(show({ [list]: [{ eventTime, ...event }] })).toEqual(rows);
});

test('months and their rows begin with the newest, and pay-as-you-go is added up by month, kind and zone', () => {
  const paygo = (time: string, paygoAmount: string, planName = 'DATA') => ({
    eventTime: time,
    planType: 'LOCAL',
    planName,
    paygoAmount,
  });
  const history = Object.freeze({
    paymentEvents: [
      { eventTime: '2024-02-03T08:00:00', currencyGrant: 1 },
      { eventTime: '2024-03-03T08:00:00', currencyGrant: 2, bonusAmountRecieved: 3 },
    ],
    planUsageList: [
      paygo('2024-03-01T00:00:00', '10.4'),
      paygo('2024-03-02T00:00:00', '5.3'),
      paygo('2024-03-04T00:00:00', '1', 'TEXT'),
      paygo('2024-02-28T00:00:00', '4'),
    ].map(Object.freeze) as PaymentEvent[],
  });
  const build = () =>
    getPaymentSections(history).map(({ title, data }) => [title, ...data.map(row => getEventAmount(row))]);
  const expected = [
    ['2024 March', '-1 IQD', '2 IQD', '3 IQD', '-16 IQD'],
    ['2024 February', '-4 IQD', '1 IQD'],
  ];
  expect(build()).toEqual(expected);
  expect(build()).toEqual(expected);
});
