import { clearDeliveryDetails } from '@/features/delivery/state/delivery';
import { deliveryConfirmedTrackEventAndRegisterAttributes } from '@/features/delivery/state/deliveryConfirmed';
import { holdsStoreSim } from '@/features/newLine/state/journey';
import { heldSession, readSavedSession } from '@/features/newLine/state/userSession';
import { strings } from '@/i18n/locale';
import { registerAttributes, trackEvent } from '@/services/analytics';
import type { Navigation } from '@/services/navigation';
import { PAYMENT_OPTIONS, POLLING_SCREEN, REGISTRATION_COMPLETED_ACKNOWLEDGEMENT } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { actionUpdatePromotionCartClear } from '../state/promotionCart';
import { isNothingToPay, isStillOpen, leftToPay, linesOf } from './cartLines';
import { resumeInfoOf } from './decisions';
import type { SavedOrder } from './saveAgreedOrder';

export const completeFreeOrder = (
  navigation: Navigation,
  { journeyType, deliveryType, userId }: SavedOrder,
) => {
  if (holdsStoreSim(journeyType)) navigation.navigate(POLLING_SCREEN);
  else navigation.navigate(REGISTRATION_COMPLETED_ACKNOWLEDGEMENT, { deliveryType });
  trackEvent(strings('event_payment_method_completed'));
  registerAttributes(userId, { signUpPaymentMethod: 'promo code' });
  deliveryConfirmedTrackEventAndRegisterAttributes(false, {}, true, true, journeyType);
};

/** Opens the payment, or completes an order that costs nothing. */
export const moveToPaymentOption = (navigation: Navigation, saved: SavedOrder) => {
  const { cart, order, userId, deliveryType, earlier } = saved;
  if (isNothingToPay(saved)) return completeFreeOrder(navigation, saved);

  const { numberItem, topUpArray } = linesOf(cart);
  registerAttributes(userId, { referredCustomer: Number(cart.discount) > 0 });
  dispatchAction(actionUpdatePromotionCartClear());
  navigation.navigate(PAYMENT_OPTIONS, {
    amount: leftToPay(saved),
    msisdnPrice: numberItem?.finalPrice ?? 0,
    msisdnCategory: numberItem?.productDetail?.categoryName ?? 'FREE',
    discount: cart.discount,
    voucherCode: cart.promoCode,
    couponCode: cart.couponCode,
    topUpArray,
    savedProductDTO: order,
    productOrderRequestPayload: order,
    vatAmount: cart.totalTax ?? 0,
    deliveryType,
    orderDetailsDTO: isStillOpen(earlier) ? earlier : undefined,
  });
  dispatchAction(clearDeliveryDetails());
  // What was held of a cancelled order is out of date: whoever comes back from the payment can change his new one.
  if (resumeInfoOf(heldSession(getState())).userCancelled) readSavedSession({ userId });
};
