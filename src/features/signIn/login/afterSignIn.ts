import AsyncStorage from '@react-native-async-storage/async-storage';
import { setJourneyType } from '@/features/newLine/journey';
import { saveGlobalSessionEnableState, type UserSession } from '@/features/newLine/userSession';
import { getScreenNameFromMilestone } from '@/features/session/milestones';
import { USER_TOKEN } from '@/services/constants/app';
import { release } from '@/services/device/biometrics';
import { logError } from '@/services/logger';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { saveUserCredential } from '@/services/storage/credentials';
import { actionResetToDefault } from '../auth';

/** What was sent. Only what was typed has a password here, and only that pair is kept for the next time. */
export type Attempt = { username: string; password?: string };

/** Leaves on the phone what the next sign-in needs. */
export const settleSignIn = ({ username, password }: Attempt, rememberMe: boolean) => {
  if (username && password) saveUserCredential(username, password).catch(logError);
  AppStorage.setLoginFailureTime(0);
  release();
  (rememberMe ? AppStorage.setRememberMeFlag() : AppStorage.clearRememberMeFlag()).catch(logError);
};

const ACTIVATED = 'ACTIVATED';

export const hasActiveLine = ({ userDetails }: UserSession) =>
  userDetails?.userRegistrationStage === ACTIVATED || userDetails?.activationStatus === ACTIVATED;

type UnfinishedJourney = UserSession & Required<Pick<UserSession, 'currentStage' | 'journeyType'>>;

/** Without the user's details there is no user id, which each step of a journey needs. */
export const isUnfinishedJourney = (session: UserSession): session is UnfinishedJourney =>
  Boolean(session.currentStage && session.journeyType && session.userDetails);

/** Puts the journey's user and state back, and tells at which screen it goes on. */
export const prepareJourney = async (session: UnfinishedJourney) => {
  const screen = await getScreenNameFromMilestone(session);
  const userId = session.userDetails?.user ?? '';
  await AsyncStorage.setItem(USER_TOKEN, userId);
  AppStorage.setUserId(userId);
  AppStorage.setAccountCreationFlag();
  dispatchAction(saveGlobalSessionEnableState());
  dispatchAction(setJourneyType(session.journeyType));
  dispatchAction(actionResetToDefault());
  return screen;
};
