import { deliveryConfirmedTrackEventAndRegisterAttributes } from '@/features/delivery/state/deliveryConfirmed';
import { holdsStoreSim } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { registerAttributes, trackEvent } from '@/services/analytics';
import { PAYMENT_OPTIONS, type PaymentMethod } from '@/services/constants/products';
import { logError } from '@/services/logger';
import type { Navigation } from '@/services/navigation';
import { POLLING_SCREEN, REGISTRATION_COMPLETED_ACKNOWLEDGEMENT } from '@/services/routes';
import { AppStorage } from '@/services/storage/AppStorage';
import { closeEarlierPayments } from '../state/unconfirmed';
import { METHODS } from './methods';
import type { Attempt } from './methodStarts';

const selectedPaymentOptionString = (method: PaymentMethod) => METHODS[method].label;

export type Paid = Pick<Attempt, 'params' | 'journeyType' | 'amountDue'> & { method: PaymentMethod };

/** Leads on from a paid order: to the activation of a SIM already held, or to the order's status. */
export async function completePayment(
  navigation: Navigation,
  { method, params, journeyType, amountDue }: Paid,
) {
  const isVoucher = method === 'voucher';
  const paymentMode = PAYMENT_OPTIONS[method];
  const row = METHODS[method];
  const userId = await AppStorage.getUserId();
  closeEarlierPayments().catch(logError);
  if (row.isPaidOnDelivery)
    await AppStorage.savePaymentInfo(userId ?? '', { orderType: 'onboarding', paymentMode: row.record });
  if (holdsStoreSim(journeyType)) {
    navigation.navigate(POLLING_SCREEN, isVoucher ? { paymentMode } : undefined);
  } else {
    const deliveryType = row.isPaidOnDelivery ? undefined : params.deliveryType;
    navigation.navigate(REGISTRATION_COMPLETED_ACKNOWLEDGEMENT, { paymentMode, deliveryType });
  }

  const label = selectedPaymentOptionString(method);
  trackEvent(strings('event_payment_method_completed'));
  registerAttributes(userId, { signUpPaymentMethod: label });
  if (isVoucher) return;
  trackEvent(strings('event_payment_confirmed'), { amount: amountDue.toFixed(2), 'Payment method': label });
  deliveryConfirmedTrackEventAndRegisterAttributes(false, {}, true, true, journeyType);
}
