import type { LoosePoint } from '@/services/maps/points';
import type { DeliveryChain, DeliveryKind, DeliveryMethod, Id } from './records';

type Origin = { fromChangeDeliveryType?: boolean; isFromSession?: boolean };

declare module '@/services/navigation' {
  interface RouteParams {
    DELIVERY_SELECT:
      { prevDeliveryType?: DeliveryMethod; isFromSession?: boolean; deliveryType?: DeliveryKind } | undefined;
    DELIVERY_CITY_SELECT: (DeliveryChain & Origin & { prevCity?: string }) | undefined;
    DELIVERY_DETAILS: (DeliveryChain & Origin & { coords?: LoosePoint }) | undefined;
    /** Without a store the screen shows the slots that its opener has asked for. */
    SUGGESTED_DELIVERY: (DeliveryChain & { storeId?: Id | null }) | undefined;
    CHOOSE_DELIVERY: (DeliveryChain & { storeId?: Id | null }) | undefined;
    STORE_LISTING: { selectButtonEnabled?: boolean } | undefined;
  }
}
