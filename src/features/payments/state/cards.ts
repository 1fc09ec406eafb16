import { createAction } from '@reduxjs/toolkit';
import { API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import {
  CREDIT_CARD_3DS_ENROLLMENT_API,
  CREDIT_CARD_AUTHORIZE_API,
  CREDIT_CARD_CAPTURE_API,
  CREDIT_CARD_CREATE_SESSION_API,
  CREDIT_CARD_GET_SAVED_CARDS,
  CREDIT_CARD_PAY_AND_SAVE_TOKEN_API,
  CREDIT_CARD_PAY_API,
  CREDIT_CARD_PAY_WITH_SAVED_TOKEN_API,
  CREDIT_CARD_REFUND_API,
} from '@/services/endpoints';
import { type Reply, unwanted } from '@/services/gateway/failure';
import { at, gateway, list, record } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withBody } from '@/services/state/tasks';
import type {
  Card3dsEnrollment,
  Card3dsEnrollmentRequest,
  CardPaymentAnswer,
  CardPaymentRequest,
  CardRefundRequest,
  CardSession,
  CardSessionRequest,
  SavedCard,
  SavedTokenPaymentRequest,
} from './cardRecords';
import { withRefusal } from './paymentErrors';
import type { PaymentError } from './refusedCode';

export type { SavedCard };

const ok = { status: API_RESPONSE_SUCCESS };

const put = (path: string, body: object) => gateway.put(at('paymentmanagement', path), body, ok);
const cardsOf = (customerId: string) => at('paymentmanagement', CREDIT_CARD_GET_SAVED_CARDS, customerId);
const anyBody = async (call: Promise<Reply>) => (await call).data ?? {};

/** A declined payment comes with status 200 too, and may even have the result "SUCCESS". */
const pay = async (path: string, body: object) => {
  const data = await record<CardPaymentAnswer>(put(path, body));
  if (data.result !== 'SUCCESS' || data.status === 'FAILED') throw unwanted('Declined', { ...ok, data });
  return data;
};

export const createSessionCall = (body: CardSessionRequest) =>
  record<CardSession>(gateway.post(at('paymentmanagement', CREDIT_CARD_CREATE_SESSION_API), body, ok));
export const check3dsEnrollmentCall = (body: Card3dsEnrollmentRequest) =>
  record<Card3dsEnrollment>(put(CREDIT_CARD_3DS_ENROLLMENT_API, body));
export const startPaymentCall = (body: CardPaymentRequest) => pay(CREDIT_CARD_PAY_API, body);
export const startPaymentAndSaveTokenCall = (body: CardPaymentRequest) =>
  pay(CREDIT_CARD_PAY_AND_SAVE_TOKEN_API, body);
export const startPaymentWithSavedTokenCall = (body: SavedTokenPaymentRequest) =>
  pay(CREDIT_CARD_PAY_WITH_SAVED_TOKEN_API, body);
export const getSavedCardsCall = (customerId: string) =>
  list<SavedCard>(gateway.get(cardsOf(customerId), ok), 'id');
export const deleteCardsCall = ({
  customerId,
  payload,
}: {
  customerId: string;
  payload: Pick<SavedCard, 'id'>;
}) => gateway.delete(cardsOf(customerId), { ...ok, data: payload }).then(() => 'success');
export const changePrimaryCardCall = ({
  customerId,
  payload,
}: {
  customerId: string;
  payload: SavedCard[];
}) => anyBody(gateway.put(cardsOf(customerId), payload, ok));
export const initiateRefundCall = (body: CardRefundRequest) => anyBody(put(CREDIT_CARD_REFUND_API, body));
export const authorizePaymentCall = (body: object) => anyBody(put(CREDIT_CARD_AUTHORIZE_API, body));
export const capturePaymentCall = (body: object) => anyBody(put(CREDIT_CARD_CAPTURE_API, body));

/** One operation of the card service: its three actions, its task, and the function that gives its outcome. */
const operation = <Payload, Answer>(name: string, call: (payload: Payload) => Promise<Answer>) => {
  const action = <Carried>(end: string) =>
    createAction(`ACTION_CREDIT_CARD_${name}_${end}`, (payload: Carried) => ({ payload }));
  const request = action<Payload>('REQUEST');
  const response = action<Answer>('RESPONSE');
  const error = action<PaymentError>('ERROR');
  const onFailure = name === 'SESSION' ? withBody(error, {}) : withRefusal(error, { error: 'error' });
  const wait = latest(request, send(call, response, onFailure));
  return { request, response, error, wait, ask: asking(request, response, error) };
};

const session = operation('SESSION', createSessionCall);

/** By the name of their fields in the slice, before "Response" and "Error". */
const operations = {
  card3ds: operation('3DS', check3dsEnrollmentCall),
  cardPayment: operation('PAY', startPaymentCall),
  cardPayAndSave: operation('PAY_AND_SAVE', startPaymentAndSaveTokenCall),
  cardPayWithToken: operation('PAY_WITH_SAVED_TOKEN', startPaymentWithSavedTokenCall),
  cardGet: operation('GET', getSavedCardsCall),
  cardDelete: operation('DELETE', deleteCardsCall),
  cardPreferred: operation('PREFERRED', changePrimaryCardCall),
  cardRefund: operation('REFUND', initiateRefundCall),
  cardAuthorization: operation('AUTHORIZATION', authorizePaymentCall),
  cardCapture: operation('CAPTURE', capturePaymentCall),
};

