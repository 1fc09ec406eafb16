import { resetRudderStackClient } from '@/services/analytics';
import { stopHelpCentreNotifications } from '@/services/helpCentre';
import { removeAuthenticationTokens } from '@/services/identity/tokens';
import { setInboxUser } from '@/services/inbox';
import { logError } from '@/services/logger';
import { dispatchAction, getState } from '@/services/state/handle';
import { NAVIGATION_HOME_STATE, updateNavigationState } from '@/services/state/shell';
import { actionSignOut, actionUserForgotten } from '@/services/state/signOut';
import { AppStorage } from '@/services/storage/AppStorage';
import { removeUserValues } from '@/services/storage/userValues';
import { removeJourneyValues } from './clearUserSessionDetails';

/**
 * The end of every kind of sign-out: a screen dispatches `actionSignOutRequest` and clears nothing itself.
 * It may run more than once, and never fails. The language and the credentials for signing in stay.
 */
export const forgetUser = async () => {
  if (getState().authReducer.loginData) removeAuthenticationTokens();
  resetRudderStackClient();
  setInboxUser(undefined);
  stopHelpCentreNotifications().catch(logError);

  // This empties every slice that is not lasting.
  dispatchAction(actionSignOut());
  dispatchAction(actionUserForgotten({}));
  dispatchAction(updateNavigationState(NAVIGATION_HOME_STATE));

  AppStorage.setUserId(' ');
  AppStorage.setIsSocialLogin(false);
  AppStorage.removeUserContextHash();
  await removeUserValues().catch(logError);
  await removeJourneyValues().catch(logError);
};
