import { forgetUser } from '@/features/session/state/forgetUser';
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

/** Signs the user out on this device. Unless forced, only who is online and signed in. */
export const logoutApp = async (force: boolean) => {
  const shouldSignOut = force || (await isDue());
  // A refused refresh may ask for it twice.
  if (!shouldSignOut || isRunning) return;
  isRunning = true;
  removeAuthenticationTokens();
  closeJourney();
  await forgetUser();
  await getApplicationToken();
  isRunning = false;
};
