import type { MapAddress } from '@/services/maps/address';
import type { LoosePoint, Point } from '@/services/maps/points';
import type { DeliveryChain, DeliveryKind, DeliveryMethod, Id } from './state/records';

type Origin = { fromChangeDeliveryType?: boolean; isFromSession?: boolean };

/** `orderType` "SIM_SWAP" marks a SIM swap, whose delivery must belong to `orderNumber`. */
export type TrackedOrder = { isInAppp?: boolean; orderType?: string | null; orderNumber?: Id | null };

/** An absent count is 2, which allows no new delivery; null is 0. */
export type FailedOrder = { numberOfRetries?: number | null; isInAppp?: boolean; isSimSwap?: boolean };

declare module '@/services/navigation' {
  interface RouteParams {
    DELIVERY_SELECT:
      { prevDeliveryType?: DeliveryMethod; isFromSession?: boolean; deliveryType?: DeliveryKind } | undefined;
    DELIVERY_CITY_SELECT: (DeliveryChain & Origin & { prevCity?: string }) | undefined;
    DELIVERY_DETAILS: (DeliveryChain & Origin & { coords?: LoosePoint }) | undefined;
    EXTRA_DELIVERY_DETAILS: DeliveryChain &
      Origin & { markerCoord: Point; address?: MapAddress; formattedAddress?: string };
    SUGGESTED_DELIVERY: (DeliveryChain & { storeId?: Id | null }) | undefined;
    CHOOSE_DELIVERY: (DeliveryChain & { storeId?: Id | null }) | undefined;
    STORE_LISTING: { selectButtonEnabled?: boolean; isOverDelivery?: boolean } | undefined;
    REGISTRATION_COMPLETED_ACKNOWLEDGEMENT:
      | {
          deliveryType?: string | null;
          paymentMode?: string | number | null;
          isInAppp?: boolean;
          isFromSession?: boolean;
          fromDeliveryTracking?: boolean;
        }
      | undefined;
    DELIVERY_TRACKING_ROUTE: (TrackedOrder & { deliveryType?: DeliveryKind }) | undefined;
    DELIVERY_TRACKING_ROUTE_ONBOARDING: undefined;
    ORDER_FAILURE: FailedOrder | undefined;
    ORDER_FAILURE_REVAMP: (FailedOrder & { isFromSession?: boolean }) | undefined;
    CANCEL_ORDER:
      { isInAppp?: boolean; userCancelled?: boolean; deliveryType?: DeliveryMethod | null } | undefined;
  }
}
