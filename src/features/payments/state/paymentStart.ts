import { createAction } from '@reduxjs/toolkit';
import type { Cart } from '@/features/checkout/state/cart';
import { PAYMENT, RECHARGE_CASHBACK_DISCOUNT } from '@/services/endpoints';
import type { Reply } from '@/services/gateway/failure';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withAnswer } from '@/services/state/tasks';
import type { PaymentError } from './refusedCode';

export type PaymentStartRequest = {
  amount: number | string;
  msisdn: string;
  orderId: number;
  tax?: number;
  vendorId?: string;
  redirectUrl: string;
  serviceType: 'WALLET' | 'COD' | 'ZERO_PAY' | 'TOPUP';
  language: string;
  userId: string;
  discount?: number;
  /** The promo code. */
  couponCode?: string;
  /** The referral code. */
  promoCode?: string;
  customerUserId?: string;
};

/** What a payment that opens no page sends as its `redirectUrl`. */
export const NO_REDIRECT = 'string';

/** A cart's codes as payments carry them: only those that are set, and with them their user. */
export const codeFields = (
  { couponCode, promoCode }: Pick<Cart, 'couponCode' | 'promoCode'>,
  customerUserId: string,
) => ({
  ...(couponCode ? { couponCode, customerUserId } : {}),
  ...(promoCode ? { promoCode, customerUserId } : {}),
});

export const paymentRequest = createAction<PaymentStartRequest>('ACTION_PAYMENT_REQUEST');
const paymentResponse = createAction<Reply>('ACTION_PAYMENT_RESPONSE');
const paymentError = createAction<PaymentError>('ACTION_PAYMENT_ERROR');
export const paymentClearRequest = createAction('ACTION_PAYMENT_CLEAR_REQUEST');

type Start = {
  isFetching: boolean;
  isError: boolean;
  paymentResponse: Reply | null;
  error: PaymentError | null;
};
const initial: Start = { isFetching: false, isError: false, paymentResponse: null, error: null };

export const paymentReducer = slice(initial, on => {
  on(paymentRequest, { isFetching: true, error: null });
  on(paymentResponse, reply => ({ isFetching: false, paymentResponse: reply }));
  on(paymentError, error => ({ isFetching: false, isError: true, error }));
  on(paymentClearRequest, { isError: false, paymentResponse: null, error: null });
});

/** Starts the payment of an order that is saved already. */
const saveRequestHandler = (start: PaymentStartRequest) =>
  gateway.post(at('paymentmanagement', PAYMENT), start);

export const paymentSaga = watcher(
  latest(paymentRequest, send(saveRequestHandler, paymentResponse, withAnswer(paymentError, {}))),
);

/** Settles an order in one call: cash on delivery, nothing to pay, or from the balance. */
export const startPayment = asking(paymentRequest, paymentResponse, paymentError);

export const paymentUpdateRechargeRequest = createAction<object>('ACTION_PAYMENT_UPDATE_RECHARGE_REQUEST');
const rechargeResponse = createAction<Reply>('ACTION_PAYMENT_UPDATE_RECHARGE_RESPONSE');
const rechargeError = createAction<PaymentError>('ACTION_PAYMENT_UPDATE_RECHARGE_ERROR');
export const paymentUpdateRechargeClearRequest = createAction('ACTION_PAYMENT_UPDATE_RECHARGE_CLEAR');

const recharge: {
  isSendingRequest: boolean;
  isRechargeUpdateFailed: PaymentError | null;
  isRecharegUpdateSuccess: Reply | null;
} = { isSendingRequest: false, isRechargeUpdateFailed: null, isRecharegUpdateSuccess: null };

/** No screen asks for this update. */
export const paymentUpdateRechargeReducer = slice(recharge, on => {
  on(paymentUpdateRechargeRequest, { isSendingRequest: true });
  on(rechargeResponse, reply => ({ isSendingRequest: false, isRecharegUpdateSuccess: reply }));
  on(rechargeError, error => ({ isSendingRequest: false, isRechargeUpdateFailed: error }));
  on(paymentUpdateRechargeClearRequest, recharge);
});

const paymentUpdateAsync = (update: object) =>
  gateway.post(at('paymentmanagement', RECHARGE_CASHBACK_DISCOUNT), update);

export const paymentUpdateRechargeWatcherSaga = watcher(
  latest(
    paymentUpdateRechargeRequest,
    send(paymentUpdateAsync, rechargeResponse, withAnswer(rechargeError, {})),
  ),
);

const submit: { isFetching: boolean; isError: boolean; voucherResponse: unknown; error: unknown } = {
  isFetching: false,
  isError: false,
  voucherResponse: null,
  error: null,
};

/** Nothing dispatches its actions. */
export const voucherSubmitReducer = slice(submit, on => {
  on(createAction('ACTION_VOUCHER_SUBMIT_REQUEST'), { isFetching: true, error: null });
  on(createAction<object>('ACTION_VOUCHER_SUBMIT_RESPONSE'), voucherResponse => ({
    isFetching: false,
    voucherResponse,
  }));
  on(createAction<object>('ACTION_VOUCHER_SUBMIT_ERROR'), error => ({
    isFetching: false,
    isError: true,
    error,
  }));
});
