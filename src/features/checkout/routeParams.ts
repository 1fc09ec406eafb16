import type { DeliveryChain, Id } from '@/features/delivery/state/records';
import type { LoosePoint } from '@/services/maps/points';
import type { CodeKind } from './state/promotionCart';
import type { CheckoutSummaryResponse } from './state/summary';

declare module '@/services/navigation' {
  interface RouteParams {
    CHECKOUT_SUMMARY:
      | (DeliveryChain & {
          sheetOpen?: boolean;
          /** The pin that was set on the map. */
          markerCoord?: LoosePoint;
          storeId?: Id | null;
          /** The payment was refused for this code of the cart, which is now taken off. */
          refusedCode?: CodeKind | undefined;
        })
      | undefined;
    /** `amount` is the order's total with `topup`, the credit that is already in it. */
    ADDITIONAL_CREDIT: { summary: CheckoutSummaryResponse; amount: number; topup: number };
  }
}
