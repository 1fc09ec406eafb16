import type { AxiosInstance, AxiosResponse } from 'axios';

/** What a server answered. */
export type Reply<Body = unknown> = { status: number; data: Body; headers?: AxiosResponse['headers'] };

/** What a call through the gateway or identity-server client fails with. */
export type HttpFailure = {
  /** Only when the server answered. */
  response?: Reply<any>;
  /** "ECONNABORTED" when the time-out ran out. */
  code?: string;
  message: string;
};

/** Stands for the answer that never came, so that whoever waits for an error sees one. */
export const NO_ANSWER = 'NO_ANSWER';

/** The server's error body, if there was an answer. */
export const errorBody = (failure: unknown) => (failure as HttpFailure | undefined)?.response?.data;

/** A hotel's network or a proxy has answered in the gateway's place, with whatever status. */
export const isWebPage = (body: unknown) =>
  typeof body === 'string' && /^\s*<(!doctype|html|head|body)/i.test(body);

/** The server has understood the call and said no. After any other failure nobody knows what became of it. */
export const isRefusal = ({ status = 0, data }: Partial<Reply> = {}) =>
  status >= 400 && status < 500 && !isWebPage(data);

/** Whatever is above comes from a server on the way, which has lost the service or waits no longer. */
const SERVICE_FAILED = 500;

/** Nobody has waited for the service to end: it may carry the call out after we have looked for its result. */
export const mayStillRun = ({ status }: Partial<Reply> = {}) => !status || status > SERVICE_FAILED;

/** Nothing came, or only the failure of some server on the way: the call may have been carried out. */
export const isUndecided = ({ status }: { status?: number } = {}) => !status || status >= 500;

export const isTimeout = (failure: unknown) => (failure as HttpFailure | undefined)?.code === 'ECONNABORTED';

/** The failure itself; a client time-out becomes an error that says so. */
export const namedFailure = (failure: unknown) => (isTimeout(failure) ? new Error('timeout') : failure);

/** An answer that is no success for its call, whatever its status says. */
export const unwanted = (message: string, response: Reply): HttpFailure =>
  Object.assign(new Error(message), { response });

const bare = ({ status, data, headers }: AxiosResponse) => ({ status, data, headers }) as AxiosResponse;

/** Answers and failures go into slices and storage: they leave without their request, which holds tokens and passwords. */
export const withoutRequests = (client: AxiosInstance) => {
  client.interceptors.response.use(bare, ({ message, code, response }) => {
    throw Object.assign(new Error(message), { code, response: response && bare(response) });
  });
  return client;
};
