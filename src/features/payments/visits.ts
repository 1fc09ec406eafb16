import type { Visits } from '@/services/visits';

export const visits: Visits = {
  PAYMENT_OPTIONS: { params: { amount: 15_000, msisdnCategory: 'FREE' } },
  PAYMENT_SETTINGS: { as: '7701000602' },
  CustomWebview: { params: { webviewUrl: '<p>The bank</p>' } },
  PIN_VOUCHERS: { params: { url: 'https://example.com/vouchers' } },
};
