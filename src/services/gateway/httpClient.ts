import axios, { type AxiosRequestConfig } from 'axios';
import { X_APP_VERSION } from '../constants/app';
import { baseUrlWso2 } from '../environment';
import {
  generateNewToken,
  getAppAuthToken,
  getAuthenticationToken,
  getToken,
  rememberHolder,
  SignedOut,
} from '../identity/tokens';
import { getState } from '../state/handle';
import { AppStorage } from '../storage/AppStorage';
import { adapter } from './adapter';
import { type HttpFailure, isTimeout, type Reply, withoutRequests } from './failure';
import { log } from './log';
import { repeatedIfLost, timed } from './lostCalls';

export type requestConfig = {
  headers?: Record<string, string>;
  /** Milliseconds; 50,000 when absent. */
  timeout?: number;
  /** A 401 goes to the caller, without a refresh of the token. */
  shouldThrowTokenError?: boolean;
  /**
   * False for every call that buys, pays, redeems or sends. Nobody knows whether the server has carried out
   * a call that got no answer, so it is not sent again: it ends as a time-out.
   */
  shouldReplayUnanswered?: boolean;
  /** The body of a deletion. */
  data?: unknown;
};

/** For calls that send JSON. */
export const config: requestConfig = { headers: { 'Content-Type': 'application/json' } };

export const client = withoutRequests(axios.create({ adapter }));

/** What lies under `gateway`, which features use. A call fails with an `HttpFailure`. */
export const httpClient = {
  get: <Answer = unknown>(address: string, options?: requestConfig) => send<Answer>('get', address, options),
  post: <Answer = unknown>(address: string, body?: unknown, options?: requestConfig) =>
    send<Answer>('post', address, options, body),
  put: <Answer = unknown>(address: string, body?: unknown, options?: requestConfig) =>
    send<Answer>('put', address, options, body),
  delete: <Answer = unknown>(address: string, options?: requestConfig) =>
    send<Answer>('delete', address, options, options?.data),
};

/** Sends a call and, when its token has run out or no answer came, refreshes the token and sends it once more. */
async function send<Answer>(
  method: string,
  address: string,
  options: requestConfig = {},
  body?: unknown,
): Promise<Reply<Answer>> {
  const headers = { 'Content-Type': 'application/x-www-form-urlencoded', ...options.headers };
  const call: AxiosRequestConfig = {
    baseURL: baseUrlWso2,
    url: address,
    method,
    headers,
    data: asText(body, headers['Content-Type']),
    transformRequest: data => data,
    timeout: options.timeout ?? 50_000,
  };
  log('Request Intercepter', 'url ->', baseUrlWso2 + address, 'method-->[', method, ']');
  log('Request Type ->[', method, '] Request Body', body);

  let token: string | null = null;
  let isSameHolder = rememberHolder();
  try {
    call.headers = { ...headers, ...(await journeyHeaders(headers)) };
    token = await currentToken();
    isSameHolder = rememberHolder();
    const answer = await request<Answer>(withToken(call, token), options);
    log('Response Intercepter URL:', baseUrlWso2 + address);
    log('Response Intercepter Data:', answer.data);
    return answer;
  } catch (error) {
    const failure = error as HttpFailure;
    log(`Error config - ${address}`, call);
    log(failure.response ? 'Error root response' : 'Error root', inShort(failure));

    const isExpired = failure.response?.status === 401 && !options.shouldThrowTokenError;
    // Nobody waits any longer after a time-out.
    const isLost = !failure.response && !isTimeout(failure) && options.shouldReplayUnanswered !== false;
    // A call is never repeated in the name of whoever has signed in since.
    if ((!isExpired && !isLost) || !isSameHolder()) {
      log(`Error config ${address}`);
      throw asCallerKnowsIt(failure, options);
    }

    const newToken = await tokenAfter(token, failure);
    if (!isSameHolder()) throw failure;
    return request<Answer>(withToken(call, newToken), options).catch((secondFailure: HttpFailure) => {
      log('Error root', inShort(secondFailure));
      throw asCallerKnowsIt(secondFailure, options);
    });
  }
}

const request = <Answer>(call: AxiosRequestConfig, { shouldReplayUnanswered }: requestConfig) => {
  const ask = shouldReplayUnanswered === false ? timed : repeatedIfLost;
  return ask(timeout => client.request<Answer>({ ...call, timeout }), call.timeout!);
};

/** A body becomes text once, so that a second call repeats what the first one sent. */
const asText = (body: unknown, contentType: string) => {
  if (body === undefined || body === null || typeof body === 'string' || body instanceof FormData)
    return body;
  const isForm = contentType.startsWith('application/x-www-form-urlencoded') && !Array.isArray(body);
  return isForm ? new URLSearchParams(body as Record<string, string>).toString() : JSON.stringify(body);
};

const withToken = (call: AxiosRequestConfig, token: string | null): AxiosRequestConfig => ({
  ...call,
  headers: { ...call.headers, Authorization: `Bearer ${token}` },
});

const GUEST_TOKEN_CALLS = 12;

/** The stored token. Whoever never signed in gets a guest's. */
const currentToken = async () => {
  const token = await getToken();
  if (token || getState().authReducer.loginData || (await AppStorage.isSocialLogin())) return token;

  let isFetched = false;
  for (let calls = 0; calls < GUEST_TOKEN_CALLS && !isFetched; calls += 1)
    isFetched = await getAppAuthToken();
  return getAuthenticationToken();
};

/** The headers that tie the calls of the new-line journey to its user, who has an id but is not signed in. */
const journeyHeaders = async (headers: Record<string, string>) => {
  if (getState().authReducer.loginData || headers['X-USER-CONTEXT']) return {};
  const [contextHash, userId] = await Promise.all([AppStorage.getUserContextHash(), AppStorage.getUserId()]);
  if (!contextHash || !userId) return {};
  return { 'X-CSRF-TOKEN': contextHash, 'X-USER-CONTEXT': userId, 'X-APP-VERSION': String(X_APP_VERSION) };
};

const tokenAfter = async (used: string | null, failure: HttpFailure) => {
  // Another call may have had it refreshed while this one was on its way.
  const held = getAuthenticationToken();
  if (held && held !== used) return held;
  try {
    const { status, data } = await generateNewToken();
    if (status === 200 && data?.access_token) return data.access_token;
    log('Error in refresh token', status);
  } catch (refreshFailure) {
    log('Error in refresh token', inShort(refreshFailure as HttpFailure));
    // After a sign-out the failure of the call itself says more.
    if (!(refreshFailure instanceof SignedOut)) throw refreshFailure;
  }
  throw failure;
};

/** Without the settings of the call, which hold the token. */
const inShort = ({ response, code, message }: HttpFailure) =>
  response ? { status: response.status, data: response.data } : { code, message };

const asCallerKnowsIt = (failure: HttpFailure, { shouldReplayUnanswered }: requestConfig) =>
  shouldReplayUnanswered === false && !failure.response
    ? Object.assign(failure, { code: 'ECONNABORTED' })
    : failure;
