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

/** The server's error body, if there was an answer. */
export const errorBody = (failure: unknown) => (failure as HttpFailure | undefined)?.response?.data;

export const isTimeout = (failure: unknown) => (failure as HttpFailure | undefined)?.code === 'ECONNABORTED';
