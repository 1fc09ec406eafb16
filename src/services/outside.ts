import { logMsg } from './logger';
import { withTimeLimit } from './timeLimit';

const TIMEOUT = 10000;

/**
 * Sends a message to an outside service. It ends within seconds and never fails: the app does not depend
 * on the answer, which is nothing when the service is slow, refuses or has no address.
 */
export const tell = async (
  address: string,
  path: string,
  message: object,
  headers?: Record<string, string>,
  method = 'POST',
) => {
  if (!address) return undefined;
  const ask = async () => {
    const answer = await fetch(address + path, {
      method,
      headers: { 'Content-Type': 'application/json', ...headers },
      body: JSON.stringify(message),
    });
    if (!answer.ok) throw new Error(`status ${answer.status}`);
    return (await answer.json()) as any;
  };
  try {
    return await withTimeLimit(ask(), TIMEOUT);
  } catch (failure) {
    logMsg(`No answer from ${address}${path}:`, String(failure));
    return undefined;
  }
};
