import { createAction, type Reducer } from '@reduxjs/toolkit';
import { call, delay, put } from 'redux-saga/effects';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { TOPUP_PRODUCT_CATALOG_ITEM_ID } from '@/services/constants/products';
import { API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import { whenOnline } from '@/services/device/network';
import { VOUCHER_API_ENDPOINT } from '@/services/endpoints';
import { errorBody, type HttpFailure, isRefusal } from '@/services/gateway/failure';
import { at, gateway, record } from '@/services/gateway/gateway';
import { dispatchAction, getState } from '@/services/state/handle';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { rememberUser } from '@/services/state/signOut';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withAnswer } from '@/services/state/tasks';
import { type PaymentError, type RefusedCode, refusedCodeOf } from './refusedCode';

/** The service writes its results as numbers or as texts. */
type Result = number | string | null;

export type VoucherListItem = { code: string; price?: number | string; status?: Result };
type VoucherResult = Partial<VoucherListItem> & { error?: RefusedCode; isInDoubt?: boolean };

export type VoucherQueryAnswer = {
  result?: Result;
  CardStatus?: string;
  Amount?: number | string;
  _resultCode?: Result;
  /** Of a user who is blocked: for how many minutes. */
  _resultText?: string;
};

type VoucherPaymentRequest = {
  msisdn: string;
  listOfValidVouchers: VoucherListItem[];
  /** The e-mail address. */
  userId: string;
  orderId: string | number;
  /** What was due before these vouchers. */
  need: number | string;
  journeyType: 'ONBOARDING' | 'IN_APP';
  couponCode?: string;
  promoCode?: string;
  isVoucherUsed?: boolean;
  customerUserId?: string;
};

/** Whether a result is this number, be it written as a text. Null and the empty text are not 0. */
export const isResult = (result: Result | undefined, wanted: number) => String(result) === String(wanted);

export const sumOfPrices = (vouchers: VoucherResult[]) =>
  vouchers.reduce((sum, { price }) => sum + Number(price ?? 0), 0);

const SOURCE_MSISDN = '457959946';

/** The question whether a PIN can be used, and what it is worth. */
export const voucherQuery = (targetMsisdn: string, voucherPin: string, userId: string | null = null) => ({
  sourceMsisdn: SOURCE_MSISDN,
  targetMsisdn,
  voucherPin,
  action: 'QUERY',
  catalogId: TOPUP_PRODUCT_CATALOG_ITEM_ID,
  userId,
  orderId: null,
  voucherAmount: null,
});
type Query = ReturnType<typeof voucherQuery>;

const voucherCall = (body: object, status?: number) =>
  record<VoucherQueryAnswer>(
    gateway.put(at('myplan', VOUCHER_API_ENDPOINT), body, { timeout: 20_000, status }),
  );

export const voucherValidationMakeRequest = createAction<Query>('VOUCHER_VALIDATION_REQUEST_ACTION');
export const voucherValidationResponseReceived = createAction<VoucherQueryAnswer>(
  'VOUCHER_VALIDATION_RESPONSE_ACTION',
);
export const voucherValidationErrorReceived = createAction<PaymentError>('VOUCHER_VALIDATION_ERROR_ACTION');
export const voucherValidationClearState = createAction('VOUCHER_VALIDATION_CLEAR_ACTION');

export const actionRequestBarCodeVoucherValidation = createAction<Query>(
  'ACTION_REQUEST_BAR_CODE_VOUCHER_VALIDATION',
);
export const actionResponseBarCodeVoucherValidation = createAction<VoucherQueryAnswer>(
  'ACTION_RESPONSE_BAR_CODE_VOUCHER_VALIDATION',
);
export const actionErrorBarCodeVoucherValidation = createAction<PaymentError>(
  'ACTION_ERROR_BAR_CODE_VOUCHER_VALIDATION',
);
export const actionClearBarCodeVoucherValidation = createAction('ACTION_CLEAR_BAR_CODE_VOUCHER_VALIDATION');

/** A slice that keeps nothing beyond the next action of any kind, its clear included. */
const fleeting = <State extends object>(
  initial: State,
  table: Parameters<typeof slice<State>>[1],
): Reducer<State> => {
  const rows = slice(initial, table);
  return (_, action) => rows(initial, action);
};

export const voucherValidationReducer = fleeting(
  {
    isValidatingVoucher: false,
    isVoucherValidationResponse: null as VoucherQueryAnswer | null,
    isVoucherValidationError: null as PaymentError | null,
  },
  on => {
    on(voucherValidationMakeRequest, { isValidatingVoucher: true });
    on(voucherValidationResponseReceived, answer => ({ isVoucherValidationResponse: answer }));
    on(voucherValidationErrorReceived, error => ({ isVoucherValidationError: error }));
  },
);