export const {
  request: actionCreditCardSessionRequest,
  response: actionCreditCardSessionResponse,
  error: actionCreditCardSessionError,
  ask: createSession,
} = session;
export const {
  request: actionCreditCard3dsRequest,
  response: actionCreditCard3dsResponse,
  error: actionCreditCard3dsError,
  ask: check3dsEnrollment,
} = operations.card3ds;
export const {
  request: actionCreditCardPayRequest,
  response: actionCreditCardPayResponse,
  error: actionCreditCardPayError,
  ask: startCardPayment,
} = operations.cardPayment;
export const {
  request: actionCreditCardPayAndSaveRequest,
  response: actionCreditCardPayAndSaveResponse,
  error: actionCreditCardPayAndSaveError,
  ask: startPaymentAndSaveToken,
} = operations.cardPayAndSave;
export const {
  request: actionCreditCardPayWithSavedTokenRequest,
  response: actionCreditCardPayWithSavedTokenResponse,
  error: actionCreditCardPayWithSavedTokenError,
  ask: startPaymentWithSavedToken,
} = operations.cardPayWithToken;
export const {
  request: actionCreditCardGetRequest,
  response: actionCreditCardGetResponse,
  error: actionCreditCardGetError,
  ask: readSavedCards,
} = operations.cardGet;
export const {
  request: actionCreditCardDeleteRequest,
  response: actionCreditCardDeleteResponse,
  error: actionCreditCardDeleteError,
  ask: deleteCards,
} = operations.cardDelete;
export const {
  request: actionCreditCardPreferredRequest,
  response: actionCreditCardPreferredResponse,
  error: actionCreditCardPreferredError,
  ask: changePrimaryCard,
} = operations.cardPreferred;
export const {
  request: actionCreditCardRefundRequest,
  response: actionCreditCardRefundResponse,
  error: actionCreditCardRefundError,
  ask: initiateRefund,
} = operations.cardRefund;
export const {
  request: actionCreditCardAuthorizationRequest,
  response: actionCreditCardAuthorizationResponse,
  error: actionCreditCardAuthorizationError,
  ask: authorizePayment,
} = operations.cardAuthorization;
export const {
  request: actionCreditCardCaptureRequest,
  response: actionCreditCardCaptureResponse,
  error: actionCreditCardCaptureError,
  ask: capturePayment,
} = operations.cardCapture;

/** The user's new order of his cards, before the service has it. */
export const actionSavedCardsArranged = createAction<SavedCard[]>('ACTION_SAVED_CARDS_ARRANGED');
export const actionCreditCardSessionClearReducer = createAction('ACTION_CREDIT_CARD_SESSION_CLEAR');

export const walletCreditCardWatcherSaga = watcher(
  ...[session, ...Object.values(operations)].map(({ wait }) => wait),
);

type Name = keyof typeof operations;
type AnswerOf<Key extends Name> = ReturnType<(typeof operations)[Key]['response']>['payload'];
type Results = { [Key in Name as `${Key}Response`]: AnswerOf<Key> | null } & {
  [Key in Name as `${Key}Error`]: PaymentError | null;
};
type Cards = Results & {
  isFetching: boolean;
  sessionData: CardSession | null;
  sessionError: PaymentError | null;
  /** One flag for all operations but the session: the first answer lowers it. */
  isPayInProgress: boolean;
};

const names = Object.keys(operations) as Name[];
const resultOf = (name: Name, response: unknown = null, error: unknown = null) =>
  ({ [`${name}Response`]: response, [`${name}Error`]: error }) as Partial<Results>;

const noSession = { isFetching: false, sessionData: null, sessionError: null };
const initial: Cards = Object.assign(
  { ...noSession, isPayInProgress: false },
  ...names.map(name => resultOf(name)),
);

export const creditCardSessionReducer = slice(initial, on => {
  on(session.request, { ...noSession, isFetching: true });
  on(session.response, sessionData => ({ ...noSession, sessionData }));
  on(session.error, sessionError => ({ ...noSession, sessionError }));
  for (const name of names) {
    const { request, response, error } = operations[name] as ReturnType<typeof operation<any, any>>;
    on(request, { ...resultOf(name), isPayInProgress: true });
    on(response, answer => ({ ...resultOf(name, answer), isPayInProgress: false }));
    on(error, failure => ({ ...resultOf(name, null, failure), isPayInProgress: false }));
  }
  on(actionSavedCardsArranged, cardGetResponse => ({ cardGetResponse }));
  on(actionCreditCardSessionClearReducer, (_, { cardGetResponse, cardGetError }) => ({
    ...initial,
    cardGetResponse,
    cardGetError,
  }));
});

export const hasSavedCards = (state: { creditCardSessionReducer: Cards }) =>
  Boolean(state.creditCardSessionReducer.cardGetResponse?.length);

export const actionCreditCardInitiatePayAndroidSuccess = createAction(
  'ACTION_CREDIT_CARD_INITIATE_PAY_ANDROID_SUCCESS',
);
export const actionCreditCardInitiatePayAndroidError = createAction(
  'ACTION_CREDIT_CARD_INITIATE_PAY_ANDROID_ERROR',
);
export const actionCreditCardInitiatePayAndroidClear = createAction(
  'ACTION_CREDIT_CARD_INITIATE_PAY_ANDROID_CLEAR',
);

const noVerdict: { shouldInitiatePay: boolean; isError: true | null } = {
  shouldInitiatePay: false,
  isError: null,
};

/** Carries the verdict of the bank's page to the payment that opened it. */
export const creditCard3dsAndroidReducer = slice(noVerdict, on => {
  on(actionCreditCardInitiatePayAndroidSuccess, { shouldInitiatePay: true, isError: null });
  on(actionCreditCardInitiatePayAndroidError, { shouldInitiatePay: false, isError: true });
  on(actionCreditCardInitiatePayAndroidClear, noVerdict);
});
