import { logMsg } from './logger';
import { withTimeLimit } from './timeLimit';

const TIMEOUT = 10000;

/**
 * Sends a message to an outside service, and gives the answer whatever its status. It ends within seconds and never
 * fails: there is no answer when the service is slow, can't be reached or has no address.
 */
export const reach = async (
  address: string,
  path: string,
  message: object,
  headers?: Record<string, string>,
  method = 'POST',
) => {
  if (!address) return undefined;
  const ask = () =>
    fetch(address + path, {
      method,
      headers: { 'Content-Type': 'application/json', ...headers },
      body: JSON.stringify(message),
    });
  try {
    const answer = await withTimeLimit(ask(), TIMEOUT);
    if (!answer.ok) logMsg(`Status ${answer.status} from ${address}${path}`);
    return answer;
  } catch (failure) {
    logMsg(`No answer from ${address}${path}:`, String(failure));
    return undefined;
  }
};

/** Sends a message like `reach`, and gives the JSON of the answer. After a refusal, too, there is none. */
export const tell = async (...message: Parameters<typeof reach>): Promise<any> => {
  const answer = await reach(...message);
  return answer?.ok ? withTimeLimit(answer.json(), TIMEOUT).catch(() => undefined) : undefined;
};
