import type { Middleware, UnknownAction } from 'redux';
import { actionSignOutRequest } from '@/features/signIn/state/auth';
import { followConnection } from '@/services/device/network';
import { actionAddFailedApiCall } from '@/services/state/internet';
import { actionSignOut, actionUserForgotten } from '@/services/state/signOut';
import { isServed } from '@/services/state/tasks';
import { dropHeldRequests } from './heldRequests';

// Clears and answers may have the word in their type too. Held and dropped, they would leave old data and loaders behind.
const isRequest = ({ type }: UnknownAction) => /request/i.test(type) && isServed(type);

/** A sign-out ends on this device, whatever the servers say. */
const needsNetwork = (action: UnknownAction) => isRequest(action) && !actionSignOutRequest.match(action);

/** Holds requests back while the device, by its last word, is offline; the offline dialog sends them again. */
export const internetMiddleware: Middleware = () => next => {
  let isOnline = true;
  followConnection(isConnected => (isOnline = isConnected));

  return given => {
    const action = given as UnknownAction;
    if (actionSignOut.match(action) || actionUserForgotten.match(action)) dropHeldRequests();
    return next(isOnline || !needsNetwork(action) ? action : actionAddFailedApiCall(action));
  };
};
