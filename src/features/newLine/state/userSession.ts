import { createAction } from '@reduxjs/toolkit';
import { call, put } from 'redux-saga/effects';
import type { Cart } from '@/features/checkout/state/cart';
import type { StoredOrder } from '@/features/checkout/state/orderRecords';
import { type DeliveryTrigger, readDelivery, type StorePickupOrder } from '@/features/delivery/state/records';
import type { City } from '@/features/numberChoice/state/city';
import { whenOnline } from '@/services/device/network';
import { GET_USER_SESSION_DATA, SAVE_USER_STATE } from '@/services/endpoints';
import { type HttpFailure, isRefusal } from '@/services/gateway/failure';
import { at, gateway, record, withNumbers } from '@/services/gateway/gateway';
import type { AppState } from '@/services/state/appState';
import { rememberUser } from '@/services/state/signOut';
import { slice } from '@/services/state/slice';
import { asking, attempt, lasting, send, untilForgotten, watcher, withFailure } from '@/services/state/tasks';
import { SEEMS_LOST } from '@/services/timeLimit';
import type { JourneyType } from './journey';

/** What the server knows of a newcomer's journey. Every field may be missing. */
export type UserSession = {
  currentStage?: string;
  journeyType?: JourneyType;
  orderType?: string;
  orderListSize?: number | null;
  userDetails?: {
    user?: string;
    firstName?: string;
    name2?: string;
    name3?: string;
    lastName?: string;
    emailId?: string;
    dob?: string;
    phoneNo?: string;
    externalID?: string;
    activationStatus?: string;
    userRegistrationStage?: string;
    deliveryType?: string;
  } | null;
  cartDetails?: Cart | null;
  deliveryDetailsDTO?: DeliveryTrigger | null;
  storePickupDetailsDTO?: StorePickupOrder | null;
  orderDetailsDTO?:
    | (Pick<StoredOrder, 'orderId' | 'finalPrice' | 'paidAmount'> & {
        voucherUsed?: boolean;
        state?: string;
        size?: number;
      })
    | null;
  paymentDetails?: { serviceType?: string };
  cityDTO?: City | null;
  kycDTO?: { personalDetailsVerificationStatus?: string };
};

/** Whether the line works, or waits for its new SIM card. */
export const isLineThere = (activationStatus = '') =>
  ['ACTIVATED', 'SIM_SWAP', 'KYC_FAILED_SIM_SWAP'].includes(activationStatus);

/** Whether there is a line. Then its owner is a subscriber, whatever else is known of his journey. */
export const hasLine = ({ userDetails }: UserSession) =>
  userDetails?.userRegistrationStage === 'ACTIVATED' || isLineThere(userDetails?.activationStatus);

type Stage = {
  currentStage: string;
  journeyType: JourneyType;
  userId: string;
  /** Given when the delivery choice is saved, which waits for the outcome. */
  DeliveryType?: string;
};
type Query = { userId: string };

export const saveStateOfUser = createAction<Stage>('ACTION_SAVE_STAGE_REQUEST');
export const saveStateOfUserResponse = createAction<string>('ACTION_SAVE_STAGE_RESPONSE');
export const saveStateOfUserError = createAction<string>('ACTION_SAVE_STAGE_ERROR');

export const getUserSessionRequest = createAction<Query>('ACTION_GET_USER_SESSION_DATA_REQUEST');
export const getUserSessionResponse = createAction<UserSession>('ACTION_GET_USER_SESSION_DATA_RESPONSE');
export const getUserSessionError = createAction<HttpFailure>('ACTION_GET_USER_SESSION_DATA_ERROR');
export const getUserSessionClear = createAction('ACTION_GET_USER_SESSION_DATA_CLEAR');

export const getUserSessionRequestLogin = createAction<Query>('ACTION_GET_USER_SESSION_DATA_REQUEST_LOGIN');
export const getUserSessionResponseLogin = createAction<UserSession>(
  'ACTION_GET_USER_SESSION_DATA_RESPONSE_LOGIN',
);
export const getUserSessionErrorLogin = createAction<unknown>('ACTION_GET_USER_SESSION_DATA_ERROR_LOGIN');

export const getCheckoutUserSessionRequest = createAction<Query>('ACTION_CHECKOUT_USER_SESSION_DATA_REQUEST');
export const getCheckoutUserSessionResponse = createAction<UserSession>(
  'ACTION_CHECKOUT_USER_SESSION_DATA_RESPONSE',
);
export const getCheckoutUserSessionError = createAction<unknown>('ACTION_CHECKOUT_USER_SESSION_DATA_ERROR');
export const getCheckoutUserSessionClear = createAction('ACTION_CHECKOUT_USER_SESSION_DATA_CLEAR');

