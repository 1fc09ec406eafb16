import { DeliveryType, OrderType } from '@/features/newLine/state/enumerations';
import { isPortIn, JOURNEY_TYPE } from '@/features/newLine/state/journey';
import type { UserSession } from '@/features/newLine/state/userSession';
import { PAYMENT_OPTIONS, PAYMENT_SERVICE_TYPES } from '@/services/constants/products';
import { INVALID_COUPON_CODE, INVALID_REFERRAL_CODE, USER_NOT_FOUND } from '@/services/constants/resultCodes';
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
    formerPrice: session?.orderDetailsDTO?.finalPrice,
  };
};

type ResumeInfo = ReturnType<typeof resumeInfoOf>;

/** A cancelled order that is placed again is open again: what was paid for it counts, but for a promise of cash. */
export const reopened = (
  earlier: CheckoutStatusResponse['orderDetailsDTO'],
  { userCancelled, lastPaymentMode }: ResumeInfo,
) =>
  earlier && userCancelled && lastPaymentMode !== PAYMENT_SERVICE_TYPES.COD
    ? { ...earlier, state: 'PENDING' }
    : earlier;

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

export const hasPendingPickupOrder = (status: CheckoutStatusResponse) =>
  isPickup(status) && status.orderDetailsDTO?.state === 'PENDING';

type Saved = Priced & {
  deliveryType?: string | null;
  journeyType: string;
  resumeInfo: Partial<ResumeInfo>;
  isIdentityAccepted: boolean;
};

/** Where a saved order leads. */
export const stepAfterSaving = ({
  deliveryType,
  journeyType,
  resumeInfo,
  isIdentityAccepted,
  ...order
}: Saved) => {
  if (resumeInfo.userCancelled) {
    // The courier takes whatever it costs by now, but a store takes no cash. Whoever has paid otherwise pays the rest.
    const isUnpaid =
      resumeInfo.lastPaymentMode === PAYMENT_SERVICE_TYPES.COD
        ? deliveryType === DeliveryType.STORE_PICKUP
        : priceBeforeTax(order.cart) > Number(resumeInfo.formerPrice ?? Infinity);
    return isUnpaid ? 'payment' : 'acknowledgement';
  }
  if (journeyType === JOURNEY_TYPE.KIVO_MNP && !isIdentityAccepted) return 'identityCheck';
  return isNothingToPay(order) ? 'zeroPayment' : 'payment';
};
