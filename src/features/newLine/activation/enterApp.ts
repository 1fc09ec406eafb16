import { clearUserSessionDetails } from '@/features/session/state/clearUserSessionDetails';
import { actionResetToDefault, signIn } from '@/features/signIn/state/auth';
import { phoneNumberOf } from '@/services/format/phoneNumbers';
import { logError } from '@/services/logger';
import { dispatchAction, getState, persistedStateIsStored } from '@/services/state/handle';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { NAVIGATION_LOGGED_IN_STATE, updateNavigationState } from '@/services/state/shell';
import { AppStorage } from '@/services/storage/AppStorage';
import { getUserCredential } from '@/services/storage/credentials';
import { readSignUpRecord } from '../state/signUpRecord';

/** The saved credential outlives a sign-out, and may be that of somebody who had the phone before. */
const readOwnCredential = async () => {
  const credential = await getUserCredential();
  if (!credential) return undefined;
  const { email, msisdn } = await readSignUpRecord();
  const { username } = credential;
  const isOwn = username.includes('@')
    ? username.toLowerCase() === email?.toLowerCase()
    : !!msisdn && phoneNumberOf(username) === phoneNumberOf(msisdn);
  return isOwn ? credential : undefined;
};

const isSignedIn = async () => {
  const { isLoggedIn, loginData } = getState().authReducer;
  if (isLoggedIn || (loginData && (await AppStorage.isSocialLogin()))) return true;
  const credential = await readOwnCredential();
  return !!credential && (await signIn(credential)).is === 'answer';
};

/** Ends the journey in the signed-in app. It fails when the new subscriber cannot be signed in. */
export const enterApp = async (): Promise<Outcome<void>> => {
  if (!(await isSignedIn())) return failed();
  // Whoever closes the app from here on is still signed in.
  await persistedStateIsStored();
  await clearUserSessionDetails(dispatchAction).catch(logError);
  dispatchAction(actionResetToDefault());
  dispatchAction(updateNavigationState(NAVIGATION_LOGGED_IN_STATE));
  return answered(undefined);
};
