import axios, { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import { LOGIN_API } from '@/services/endpoints';
import { client } from '@/services/gateway/httpClient';
import { httpClient as identityServer } from '@/services/identity/httpClient';
import { withTimeLimit } from '@/services/timeLimit';

// The gateway and the identity server behind the HTTP layer. A reply may be a promise, to come late.

export type Call = { address: string; method: string; headers: Record<string, string>; body: string };
/** Nothing: the connection breaks off. */
type Reply = [status: number, body?: unknown, headers?: Record<string, string>] | undefined;

export const servers = {
  gateway: (_call: Call): Reply | Promise<Reply> => [200],
  identity: (_fields: Record<string, string>): Reply | Promise<Reply> => [200],
  /** What the gateway and the identity server received. */
  calls: [] as Call[],
  tokenRequests: [] as Record<string, string>[],
};

const adapter = async (config: InternalAxiosRequestConfig) => {
  const call: Call = {
    address: axios.getUri(config),
    method: config.method!,
    headers: config.headers.toJSON() as Record<string, string>,
    body: config.data,
  };
  const isTokenRequest = call.address.endsWith(LOGIN_API);
  const fields = Object.fromEntries(new URLSearchParams(isTokenRequest ? call.body : ''));
  if (isTokenRequest) servers.tokenRequests.push(fields);
  else servers.calls.push(call);

  const answer = isTokenRequest ? servers.identity(fields) : servers.gateway(call);
  // A time-out looks like a connection that breaks off, as it does on Android.
  const reply = await withTimeLimit(Promise.resolve(answer), config.timeout!).catch(failure => {
    if (failure.message !== 'timeout') throw failure;
  });
  if (!reply) throw new AxiosError('Network Error', 'ERR_NETWORK', config);
  const [status, data, headers = {}] = reply;
  const response: AxiosResponse = { status, data, statusText: '', headers, config };
  if (status < 200 || status > 299)
    throw new AxiosError(`Status ${status}`, undefined, config, null, response);
  return response;
};
axios.defaults.adapter = adapter;
client.defaults.adapter = adapter;
identityServer.defaults.adapter = adapter;

// In development each call is logged, also one that ends after its test.
console.log = () => {};

let issued = 0;
/** A token answer. Each token is a new one. */
export const tokensFor = (azp: string) => {
  issued += 1;
  const token = (kind: string) => `${kind}.${btoa(JSON.stringify({ azp, issued }))}.${issued}`;
  return {
    access_token: token('access'),
    expires_in: 300,
    refresh_token: token('refresh'),
    refresh_expires_in: 1800,
  };
};
