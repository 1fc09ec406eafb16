import { DeliveryType, OrderType } from '@/features/newLine/state/enumerations';
import { isPortIn, JOURNEY_TYPE } from '@/features/newLine/state/journey';
import type { UserSession } from '@/features/newLine/state/userSession';
import { PAYMENT_OPTIONS, PAYMENT_SERVICE_TYPES } from '@/services/constants/products';
import { INVALID_COUPON_CODE, INVALID_REFERRAL_CODE, USER_NOT_FOUND } from '@/services/constants/resultCodes';
import type { Cart } from '../state/cart';
import { type Obstacle, obstacleInJourney } from '../state/obstacles';
import type { CheckoutStatusResponse, StatusFailure } from '../state/summary';
import { isNothingToPay, priceBeforeTax, type Priced } from './cartLines';

/** What the saved session says of an earlier order. */
export const resumeInfoOf = (session: UserSession | null) => {
  const handOver = session?.deliveryDetailsDTO ?? session?.storePickupDetailsDTO;
  return {
    userCancelled:
      session?.orderType === OrderType.CANCEL_ORDER || session?.orderDetailsDTO?.state === 'CANCELLED',
    paymentMode: (handOver?.paymentMode || 'CASH') === 'CASH' ? PAYMENT_OPTIONS.cod : PAYMENT_OPTIONS.card,
    lastPaymentMode: session?.paymentDetails?.serviceType,
  };
};

/**
 * The saved journey, without a cancelled order that does not count for this cart. It is placed again without another
 * payment, but only for its price or less: whatever costs more, such as an eSIM or another number, is a new order.
 */
export const journeyWith = (
  cart: Cart | null | undefined,
  session: UserSession | null,
): UserSession | null => {
  const formerPrice = Number(session?.orderDetailsDTO?.finalPrice ?? Infinity);
  // Less than a dinar is the noise of fractions.
  const isNewOrder = resumeInfoOf(session).userCancelled && cart && priceBeforeTax(cart) - formerPrice >= 1;
  return isNewOrder ? { ...session, orderType: undefined, orderDetailsDTO: null, orderListSize: 0 } : session;
};

/** Why an order is not saved. */
export type OrderObstacle = Obstacle | 'alreadyPaid' | 'promoExpired' | 'referralExpired' | 'failure';

const inDelivery = (delivery: CheckoutStatusResponse['deliveryDetailsDTO']): OrderObstacle | undefined => {
  if (delivery?.storeId) return delivery.deliveryAllowed ? undefined : 'slotGone';
  const needsNone = !delivery?.error && delivery?.errorMsg === 'NON_DELIVERABLE_JOURNEY';
  return needsNone ? undefined : 'failure';
};

const isPickup = ({ userDetails }: CheckoutStatusResponse) =>
  userDetails?.deliveryType === DeliveryType.STORE_PICKUP;

/** The first thing in the status answer that stands in the order's way, if any. */
export const obstacleIn = (
  status: CheckoutStatusResponse,
  journeyType: string,
  userCancelled: boolean,
): OrderObstacle | undefined => {
  const { userAccountStatus, cartDetails } = status;
  if (userAccountStatus?.error && !isPortIn(journeyType)) return 'failure';
  if (userAccountStatus?.disabled) return 'accountGone';

  const cartError = cartDetails?.error && cartDetails.errorMsg;
  if (cartError === 'USER_NOT_FOUND') return 'numberClaimed';
  // The code of a cancelled order has been used by that order, and stays.
  if (cartError === INVALID_COUPON_CODE && !userCancelled) return 'promoExpired';
  if (cartError === INVALID_REFERRAL_CODE && !userCancelled) return 'referralExpired';

  return (!isPickup(status) && inDelivery(status.deliveryDetailsDTO)) || obstacleInJourney(status);
};

export const obstacleOf = (failure: StatusFailure | undefined): OrderObstacle =>
  typeof failure === 'object' && failure.error === USER_NOT_FOUND && failure.status === 'NOT_FOUND'
    ? 'accountGone'
    : 'failure';

type Saved = Priced & {
  deliveryType?: string | null;
  journeyType: string;
  isPlacedAgain: boolean;
  lastPaymentMode?: string;
  isIdentityAccepted: boolean;
};

/** Where a saved order leads. */
export const stepAfterSaving = ({
  deliveryType,
  journeyType,
  isPlacedAgain,
  lastPaymentMode,
  isIdentityAccepted,
  ...order
}: Saved) => {
  if (isPlacedAgain) {
    // What was paid for the cancelled order counts, but a store takes no cash on delivery.
    const isUnpaid =
      lastPaymentMode === PAYMENT_SERVICE_TYPES.COD && deliveryType === DeliveryType.STORE_PICKUP;
    return isUnpaid ? 'payment' : 'acknowledgement';
  }
  if (journeyType === JOURNEY_TYPE.KIVO_MNP && !isIdentityAccepted) return 'identityCheck';
  return isNothingToPay(order) ? 'zeroPayment' : 'payment';
};