export const saveGlobalSessionEnableState = createAction('ACTION_GLOBAL_SESSION_DATA_ENABLE_REQUEST');
export const saveGlobalSessionDisableState = createAction('ACTION_GLOBAL_SESSION_DATA_DISABLE_REQUEST');

type UserSessionState = {
  isFetching: boolean;
  response: UserSession | null;
  error: unknown;
  sessionFetching: boolean;
  sessionResponse: UserSession | null;
  sessionError: unknown;
  checkoutFetching: boolean;
  checkoutResponse: UserSession | null;
  checkoutError: unknown;
};

const initial: UserSessionState = {
  isFetching: false,
  response: null,
  error: null,
  sessionFetching: false,
  sessionResponse: null,
  sessionError: null,
  checkoutFetching: false,
  checkoutResponse: null,
  checkoutError: null,
};

/** The session as read at start-up, at sign-in and at the checkout: three independent slots. */
export const userSessionReducer = slice(initial, on => {
  on(getUserSessionRequest, { isFetching: true, error: null });
  on(getUserSessionResponse, response => ({ isFetching: false, response }));
  on(getUserSessionError, error => ({ isFetching: false, error }));
  on(getUserSessionRequestLogin, { sessionFetching: true, sessionError: null, sessionResponse: null });
  on(getUserSessionResponseLogin, sessionResponse => ({ sessionFetching: false, sessionResponse }));
  on(getUserSessionErrorLogin, sessionError => ({ sessionFetching: false, sessionError }));
  on(getCheckoutUserSessionRequest, { checkoutFetching: true, checkoutError: null });
  on(getCheckoutUserSessionResponse, checkoutResponse => ({ checkoutFetching: false, checkoutResponse }));
  on(getCheckoutUserSessionError, checkoutError => ({ checkoutFetching: false, checkoutError }));
  on(getCheckoutUserSessionClear, { checkoutFetching: false, checkoutResponse: null, checkoutError: null });
  on(getUserSessionClear, initial);
});

/** The saved journey, from the start-up or else from the sign-in. */
export const heldSession = ({ userSessionReducer }: AppState) =>
  userSessionReducer.response ?? userSessionReducer.sessionResponse;

export const globalSessionStateReducer = slice({ sessionState: false }, on => {
  on(saveGlobalSessionEnableState, { sessionState: true });
  on(saveGlobalSessionDisableState, { sessionState: false });
});

/** Whether vouchers have begun to pay an order. Then only vouchers can pay the rest. */
export const isBegunWithVouchers = (order: UserSession['orderDetailsDTO']) =>
  order?.voucherUsed === true && order.state !== 'FAILED';

/** An order that nobody has paid for can be changed in every way: it is no earlier one, however often it was saved. */
const withoutUnpaidOrder = (session: UserSession): UserSession => {
  const { orderType, orderDetailsDTO: order } = session;
  const isOpen = orderType !== 'CANCEL_ORDER' && ['PENDING', 'FAILED'].includes(order?.state ?? '');
  if (!isOpen || Number(order?.paidAmount)) return session;
  return { ...session, orderListSize: 0, orderDetailsDTO: { ...order, size: 0 } };
};

type Ordered = Pick<UserSession, 'currentStage' | 'orderType' | 'orderDetailsDTO'>;

/** What was paid for such an order may count for the next one, which is still to be placed. */
const hasFallenThrough = ({ orderType, orderDetailsDTO }: Ordered) =>
  orderType === 'CANCEL_ORDER' || ['FAILED', 'CANCELLED'].includes(orderDetailsDTO?.state ?? '');

const isPaid = (session: Ordered) => {
  const { state, paidAmount, finalPrice } = session.orderDetailsDTO ?? {};
  const isOpen = state === 'PENDING' || hasFallenThrough(session);
  return !isOpen && finalPrice != null && Number(paidAmount) >= Math.max(1, Number(finalPrice));
};

const ORDERING = ['SELECT_MSISDN', 'SELECT_PLAN', 'ADDON_SELECTION', 'CHECKOUT'];

/** A payment can arrive while an earlier screen is open, whose stage is then the last one that was saved. */
export const withPayment = (session: UserSession): UserSession =>
  ORDERING.includes(session.currentStage ?? '') && isPaid(session)
    ? { ...session, currentStage: 'CONFIRM_PAYMENT' }
    : session;

