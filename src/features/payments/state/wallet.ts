import { createAction } from '@reduxjs/toolkit';
import { call, delay, put, race, take } from 'redux-saga/effects';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { API_RESPONSE_201, API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import { whenOnline } from '@/services/device/network';
import { PAYMENT, PAYMENT_ORDER_UPDATE_API } from '@/services/endpoints';
import { type Reply, unwanted } from '@/services/gateway/failure';
import { at, gateway, record } from '@/services/gateway/gateway';
import { failed, VOID } from '@/services/state/outcome';
import { rememberUser } from '@/services/state/signOut';
import { slice } from '@/services/state/slice';
import { asking, attempt, latest, send, watcher } from '@/services/state/tasks';
import { withRefusal } from './paymentErrors';
import { paymentRequest, type PaymentStartRequest } from './paymentStart';
import type { PaymentError } from './refusedCode';

type WalletTransaction = { transactionId: string; orderId: number | string; serviceType: string };

/** Confirms a wallet payment, or reports a card payment that failed. */
export type ProviderPaymentUpdate = {
  amount: number | string;
  msisdn: string;
  orderId: number | string;
  serviceType: string;
  userId: string;
  token?: string;
  tax?: number;
  vendorId?: string;
  transactionId?: string;
  discount?: number;
  /** The referral code. */
  code?: string;
  activated?: boolean;
  redirectUrl?: string;
  language?: string;
  status?: 'PAYMENT_FAILED';
  customerId?: string;
};

type PageFailure = {
  url?: string;
  /** The page has ended while it answered the user, who may have paid. */
  isInDoubt?: boolean;
};

type FinalOrder = { status?: string; msg?: string };

export const actionGetTransactionIdRequest = createAction<PaymentStartRequest>(
  'ACTION_WALLET_GET_TRANSACTION_ID_REQUEST',
);
export const actionGetTransactionIdResponse = createAction<WalletTransaction>(
  'ACTION_WALLET_GET_TRANSACTION_ID_RESPONSE',
);
export const actionGetTransactionIdError = createAction<PaymentError>(
  'ACTION_WALLET_GET_TRANSACTION_ID_ERROR',
);
export const actionGetTransactionIdClearReducer = createAction(
  'ACTION_WALLET_GET_TRANSACTION_ID_CLEAR_REDUCER',
);

export const actionWalletPaymentSuccess = createAction<string>('ACTION_WALLET_PAYMENT_SUCCESS');
export const actionWalletPaymentError = createAction<PageFailure>('ACTION_WALLET_PAYMENT_ERROR');
export const actionWalletPaymentClearReducer = createAction('ACTION_WALLET_PAYMENT_CLEAR_REDUCER');

/** Places no order: it tells what became of the payment of one, by card too. */
export const actionWalletPlaceOrderRequest = createAction<ProviderPaymentUpdate>(
  'ACTION_WALLET_PLACE_ORDER_REQUEST',
);
export const actionWalletPlaceOrderResponse = createAction<FinalOrder>('ACTION_WALLET_PLACE_ORDER_RESPONSE');
export const actionWalletPlaceOrderError = createAction<PaymentError>('ACTION_WALLET_PLACE_ORDER_ERROR');

type Wallet = {
  isLoading: boolean;
  isError: boolean;
  transactionData: WalletTransaction | null;
  error: PaymentError | null;
  /** The return address that the wallet's page has reached. */
  walletPaymentUrl: string | null;
  walletPaymentError: PageFailure | null;
  walletFinalOrder: FinalOrder | null;
  walletFinalOrderError: PaymentError | null;
};

const noTransaction = { isLoading: false, isError: false, error: null, transactionData: null };
const noPage = { isLoading: false, walletPaymentUrl: null, walletPaymentError: null };
const noOrder = { isLoading: false, isError: false, walletFinalOrder: null, walletFinalOrderError: null };
const initial: Wallet = { ...noTransaction, ...noPage, ...noOrder };

export const walletReducer = slice(initial, on => {
  on(actionGetTransactionIdRequest, { ...noTransaction, isLoading: true });
  on(actionGetTransactionIdResponse, transactionData => ({ ...noTransaction, transactionData }));
  on(actionGetTransactionIdError, error => ({ ...noTransaction, isError: true, error }));
  on(actionWalletPaymentSuccess, walletPaymentUrl => ({ ...noPage, walletPaymentUrl }));
  on(actionWalletPaymentError, walletPaymentError => ({ ...noPage, walletPaymentError }));
  on(actionWalletPaymentClearReducer, noPage);
  on(actionWalletPlaceOrderRequest, noOrder);
  on(actionWalletPlaceOrderResponse, walletFinalOrder => ({ ...noOrder, walletFinalOrder }));
  on(actionWalletPlaceOrderError, error => ({ ...noOrder, isError: true, walletFinalOrderError: error }));
  on(actionGetTransactionIdClearReducer, initial);
});

const getTransactionIdCall = async (start: PaymentStartRequest) => {
  const status = API_RESPONSE_201;
  const data = await record<WalletTransaction>(
    gateway.post(at('paymentmanagement', PAYMENT), start, { status }),
  );
  // The wallet would open on a payment that does not exist.
  if (!data.transactionId) throw unwanted('No transaction', { status, data });
  return data;
};

const walletPlaceOrderCall = async (update: ProviderPaymentUpdate) => {
  const { data } = (await gateway.post(at('paymentmanagement', PAYMENT_ORDER_UPDATE_API), update, {
    status: API_RESPONSE_SUCCESS,
    timeout: 10_000,
  })) as Reply<FinalOrder | null>;
  return data || {};
};

const ATTEMPTS = 10;
/** A service that hangs is not asked that often. */
const PATIENCE = 30_000;
const FIRST_PAUSE = 600;

// The wallet has the user's money by now. The service counts a confirmation once, however often it comes.
function* walletPlaceOrder({ payload }: { payload: ProviderPaymentUpdate }): Generator {
  for (let attempt = 1, spent = 0; ; attempt += 1) {
    yield call(whenOnline);
    const sentAt = Date.now();
    try {
      const answer = (yield call(walletPlaceOrderCall, payload)) as FinalOrder;
      return yield put(actionWalletPlaceOrderResponse(answer));
    } catch (failure) {
      spent += Date.now() - sentAt;
      if (attempt === ATTEMPTS || spent > PATIENCE)
        return yield put(withRefusal(actionWalletPlaceOrderError)(failure));
    }
    const pause = attempt * FIRST_PAUSE;
    spent += pause;
    yield delay(pause);
  }
}

export const nextPaymentBegins = createAction('ACTION_NEXT_PAYMENT_BEGINS');

/** The next payment may be for the same order: that the last one has failed would be untrue then. */
function* reportUntilNextPayment(report: { payload: ProviderPaymentUpdate }): Generator {
  yield race([call(walletPlaceOrder, report), take([nextPaymentBegins.type, paymentRequest.type])]);
}

export const walletPaymentWatcherSaga = watcher(
  latest(
    actionGetTransactionIdRequest,
    send(getTransactionIdCall, actionGetTransactionIdResponse, withRefusal(actionGetTransactionIdError)),
  ),
  latest(actionWalletPlaceOrderRequest, reportUntilNextPayment),
);

/** Starts a wallet payment, which has an id from then on. */
export const getTransactionId = asking(
  actionGetTransactionIdRequest,
  actionGetTransactionIdResponse,
  actionGetTransactionIdError,
);

const askToReport = asking(
  actionWalletPlaceOrderRequest,
  actionWalletPlaceOrderResponse,
  actionWalletPlaceOrderError,
);

/** Reports how a payment has ended, once there is a network: a request that the store holds back may be dropped. */
export const reportPayment = async (update: ProviderPaymentUpdate) => {
  const isSameUser = rememberUser();
  await whenOnline();
  return isSameUser() ? askToReport(update) : VOID;
};

/** Reports in a single try how a payment has ended, beside any report that is on its way. */
export const reportOnce = async (update: ProviderPaymentUpdate) => {
  const reported = await attempt(walletPlaceOrderCall)(update);
  return reported.is === 'error' ? failed<PaymentError>(reported.error?.response) : reported;
};

const PROVIDER_TEXTS = new Map<string | undefined, TextKey>([
  ['incorrect_otp', 'movra_error_message_incorrect_otp'],
  ['Invalid credentials for requester', 'movra_message_invalid_credentials'],
  ['Not enough credit on balance', 'movra_error_message_no_enough_credit'],
  ['Requester state is not authorized for this operation', 'movra_error_message_unauthorized_operation'],
  ['The requester is unknown', 'movra_error_message_unknown_requester'],
  ['Monthly debited amount exceeded on balance', 'movra_error_message_monthly_debit_amount_exceeded'],
  ['Daily debited amount exceeded on balance', 'movra_error_message_daily_debit_amount_exceeded'],
]);

/** What the wallet's provider said, in the user's language. */
export const getMovraUserFriendlyMsgError = (msg?: string) =>
  strings(PROVIDER_TEXTS.get(msg) ?? 'top_up_movra_payment_failure_message');
