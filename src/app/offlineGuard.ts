import type { Middleware, UnknownAction } from 'redux';
import { isConnected } from '@/services/device/network';
import { logError } from '@/services/logger';
import { actionAddFailedApiCall } from '@/services/state/internet';

const isRequest = (action: UnknownAction) => String(action.type).toLowerCase().includes('request');

/**
 * Holds requests back while the device is offline; the offline dialog sends them again.
 * Each action waits for a network query, and they pass in the order in which they came.
 */
export const internetMiddleware: Middleware = store => {
  let previous: Promise<unknown> = Promise.resolve();

  return next => action => {
    const query = isConnected();
    previous = previous
      .then(() => query)
      .then(isOnline => {
        if (isOnline || !isRequest(action as UnknownAction)) next(action);
        else store.dispatch(actionAddFailedApiCall(action as UnknownAction));
      })
      .catch(logError);
  };
};
