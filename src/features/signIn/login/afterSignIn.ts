import AsyncStorage from '@react-native-async-storage/async-storage';
import { planSelectionClearRequest, planSelectionRequestV2 } from '@/features/catalogue/state/catalogue';
import {
  getUserSessionClear,
  hasLine,
  readLoginSession,
  type UserSession,
} from '@/features/newLine/state/userSession';
import { putBackJourney } from '@/features/session/state/savedJourney';
import { USER_TOKEN } from '@/services/constants/app';
import { release } from '@/services/device/biometrics';
import { logError } from '@/services/logger';
import type { Navigation } from '@/services/navigation';
import { dispatchAction, persistedStateIsStored } from '@/services/state/handle';
import { failed } from '@/services/state/outcome';
import { NAVIGATION_LOGGED_IN_STATE, updateNavigationState } from '@/services/state/shell';
import { AppStorage } from '@/services/storage/AppStorage';
import { SERVICE_PATIENCE, withTimeLimit } from '@/services/timeLimit';
import { actionResetToDefault, actionSignOutRequest } from '../state/auth';

/** Leaves on the phone what the next sign-in needs, and asks how far this user has come. */
export const getSessionDetails = async (username: string) => {
  AppStorage.setLoginFailureTime(0);
  release();

  dispatchAction(planSelectionClearRequest());
  // The plans are asked for again until they come.
  await withTimeLimit(planSelectionRequestV2(), SERVICE_PATIENCE).catch(() => {});
  // Whoever closes the app from here on is still signed in.
  await persistedStateIsStored();
  const outcome = await readLoginSession({ userId: username });
  if (outcome.is !== 'error') return outcome;
  // Without the answer there is nowhere to lead him.
  dispatchAction(actionSignOutRequest());
  return failed();
};

/** Shows a newcomer's unfinished journey again. Whoever can sign in has an account. */
const showJourney = async (navigation: Navigation, session: UserSession) => {
  const userId = session.userDetails?.user ?? '';
  await AsyncStorage.setItem(USER_TOKEN, userId);
  AppStorage.setUserId(userId);
  const restored = await putBackJourney(session, true);
  if (restored) navigation.reset(restored);
};

/** A subscriber comes home, and a newcomer to where he left off. Whoever is neither stays, signed in, and is told. */
export const handleSessionData = (navigation: Navigation, session: UserSession, onStuck: () => void) => {
  const { currentStage, journeyType, userDetails } = session;
  if (hasLine(session)) {
    dispatchAction(updateNavigationState(NAVIGATION_LOGGED_IN_STATE));
    return;
  }
  dispatchAction(actionResetToDefault());
  // Without the user's details there is no user id, which each step of a journey needs.
  if (currentStage && journeyType && userDetails) {
    showJourney(navigation, session).catch(failure => {
      logError(failure);
      onStuck();
    });
  } else {
    dispatchAction(getUserSessionClear());
    onStuck();
  }
};
