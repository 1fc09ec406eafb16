import { createAction } from '@reduxjs/toolkit';
import { askingUsageIfLost } from '@/features/line/state/askUsage';
import { fetchUsage, type UsageData } from '@/features/line/state/usage';
import { checkingAfterFailure, withDoubtOrAnswer } from '@/features/plans/state/orderCalls';
import { API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import { CREDIT_TRANSFERS, DATA_TRANSFER, LATEST_TRANSFERS, PAYMENT_TRANSFER } from '@/services/endpoints';
import { type HttpFailure, type Reply, unwanted } from '@/services/gateway/failure';
import { at, gateway, record, verbatim, withRows } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';
import type { TransferOfferRequest } from './giftBodies';

type TransferAnswer = Reply<{ ResponseList?: ({ Result?: number | string } | null)[] } | null>;

const GIFT = { status: API_RESPONSE_SUCCESS, timeout: 20_000 };

const WENT_THROUGH = { status: API_RESPONSE_SUCCESS, data: { ResponseList: [{ Result: 0 }, { Result: 0 }] } };

/** Without an answer a transfer may have been carried out, so it is never sent again: the usage tells. */
const transferOnce = (call: Promise<Reply>, isShown: (before: UsageData, after: UsageData) => boolean) =>
  checkingAfterFailure(
    askingUsageIfLost(
      record(call).then(() => call),
      (before, after) => isShown(before, after) && WENT_THROUGH,
    ),
  ) as Promise<TransferAnswer>;

// Credit, first step: the server sends a code to the sender.

export const transferCredit = createAction<TransferOfferRequest>('ACTION_CREDIT_TRANSFER_REQUEST');
const creditResponse = createAction<unknown>('ACTION_CREDIT_TRANSFER_RESPONSE');
const creditError = createAction<HttpFailure>('ACTION_CREDIT_TRANSFER_ERROR');
export const transferCreditClear = createAction('ACTION_CREDIT_TRANSFER_CLEAR');

type Credit = { isLoading: boolean; creditError: HttpFailure | null; creditData: unknown };
const credit: Credit = { isLoading: false, creditError: null, creditData: null };

export const creditReducer = slice(credit, on => {
  on(transferCredit, { isLoading: true, creditError: null });
  on(creditResponse, creditData => ({ ...credit, creditData }));
  on(creditError, failure => ({ ...credit, creditError: failure }));
  on(transferCreditClear, credit);
});

const postCreditGift = async (gift: TransferOfferRequest) => {
  const reply = await gateway.post(at('myplan', CREDIT_TRANSFERS), gift, GIFT);
  // Any body says that a code is on its way.
  if (!reply.data) throw unwanted('No body', reply);
  return reply.data;
};

export const creditTransferWatcherSaga = watcher(
  latest(transferCredit, send(postCreditGift, creditResponse, withFailure(creditError))),
);
export const announceCreditGift = asking(transferCredit, creditResponse, creditError);

// Credit, second step: the same gift with that code.

type Confirmation = { datas: TransferOfferRequest; otp: string };

export const paymentTransferRequest = createAction<Confirmation>('ACTION_PAYMENT_TRANSFER_REQUEST');
const confirmationResponse = createAction<TransferAnswer>('ACTION_PAYMENT_TRANSFER_RESPONSE');
const confirmationError = createAction<Partial<Reply>>('ACTION_PAYMENT_TRANSFER_ERROR');
/** Hands the answer from the code screen to the credit screen. */
export const paymentTransferSucess = createAction<TransferAnswer>('ACTION_PAYMENT_TRANSFER_SUCCESS');
export const paymentTransferClearRequest = createAction('ACTION_PAYMENT_TRANSFER_CLEAR_REQUEST');

type ConfirmationState = {
  isFetching: boolean;
  isError: boolean;
  responsePayment: TransferAnswer | null;
  error: Partial<Reply> | null;
  isSuccess: boolean;
};
const noConfirmation = { responsePayment: null, error: null, isSuccess: false };
const confirmation: ConfirmationState = { ...noConfirmation, isFetching: false, isError: false };

export const paymentTransferReducer = slice(confirmation, on => {
  on(paymentTransferRequest, { isFetching: true, error: null });
  on(confirmationResponse, responsePayment => ({ isFetching: false, responsePayment }));
  on(confirmationError, error => ({ isFetching: false, isError: true, error }));
  on(paymentTransferSucess, responsePayment => ({ isSuccess: true, responsePayment }));
  on(paymentTransferClearRequest, noConfirmation);
});

const postConfirmation = ({ datas, otp }: Confirmation) =>
  transferOnce(
    gateway.post(at('myplan', PAYMENT_TRANSFER, otp), datas),
    (before, after) =>
      Number(before.monthlyAvailableAmount) - Number(after.monthlyAvailableAmount) ===
      datas.OfferRequestArray[0].Attr.Amount,
  );

export const paymentTransferWatcherSaga = watcher(
  latest(
    paymentTransferRequest,
    send(postConfirmation, confirmationResponse, withDoubtOrAnswer(confirmationError, {})),
  ),
);
export const confirmCreditGift = asking(paymentTransferRequest, confirmationResponse, confirmationError);

// Data, in one step.

type DataAnswer = { responseFromServer: TransferAnswer };

export const makePostRequestForDataTransfer = createAction<TransferOfferRequest>(
  'ACTION_DATA_TRANSFER_REQUEST',
);
const dataResponse = createAction<DataAnswer>('ACTION_DATA_TRANSFER_RESPONSE');
const dataError = createAction<HttpFailure>('ACTION_DATA_TRANSFER_ERROR');
export const clearDataTransfer = createAction('ACTION_CLEANUP_DATA_TRANSFER');

type Data = { loading: boolean; error: HttpFailure | null; response: DataAnswer | null };
const data: Data = { loading: false, error: null, response: null };

export const dataReducer = slice(data, on => {
  on(makePostRequestForDataTransfer, { ...data, loading: true });
  on(dataResponse, response => ({ ...data, response }));
  on(dataError, error => ({ ...data, error }));
  on(clearDataTransfer, data);
});

const dataSent = (usage: UsageData) => Number(usage.totalDataBalanceTransfered ?? 0);

const postDataGift = async (gift: TransferOfferRequest) => ({
  responseFromServer: await transferOnce(
    gateway.post(at('myplan', DATA_TRANSFER), gift, GIFT),
    (before, after) => dataSent(after) > dataSent(before),
  ),
});

export const dataTransferWatcherSaga = watcher(
  latest(makePostRequestForDataTransfer, send(postDataGift, dataResponse, withFailure(dataError))),
);
export const sendDataGift = asking(makePostRequestForDataTransfer, dataResponse, dataError);

// The latest transfers.

export type PastTransfer = { targetMsisdn: string; eventTime: string };
type PastTransfers = Partial<
  Record<'creditTransferResponse' | 'dataTransferResponse', PastTransfer[] | null>
>;
type Period = { msisdn: string; startTime: string; endTime: string };

export const getLatestTransfer = createAction<Period>('ACTION_LATEST_TRANSFER_REQUEST');
const latestResponse = createAction<PastTransfers>('ACTION_LATEST_TRANSFER_RESPONSE');
const latestError = createAction<HttpFailure>('ACTION_LATEST_TRANSFER_ERROR');
export const clearLatestTransfer = createAction(' ACTION_CLEAR_TRANSFER_LIST');

type Latest = { isFetching: boolean; error: HttpFailure | null; response: PastTransfers | null };
const noLatest: Latest = { isFetching: false, error: null, response: null };

export const latestTransferReducer = slice(noLatest, on => {
  on(getLatestTransfer, { isFetching: true, error: null });
  on(latestResponse, response => ({ isFetching: false, response }));
  on(latestError, error => ({ isFetching: false, error }));
  on(clearLatestTransfer, noLatest);
});

const fetchPastTransfers = ({ msisdn, startTime, endTime }: Period) =>
  record<PastTransfers>(
    gateway
      .get(at('myplan', LATEST_TRANSFERS, msisdn, verbatim(startTime), verbatim(endTime)))
      .then(reply => {
        if (reply.status !== API_RESPONSE_SUCCESS) throw new Error('Fetching latest Transfers failed.');
        return reply;
      }),
  ).then(answer =>
    withRows(answer, { creditTransferResponse: ['targetMsisdn'], dataTransferResponse: ['targetMsisdn'] }),
  );

export const latestTransferWatcherSaga = watcher(
  latest(getLatestTransfer, send(fetchPastTransfers, latestResponse, withFailure(latestError))),
);
export const readLatestTransfers = asking(getLatestTransfer, latestResponse, latestError);

// The usage of one number: first the sender's, then the receiver's.

export const requestUsageReport = createAction<string>('ACTION_USAGE_REQUEST');
export const getUsageReport = createAction<UsageData>('ACTION_USAGE_RESPONSE');
const usageError = createAction<HttpFailure>('ACTION_USAGE_ERROR');
export const usageCleanup = createAction('ACTION_USAGE_CLEANUP');

type Usage = { loading: boolean; err: HttpFailure | null; res: UsageData | null };
const usage: Usage = { loading: false, err: null, res: null };

export const transferUsageReducer = slice(usage, on => {
  on(requestUsageReport, { ...usage, loading: true });
  on(getUsageReport, res => ({ ...usage, res }));
  on(usageError, err => ({ ...usage, err }));
  on(usageCleanup, usage);
});

export const transferUsageWatcherSaga = watcher(
  latest(requestUsageReport, send<string, UsageData>(fetchUsage, getUsageReport, withFailure(usageError))),
);
export const readUsageOf = asking(requestUsageReport, getUsageReport, usageError);
