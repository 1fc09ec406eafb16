import type { InternalAxiosRequestConfig } from 'axios';

/** What a call through the gateway or identity-server client fails with. */
export type HttpFailure = {
  /** Only when the server answered. */
  response?: { status: number; data: any; headers?: unknown };
  /** "ECONNABORTED" when the time-out ran out. */
  code?: string;
  config?: InternalAxiosRequestConfig;
  message: string;
};

/** Stands for the answer that never came, so that whoever waits for an error sees one. */
export const NO_ANSWER = 'NO_ANSWER';

/** The server's error body, if there was an answer. */
export const errorBody = (failure: unknown) => (failure as HttpFailure | undefined)?.response?.data;

/** The whole failed answer. */
export const failedAnswer = (failure: unknown) => (failure as HttpFailure | undefined)?.response ?? NO_ANSWER;

export const isTimeout = (failure: unknown) => (failure as HttpFailure | undefined)?.code === 'ECONNABORTED';

/** The failure itself; a client time-out becomes an error that says so. */
export const namedFailure = (failure: unknown) => (isTimeout(failure) ? new Error('timeout') : failure);
