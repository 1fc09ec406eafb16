import { forgetUser } from '@/features/session/state/forgetUser';
import { reportBug } from '@/services/bugs';
import { isConnected } from '@/services/device/network';
import { removeAuthenticationTokens } from '@/services/identity/tokens';
import { navigationRef } from '@/services/navigation';
import { ONBORDING_HOME_ROUTE_REVAMP } from '@/services/routes';
import { getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { getApplicationToken, isAtHome } from './startUp';

let isRunning = false;

/** A newcomer is signed in from his account on, and without a token every call of his would fail. */
const isSignedIn = async () =>
  isAtHome() || Boolean(getState().authReducer.loginData) || AppStorage.isSocialLogin();

const isDue = async () => (await isSignedIn()) && isConnected();

/** A subscriber's screens go with his sign-in. A newcomer's would stay, with nobody to order for. */
const closeJourney = () => {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  if (!state?.routeNames.includes(ONBORDING_HOME_ROUTE_REVAMP)) return;
  navigationRef.reset({ index: 0, routes: [{ name: ONBORDING_HOME_ROUTE_REVAMP }] });
};

const ATTEMPTS = 3;

/** Half a sign-out would leave a user without tokens, whose screens fail and whom no refused refresh signs out any more. */
const forgetEverything = async (attempt = 1): Promise<boolean> => {
  try {
    removeAuthenticationTokens();
    closeJourney();
    await forgetUser();
    return true;
  } catch (bug) {
    reportBug(bug, 'The sign-out');
    return attempt < ATTEMPTS && forgetEverything(attempt + 1);
  }
};

/** Signs the user out on this device. Unless forced, only who is online and signed in. */
export const logoutApp = async (force: boolean) => {
  const shouldSignOut = force || (await isDue());
  // A refused refresh may ask for it twice.
  if (!shouldSignOut || isRunning) return;
  isRunning = true;
  const isOver = await forgetEverything();
  // With a guest's token, screens that are still the user's would bring about the next sign-out at once.
  if (isOver) await getApplicationToken();
  isRunning = false;
};
