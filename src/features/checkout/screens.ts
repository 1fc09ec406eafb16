import type { Screens } from '@/services/state/feature';
import { AdditionalCredit } from './credit/AdditionalCredit';
import { CheckoutSummary } from './review/CheckoutSummary';

export const screens = {
  CHECKOUT_SUMMARY: () => CheckoutSummary,
  ADDITIONAL_CREDIT: () => AdditionalCredit,
} satisfies Screens;
