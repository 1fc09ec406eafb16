import { COUPON_NOT_VALID, REFERRAL_CODE_NOT_VALID } from '@/services/constants/resultCodes';

export type RefusedCode = typeof COUPON_NOT_VALID | typeof REFERRAL_CODE_NOT_VALID;

/** A failed call as the slices keep it: the body, or the whole answer with the body as `data`. */
export type PaymentError = {
  message?: string;
  status?: number | string;
  result?: string;
  data?: any;
  error?: string;
};

const CODES: RefusedCode[] = [COUPON_NOT_VALID, REFERRAL_CODE_NOT_VALID];

/** Whether a payment was refused for the cart's promo code or its referral code. */
export const refusedCodeOf = (error?: PaymentError | null) =>
  CODES.find(code => code === error?.message || code === error?.data?.message);
