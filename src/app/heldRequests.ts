import { dispatchAction, getState } from '@/services/state/handle';
import { clearInternetFailedDispatch } from '@/services/state/internet';
import { giveUp } from '@/services/state/tasks';

const takeHeldRequests = () => {
  const held = getState().internetReducer.failedApiCalls;
  dispatchAction(clearInternetFailedDispatch());
  return held;
};

/** Drops what was held back while offline. Whoever waits for it hears that it was not sent. */
export const dropHeldRequests = () => takeHeldRequests().forEach(giveUp);

/** Sends what was held back while offline, once. What is still offline is held again. */
export const sendHeldRequests = () => takeHeldRequests().forEach(dispatchAction);
