import type { ProductOrder } from '@/features/checkout/state/orderRecords';
import type { UserSession } from '@/features/newLine/state/userSession';

export type PaymentOptionsParams = {
  /** What is left to pay, in IQD: less than the order's price once vouchers have paid a part. */
  amount?: number | string;
  discount?: number;
  /** The referral code. */
  voucherCode?: string | null;
  /** The promo code. */
  couponCode?: string | null;
  /** The order as the checkout saved it; each attempt to pay saves it again. */
  productOrderRequestPayload?: ProductOrder | null;
  orderDetailsDTO?: UserSession['orderDetailsDTO'];
  deliveryType?: string | null;
  msisdnCategory?: string;
  topUpArray?: unknown[] | null;
  msisdnPrice?: unknown;
  vatAmount?: unknown;
  savedProductDTO?: unknown;
};

type Page = { webviewUrl?: string };

declare module '@/services/navigation' {
  interface RouteParams {
    PAYMENT_OPTIONS: PaymentOptionsParams;
    WALLET_PAYMENT: Page;
    TOP_UP_MOVRA_WEBVIEW: Page;
    /** Despite its name, `webviewUrl` is a whole document here. */
    CustomWebview: Page;
    PIN_VOUCHERS: { url: string };
    VOUCHER_SCANNING_SCREEN: { msisdn?: string; emailId?: string } | undefined;
  }
}
