import { forgetUser } from '@/features/session/forgetUser';
import { isConnected } from '@/services/device/network';
import { removeAuthenticationTokens } from '@/services/identity/tokens';
import { getState } from '@/services/state/handle';
import { NAVIGATION_LOGGED_IN_STATE } from '@/services/state/shell';
import { getApplicationToken } from './startUp';

let isRunning = false;

const isDue = async () =>
  getState().navigationReducer.navigationState === NAVIGATION_LOGGED_IN_STATE && (await isConnected());

/** Signs the user out on this device. Unless forced, only who is online and signed in. */
export const logoutApp = async (force: boolean) => {
  const shouldSignOut = force || (await isDue());
  // A refused refresh may ask for it twice.
  if (!shouldSignOut || isRunning) return;
  isRunning = true;
  removeAuthenticationTokens();
  await forgetUser();
  await getApplicationToken();
  isRunning = false;
};
