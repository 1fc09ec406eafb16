import { forgetUser } from '@/features/session/forgetUser';
import { isConnected } from '@/services/device/network';
import { removeAuthenticationTokens } from '@/services/identity/tokens';
import { navigationRef } from '@/services/navigation';
import { getState } from '@/services/state/handle';
import { NAVIGATION_LOGGED_IN_STATE } from '@/services/state/shell';
import { resetToOnboardingHome } from '@/ui/headers/headerActions';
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
  // A subscriber's screens go with his sign-in. A newcomer's would stay, with nobody to order for.
  if (navigationRef.isReady()) resetToOnboardingHome(navigationRef);
  await forgetUser();
  await getApplicationToken();
  isRunning = false;
};