const AFTER_PAYMENT = ['CONFIRM_PAYMENT', 'PAYMENT_ACKNOWLEDGE', 'ORDER_TRACKING', 'ACTIVATION_IN_PROGRESS'];

export const isAfterPayment = (stage = '') => AFTER_PAYMENT.includes(stage);

/**
 * Whether the line is paid for, or cash is promised. Then its order takes no more money, and keeps its number. The phone
 * that has paid may have led its user on to a later stage, which stays when the order falls through.
 */
export const isLinePaid = (session: Ordered) =>
  session.currentStage === 'CONFIRM_PAYMENT' ||
  (isAfterPayment(session.currentStage) && !hasFallenThrough(session));

/** The SIM comes by a delivery or a pickup. The other one is null, and may be left out. */
const withBothWays = (session: UserSession): UserSession => {
  const { deliveryDetailsDTO: delivery, storePickupDetailsDTO: pickup } = session;
  if (!delivery && !pickup) return session;
  return {
    ...session,
    deliveryDetailsDTO: delivery ? readDelivery(delivery) : null,
    storePickupDetailsDTO: pickup ?? null,
  };
};

export const fetchUserSession = async ({ userId }: Query) => {
  const session = await record<UserSession>(gateway.get(at('onboarding', GET_USER_SESSION_DATA, userId)));
  return withPayment(withoutUnpaidOrder(withBothWays(withNumbers(session, 'orderListSize'))));
};

export const readJourney = attempt(fetchUserSession);

const saveStage = ({ currentStage, journeyType, userId, DeliveryType }: Stage, timeout?: number) =>
  gateway.post(
    at('onboarding', SAVE_USER_STATE, userId),
    { currentStage, journeyType, ...(DeliveryType ? { deliveryType: DeliveryType } : {}) },
    { timeout },
  );

/**
 * Saved twice, a stage is the same. But only this task repeats it, which the next stage ends: a late repetition would
 * take that one back.
 */
function* saveUntilHeard(stage: Stage) {
  try {
    return (yield call(saveStage, stage, SEEMS_LOST)) as unknown;
  } catch (failure) {
    if (isRefusal((failure as HttpFailure).response)) throw failure;
  }
  yield call(whenOnline);
  yield call(saveStage, stage);
}

// Only the delivery choice waits for an answer; any other stage is saved again at the next step.
function* saveUserStage({ payload }: ReturnType<typeof saveStateOfUser>) {
  try {
    yield call(saveUntilHeard, payload);
    if (payload.DeliveryType) yield put(saveStateOfUserResponse('success'));
  } catch {
    if (payload.DeliveryType) yield put(saveStateOfUserError('failure'));
  }
}

export const saveUserStageWatcherSaga = watcher(
  lasting.latest(saveStateOfUser, saveUserStage),
  // The start-up does not wait for a slow answer, and its user may have left or begun anew by the time it comes.
  lasting.latest(
    getUserSessionRequest,
    untilForgotten(send(fetchUserSession, getUserSessionResponse, withFailure(getUserSessionError))),
  ),
  lasting.latest(
    getUserSessionRequestLogin,
    send(fetchUserSession, getUserSessionResponseLogin, withFailure(getUserSessionErrorLogin)),
  ),
  lasting.latest(
    getCheckoutUserSessionRequest,
    send(fetchUserSession, getCheckoutUserSessionResponse, withFailure(getCheckoutUserSessionError)),
  ),
);

const askForSavedSession = asking(getUserSessionRequest, getUserSessionResponse, getUserSessionError);

type Reading = { userId: string; isSameUser: () => boolean; outcome: ReturnType<typeof askForSavedSession> };
let reading: Reading | undefined;

/** Reads the saved journey. Whoever asks while the answer for the same user is on its way gets that one. */
export const readSavedSession = (query: Query) => {
  if (reading?.userId === query.userId && reading.isSameUser()) return reading.outcome;
  const outcome = askForSavedSession(query).finally(() => {
    if (reading?.outcome === outcome) reading = undefined;
  });
  reading = { ...query, isSameUser: rememberUser(), outcome };
  return outcome;
};
export const readLoginSession = asking(
  getUserSessionRequestLogin,
  getUserSessionResponseLogin,
  getUserSessionErrorLogin,
);
export const readCheckoutSession = asking(
  getCheckoutUserSessionRequest,
  getCheckoutUserSessionResponse,
  getCheckoutUserSessionError,
);

const askToSaveStage = asking(saveStateOfUser, saveStateOfUserResponse, saveStateOfUserError);
export const saveDeliveryStage = (stage: Required<Stage>) => askToSaveStage(stage);
