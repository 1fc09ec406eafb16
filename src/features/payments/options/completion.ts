import { deliveryConfirmedTrackEventAndRegisterAttributes } from '@/features/delivery/state/deliveryConfirmed';
import { holdsStoreSim } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { registerAttributes, trackEvent } from '@/services/analytics';
import { PAYMENT_OPTIONS } from '@/services/constants/products';
import type { Navigation } from '@/services/navigation';
import { POLLING_SCREEN, REGISTRATION_COMPLETED_ACKNOWLEDGEMENT } from '@/services/routes';
import { AppStorage } from '@/services/storage/AppStorage';
import type { Attempt, Method } from './methods';

const selectedPaymentOptionString = (method: Method) =>
  ['card', 'wallet', 'voucher', 'cash on delivery'][method];

type Paid = Pick<Attempt, 'method' | 'params' | 'journeyType' | 'amountDue'>;

/** Leads on from a paid order: to the activation of a SIM already held, or to the order's status. */
export async function completePayment(
  navigation: Navigation,
  { method, params, journeyType, amountDue }: Paid,
) {
  const isVoucher = method === PAYMENT_OPTIONS.voucher;
  const userId = await AppStorage.getUserId();
  if (method === PAYMENT_OPTIONS.cod)
    await AppStorage.savePaymentInfo(userId ?? '', { orderType: 'onboarding', paymentMode: 'COD' });
  if (holdsStoreSim(journeyType)) {
    navigation.navigate(POLLING_SCREEN, isVoucher ? { paymentMode: method } : undefined);
  } else {
    const deliveryType = method === PAYMENT_OPTIONS.cod ? undefined : params.deliveryType;
    navigation.navigate(REGISTRATION_COMPLETED_ACKNOWLEDGEMENT, { paymentMode: method, deliveryType });
  }

  const label = selectedPaymentOptionString(method);
  trackEvent(strings('event_payment_method_completed'));
  registerAttributes(userId, { signUpPaymentMethod: label });
  if (isVoucher) return;
  trackEvent(strings('event_payment_confirmed'), { amount: amountDue.toFixed(2), 'Payment method': label });
  deliveryConfirmedTrackEventAndRegisterAttributes(false, {}, true, true, journeyType);
}
