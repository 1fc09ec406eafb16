import { createAction } from '@reduxjs/toolkit';
import { call, put } from 'redux-saga/effects';
import { signIn } from '@/features/signIn/state/auth';
import { API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import { ACCOUNT_ACTIVATION_V2, ACCOUNT_CHECK, ACCOUNT_CREATION, MSISDN_CHECK } from '@/services/endpoints';
import { type HttpFailure, type Reply, unwanted } from '@/services/gateway/failure';
import { at, gateway, record } from '@/services/gateway/gateway';
import { registrationSlice, slice } from '@/services/state/slice';
import { asking, latest, send, watcher } from '@/services/state/tasks';
import { isPortIn } from './journey';
import type { SignUpRecord } from './signUpRecord';

export const ACCOUNT_REGISTERED = 'ACCOUNT_REGISTERED';

type AccountActivationResponse = { status?: string; externalID?: string };

/** The server's failed answer, and empty when none came. */
type AccountError = { data?: { status?: string; error?: string } | null };

export const accountCheckRequest = createAction<string>('ACTION_ACCOUNT_CHECK_REQUEST');
const accountCheckResponse = createAction<boolean>('ACTION_ACCOUNT_CHECK_RESPONSE');
const accountCheckError = createAction<AccountError>('ACTION_ACCOUNT_CHECK_ERROR');
export const accountCheckClearResponse = createAction('ACTION_ACCOUNT_CHECK_CLEAR_REQUEST');

export const accountCreationRequest = createAction<SignUpRecord>('ACTION_ACCOUNT_CREATION_REQUEST');
const accountCreationResponse = createAction<Reply>('ACTION_ACCOUNT_CREATION_RESPONSE');
const accountCreationError = createAction<AccountError>('ACTION_ACCOUNT_CREATION_ERROR');
export const accountCreationClearRequest = createAction('ACTION_ACCOUNT_CREATION_CLEAR_REQUEST');
const checkMsisdnResponse = createAction<boolean>('ACTION_CHECK_MSISDN_RESPONSE');
export const checkMsisdnReset = createAction<boolean>('ACTION_CHECK_MSISDN_RESPONSE_RESET');

export const accountActivationRequest = createAction<SignUpRecord>('ACTION_ACCOUNT_ACTIVATION_REQUEST');
export const accountActivationResponse = createAction<AccountActivationResponse>(
  'ACTION_ACCOUNT_ACTIVATION_RESPONSE',
);
const accountActivationError = createAction<AccountError>('ACTION_ACCOUNT_ACTIVATION_ERROR');
export const accountActivationClearRequest = createAction('ACTION_ACCOUNT_ACTIVATION_CLEAR_REQUEST');
export const actionAccountActivationMSISDNCheckResponse = createAction<boolean>(
  'ACTION_ACCOUNT_ACTIVATION_MSISDN_CHECK_RESPONSE',
);
export const actionAccountActivationMSISDNCheckReset = createAction<boolean>(
  'ACTION_ACCOUNT_ACTIVATION_MSISDN_CHECK_RESET',
);

type Asked<Answer> = {
  isFetching: boolean;
  isError: boolean;
  response: Answer | null;
  error: AccountError | null;
};
type WithNumber<Answer> = Asked<Answer> & { msisdnDisabled?: boolean };

const idle = { isFetching: false, isError: false, response: null, error: null };
const running = { isFetching: true, error: null };
const cleared = { response: null, error: null };
const withResponse = <Answer>(response: Answer) => ({ isFetching: false, response });
const withError = (error: AccountError) => ({ isFetching: false, isError: true, error });
const withNumber = (msisdnDisabled: boolean) => ({ isFetching: false, msisdnDisabled });

const check: Asked<boolean> & { isAccountCheckError: boolean } = { ...idle, isAccountCheckError: false };

/** Whether an e-mail address has an account. */
export const accountCheckReducer = slice(check, on => {
  on(accountCheckRequest, { ...running, isAccountCheckError: false });
  on(accountCheckResponse, response => withResponse(response));
  on(accountCheckError, error => ({ ...withError(error), isAccountCheckError: true }));
  on(accountCheckClearResponse, check);
});

const creation: WithNumber<Reply> = { ...idle, msisdnDisabled: false };

export const accountCreationReducer = slice(creation, on => {
  on(accountCreationRequest, running);
  on(accountCreationResponse, response => withResponse(response));
  on(accountCreationError, withError);
  on(accountCreationClearRequest, cleared);
  on(checkMsisdnResponse, withNumber);
  on(checkMsisdnReset, withNumber);
});

export const accountActivationReducer = registrationSlice<WithNumber<AccountActivationResponse>>(idle, on => {
  on(accountActivationRequest, running);
  on(accountActivationResponse, response => withResponse(response));
  on(accountActivationError, withError);
  on(accountActivationClearRequest, cleared);
  on(actionAccountActivationMSISDNCheckResponse, withNumber);
  on(actionAccountActivationMSISDNCheckReset, withNumber);
});

const errorOf = (failure: unknown): AccountError => (failure as HttpFailure).response ?? {};

const checkAccountExistence = async (email: string) => {
  const reply = await gateway.get(at('user', ACCOUNT_CHECK, email));
  if (typeof reply.data !== 'boolean') throw unwanted('Neither yes nor no', reply);
  return reply.data;
};

/** Whether somebody else has got the number meanwhile. A check that cannot be made stops nobody. */
const checkMsisdnStatus = async ({ journeyType, userId, msisdn }: SignUpRecord) => {
  if (isPortIn(journeyType)) return false;
  return record<{ disabled?: boolean }>(gateway.get(at('user', MSISDN_CHECK, userId, msisdn))).then(
    ({ disabled }) => Boolean(disabled),
    () => false,
  );
};

const createAccount = (details: SignUpRecord) => gateway.post(at('user', ACCOUNT_CREATION), details);
const activateAccount = (details: SignUpRecord) => gateway.post(at('user', ACCOUNT_ACTIVATION_V2), details);

type Request = ReturnType<typeof accountActivationRequest>;

const sendCreation = send(createAccount, accountCreationResponse, failure =>
  accountCreationError(errorOf(failure)),
);

function* create(action: Request): Generator<any, void, any> {
  if (yield call(checkMsisdnStatus, action.payload)) yield put(checkMsisdnResponse(true));
  else yield call(sendCreation, action);
}

export const signInToNewAccount = ({ email, password }: SignUpRecord) =>
  signIn({ username: email, password, isAccountCreation: true });

/** The sign-in that an activation has started, by the record that was sent. */
export const firstSignIns = new WeakMap<SignUpRecord, ReturnType<typeof signIn>>();

function* activate({ payload }: Request): Generator<any, void, any> {
  if (yield call(checkMsisdnStatus, payload))
    return yield put(actionAccountActivationMSISDNCheckResponse(true));

  let reply: Reply<AccountActivationResponse & AccountError>;
  try {
    reply = yield call(activateAccount, payload);
  } catch (failure) {
    return yield put(accountActivationError(errorOf(failure)));
  }
  const body = reply.data || {};
  if (reply.status !== API_RESPONSE_SUCCESS) return yield put(accountActivationError(body));
  yield put(accountActivationResponse(body));
  if (body.status === ACCOUNT_REGISTERED && !payload.loginProvider) {
    firstSignIns.set(payload, signInToNewAccount(payload));
  }
}

export const accountCheckSaga = watcher(
  latest(
    accountCheckRequest,
    send(checkAccountExistence, accountCheckResponse, failure => accountCheckError(errorOf(failure))),
  ),
);
export const accountCreationSaga = watcher(latest(accountCreationRequest, create));
export const accountActivationSaga = watcher(latest(accountActivationRequest, activate));

export const askIsEmailTaken = asking(accountCheckRequest, accountCheckResponse, accountCheckError);

// When the number is gone, these two end in an error without a reason, and their slice says `msisdnDisabled`.
export const askToCreate = asking(accountCreationRequest, accountCreationResponse, accountCreationError);
export const askToActivate = asking(
  accountActivationRequest,
  accountActivationResponse,
  accountActivationError,
);
