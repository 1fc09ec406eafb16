import type { UnknownAction } from 'redux';
import { dispatchAction, getState } from '@/services/state/handle';
import { clearInternetFailedDispatch } from '@/services/state/internet';
import { isServed } from '@/services/state/tasks';

const endsSomething = /clear|response|error|finish|able_request/i;

/** A request that no task serves would set a loading flag with no call behind it. */
const isWorthSending = ({ type }: UnknownAction) =>
  isServed(String(type)) || endsSomething.test(String(type));

let lastSent: UnknownAction[] | undefined;

export const dropHeldRequests = () => dispatchAction(clearInternetFailedDispatch());

/** Sends every request that was held back while offline, once. What is still offline is held again. */
export const sendHeldRequests = () => {
  const held = getState().internetReducer.failedApiCalls;
  // The list is emptied a moment later, and a button may be pressed twice.
  if (!held.length || held === lastSent) return;
  lastSent = held;
  dispatchAction(clearInternetFailedDispatch());
  held.filter(isWorthSending).forEach(dispatchAction);
};
