import { SEEMS_LOST } from '../timeLimit';
import { type HttpFailure, isTimeout } from './failure';

/** Sends a call that fails after so many milliseconds. */
type Ask<Answer> = (timeout: number) => Promise<Answer>;

/** How many milliseconds the last answer took. */
let lastDuration = 0;

export const timed = async <Answer>(ask: Ask<Answer>, timeout: number) => {
  const start = Date.now();
  const duration = () => Date.now() - start;
  try {
    const answer = await ask(timeout);
    lastDuration = duration();
    return answer;
  } catch (error) {
    const failure = error as HttpFailure;
    if (failure.response) lastDuration = duration();
    // Android calls a time-out a network error.
    else if (duration() >= timeout) failure.code = 'ECONNABORTED';
    throw failure;
  }
};

/** For a call that may be sent twice. Somebody may wait behind a loader, so what seems to be lost is sent again early. */
export const repeatedIfLost = async <Answer>(ask: Ask<Answer>, timeout: number) => {
  // On a slow network, an answer may take twice as long as the last one.
  const patience = Math.min(timeout, Math.max(SEEMS_LOST, 2 * lastDuration));
  return timed(ask, patience).catch((failure: HttpFailure) => {
    if (!isTimeout(failure)) throw failure;
    // The first is given up, since browsers hold back an equal call while one is open.
    return timed(ask, timeout);
  });
};
