import type { UserProfile } from '@/features/profile/state/profile';
import type { TransferOfferRequest } from './state/giftBodies';
import type { TopUpPaymentParams } from './state/topUpOrder';

type Sender = { profile?: UserProfile | null };

declare module '@/services/navigation' {
  interface RouteParams {
    /** The card screen comes with the amount that is to be paid in another way. */
    TOP_UP_MAIN: { isChangePaymentMode?: boolean; payableAmount?: number | string } | undefined;
    /** One of `PAYMENT_OPTIONS`; by card without it. */
    TOP_UP_CREDITS: { paymentMode?: number } | undefined;
    TOPUP_VOUCHER: TopUpPaymentParams | undefined;
    ADD_CREDIT_CARD: TopUpPaymentParams | undefined;
    TOP_UP_MOVRA: TopUpPaymentParams | undefined;
    CREDIT_TRANSFER: Sender | undefined;
    /** The gift that the code confirms, and the sender's number. */
    CREDIT_TRANSFER_OTP_VALIDATION: { data: TransferOfferRequest; msisdn: string };
    DATA_TRANSFER: Sender | undefined;
  }
}