export const voucherBarCodeValidationReducer = fleeting(
  {
    isValidatingBarCodeVoucher: false,
    isResponseBarCodeVoucher: null as VoucherQueryAnswer | null,
    isErrorBarCodeVoucher: null as PaymentError | null,
  },
  on => {
    on(actionRequestBarCodeVoucherValidation, { isValidatingBarCodeVoucher: true });
    on(actionResponseBarCodeVoucherValidation, answer => ({ isResponseBarCodeVoucher: answer }));
    on(actionErrorBarCodeVoucherValidation, error => ({ isErrorBarCodeVoucher: error }));
  },
);

type Success = { result: '0'; totalPaidPrice: number };
type Partly = { oldList: VoucherResult[]; newList: VoucherResult[]; need: number | string };

export const voucherPaymentMakeRequest = createAction<VoucherPaymentRequest>(
  'VOUCHER_PAYMENT_REQUEST_ACTION',
);
export const voucherPaymentResponseReceived = createAction<Success>('VOUCHER_PAYMENT_SUCCESS_ACTION');
export const voucherPaymentPartiallyDepleted = createAction<Partly>(
  'VOUCHER_PAYMENT_PARTIALLY_DEPLETED_ACTION',
);
export const voucherPaymentErrorReceived = createAction<VoucherResult[]>('VOUCHER_PAYMENT_FAILURE_ACTION');
export const voucherPaymentClearState = createAction('VOUCHER_PAYMENT_CLEAR_ACTION');

const noPayment = {
  isVoucherPaymentInProgress: false,
  isVoucherPaymentSuccess: null as Success | null,
  isVoucherPaymentFailed: null as VoucherResult[] | null,
  isVoucherPaymentPartiallyDepleted: null as Partly | null,
};

export const voucherPaymentReducer = slice(noPayment, on => {
  on(voucherPaymentMakeRequest, { isVoucherPaymentInProgress: true });
  on(voucherPaymentResponseReceived, success => ({ ...noPayment, isVoucherPaymentSuccess: success }));
  on(voucherPaymentPartiallyDepleted, partly => ({
    ...noPayment,
    isVoucherPaymentPartiallyDepleted: partly,
  }));
  on(voucherPaymentErrorReceived, (results, { isVoucherPaymentSuccess }) => ({
    ...noPayment,
    isVoucherPaymentSuccess,
    isVoucherPaymentFailed: results,
  }));
  on(voucherPaymentClearState, noPayment);
});

export const actionGotoVoucherScanScreen = createAction<VoucherListItem[]>('ACTION_GOTO_VOUCHER_SCAN_SCREEN');
export const actionBackFromVoucherScanScreen = createAction<VoucherListItem[]>(
  'ACTION_BACK_FROM_VOUCHER_SCAN_SCREEN',
);
export const actionClearNavigationVoucherScreen = createAction('ACTION_CLEAR_NAVIGATION_VOUCHER_SCREEN');

const noScan = { isNavigationFromScanScreen: null as true | null, isListOfVouchers: [] as VoucherListItem[] };

/** Carries the sheet's list to the scanner and back. */
export const voucherScanScreenNavReducer = slice(noScan, on => {
  on(actionGotoVoucherScanScreen, isListOfVouchers => ({ isListOfVouchers }));
  on(actionBackFromVoucherScanScreen, isListOfVouchers => ({
    isNavigationFromScanScreen: true as const,
    isListOfVouchers,
  }));
  on(actionClearNavigationVoucherScreen, noScan);
});

const NO_RESULT = -1;
const PAUSE = 3000;

const isPaid = ({ status }: VoucherResult) => isResult(status, 0);

const query = (body: Query) => voucherCall(body, API_RESPONSE_SUCCESS);

/** The service knows the voucher, and it is no longer good. */
export const isUsedUp = ({ result, CardStatus }: VoucherQueryAnswer) =>
  isResult(result, 6) || (isResult(result, 0) && CardStatus !== 'Activated');

export const isGood = ({ result, CardStatus }: VoucherQueryAnswer) =>
  isResult(result, 0) && CardStatus === 'Activated';

/** A voucher that was good a moment ago and is used up now was taken, although the answer was lost. */
async function findOutIfTaken(asked: Query, isSameUser: () => boolean): Promise<VoucherResult> {
  await whenOnline();
  const answer = isSameUser() ? await query(asked).catch(() => ({})) : {};
  return isUsedUp(answer) ? { status: 0 } : { status: NO_RESULT, isInDoubt: !isGood(answer) };
}

