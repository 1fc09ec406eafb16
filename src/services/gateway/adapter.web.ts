import axios, { type AxiosAdapter } from 'axios';

const open = new Set<string>();

/**
 * Safari gives a call the answer of an equal one that is still open: after a purchase, the usage from before it. Only
 * `fetch` always asks the server. But there it also fails when the page is left, as if the network had gone, so it
 * serves for no other call.
 */
export const adapter: AxiosAdapter = call => {
  const name = `${call.method} ${axios.getUri(call)}`;
  if (open.has(name)) return axios.getAdapter('fetch')(call);
  open.add(name);
  return axios
    .getAdapter('xhr')(call)
    .finally(() => open.delete(name));
};
