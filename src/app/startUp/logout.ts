import { actionGetUsageDetailsClear } from '@/features/home/usage';
import { actionClearProfileReducer } from '@/features/profile/profile';
import { isConnected } from '@/services/device/network';
import { removeAuthenticationTokens } from '@/services/identity/tokens';
import { dispatchAction, getState } from '@/services/state/handle';
import {
  NAVIGATION_HOME_STATE,
  NAVIGATION_LOGGED_IN_STATE,
  updateNavigationState,
} from '@/services/state/shell';
import { AppStorage } from '@/services/storage/AppStorage';
import { actionSignOut } from '@/services/state/signOut';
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
  dispatchAction(actionClearProfileReducer());
  dispatchAction(actionGetUsageDetailsClear());
  dispatchAction(actionSignOut());
  dispatchAction(updateNavigationState(NAVIGATION_HOME_STATE));
  AppStorage.setUserId(' ');
  removeAuthenticationTokens();
  await getApplicationToken();
  isRunning = false;
};