async function safePaymentWithVouchers(
  voucher: VoucherListItem,
  { msisdn, userId, orderId, journeyType, couponCode, promoCode, ...request }: VoucherPaymentRequest,
  isFirst: boolean,
): Promise<VoucherResult> {
  const holder = {
    isVoucherUsed: isFirst ? request.isVoucherUsed : true,
    customerUserId: request.customerUserId,
  };
  const asked = voucherQuery(msisdn, voucher.code, userId);
  const isSameUser = rememberUser();
  try {
    const { result } = await voucherCall({
      ...asked,
      action: 'RECHARGE',
      orderId,
      voucherAmount: voucher.price ?? 0,
      journeyType,
      ...(couponCode ? { couponCode, ...holder } : {}),
      ...(promoCode ? { promoCode, ...holder } : {}),
    });
    return { ...voucher, status: result };
  } catch (failure) {
    const error = refusedCodeOf(errorBody(failure));
    if (error || isRefusal((failure as HttpFailure).response))
      return { ...voucher, status: NO_RESULT, ...(error && { error }) };
    return { ...voucher, ...(await findOutIfTaken(asked, isSameUser)) };
  }
}

function* voucherPaymentWorkerSaga({ payload }: { payload: VoucherPaymentRequest }): Generator {
  const vouchers = payload.listOfValidVouchers;
  const results: VoucherResult[] = [];
  for (const voucher of vouchers) {
    const result = (yield call(safePaymentWithVouchers, voucher, payload, !results.length)) as VoucherResult;
    if (result.error && !results.length)
      return yield put(voucherPaymentErrorReceived([{ error: result.error }]));
    results.push(result);
    if (result.error) break;
    yield delay(PAUSE);
  }

  const oldList = results.filter(isPaid);
  const newList = [...results.filter(result => !isPaid(result)), ...vouchers.slice(results.length)];
  if (!newList.length)
    yield put(voucherPaymentResponseReceived({ result: '0', totalPaidPrice: sumOfPrices(oldList) }));
  else if (oldList.length)
    yield put(voucherPaymentPartiallyDepleted({ oldList, newList, need: payload.need }));
  else yield put(voucherPaymentErrorReceived(results));

  for (const result of results) {
    const status = isPaid(result) ? 'success' : 'failure';
    trackEvent(strings('event_voucher_submitted'), { status, amount: result.price ?? 0 });
  }
}

const voucherValidationWorkerSaga = send(
  query,
  voucherValidationResponseReceived,
  withAnswer(voucherValidationErrorReceived, {}),
);
const voucherBarCodeValidationSaga = send(
  query,
  actionResponseBarCodeVoucherValidation,
  withAnswer(actionErrorBarCodeVoucherValidation, {}),
);

export const voucherWatcherSaga = watcher(
  latest(voucherValidationMakeRequest, voucherValidationWorkerSaga),
  latest(actionRequestBarCodeVoucherValidation, voucherBarCodeValidationSaga),
  latest(voucherPaymentMakeRequest, voucherPaymentWorkerSaga),
);

export const checkTypedVoucher = asking(
  voucherValidationMakeRequest,
  voucherValidationResponseReceived,
  voucherValidationErrorReceived,
);
export const checkScannedVoucher = asking(
  actionRequestBarCodeVoucherValidation,
  actionResponseBarCodeVoucherValidation,
  actionErrorBarCodeVoucherValidation,
);

const askToRedeem = asking(
  voucherPaymentMakeRequest,
  voucherPaymentResponseReceived,
  voucherPaymentErrorReceived,
);

/** `unpaid` is empty when every voucher was taken. `isInDoubt`: one of them may have been taken all the same. */
export type Redemption = { paid: VoucherListItem[]; unpaid: VoucherListItem[]; isInDoubt?: boolean };

const hasDoubt = (results: VoucherResult[] = []) => results.some(({ isInDoubt }) => isInDoubt);

/** An error means that no voucher is known to be taken. It names the code, when one was the reason. */
export async function redeemVouchers(
  request: VoucherPaymentRequest,
): Promise<Outcome<Redemption, RefusedCode | 'unconfirmed' | undefined>> {
  const outcome = await askToRedeem(request);
  if (outcome.is === 'void') return outcome;
  const partly = getState().voucherPaymentReducer.isVoucherPaymentPartiallyDepleted;
  dispatchAction(voucherPaymentClearState());

  if (outcome.is === 'answer') return answered({ paid: request.listOfValidVouchers, unpaid: [] });
  if (partly) {
    const { oldList: paid, newList: unpaid } = partly;
    return answered({ paid, unpaid, isInDoubt: hasDoubt(unpaid) } as Redemption);
  }
  return failed(hasDoubt(outcome.error) ? 'unconfirmed' : outcome.error?.find(result => result.error)?.error);
}
