import { planSelectionClearRequest, planSelectionRequestV2 } from '@/features/catalogue/state/catalogue';
import { readSavedSession } from '@/features/newLine/state/userSession';
import { lookAfterPayments } from '@/features/payments/state/unconfirmed';
import { forgetUser } from '@/features/session/state/forgetUser';
import { findAccountHolder } from '@/features/session/state/savedJourney';
import {
  actionResetToDefault,
  isSigningOut,
  restoreUserToken,
  type TokenResponse,
} from '@/features/signIn/state/auth';
import { logoutCall } from '@/features/signIn/state/authTasks';
import { appEventBus } from '@/services/appEventBus';
import { reportBug } from '@/services/bugs';
import { checkConnection, whenOnline } from '@/services/device/network';
import { hideSplashScreen } from '@/services/device/splashScreen';
import { isRefusal } from '@/services/gateway/failure';
import { getCredentials, initZenDesk } from '@/services/helpCentre';
import {
  generateNewToken,
  getAppAuthToken,
  getRefreshToken,
  getToken,
  rememberHolder,
  SignedOut,
} from '@/services/identity/tokens';
import { logError } from '@/services/logger';
import { whenRemoteVariablesAnswered } from '@/services/remoteVariables';
import { dispatchAction, getState } from '@/services/state/handle';
import { NAVIGATION_LOGGED_IN_STATE } from '@/services/state/shell';
import { rememberUser } from '@/services/state/signOut';
import { AppStorage } from '@/services/storage/AppStorage';
import { endReadingAtStart, isAnythingUnread } from '@/services/storage/carefully';
import { SERVICE_PATIENCE } from '@/services/timeLimit';
import { hasBegunSomethingElse, resumeJourney } from './resumeJourney';
import { getStartUpView, showStartUp } from './view';

/** Milliseconds between attempts. */
export const PAUSES = [1000, 2000, 4000, 10_000, 20_000];
const GUEST_ATTEMPTS = 5;
const SOCIAL_RETRIES = 5;

let failedGuestAttempts = 0;
let wasJourneyAskedFor = false;
let guestToken: Promise<void> | undefined;
let isFinished = false;

export const isAtHome = () => getState().navigationReducer.navigationState === NAVIGATION_LOGGED_IN_STATE;

/** The end of every road through the start-up: the screens appear. A catalogue that comes later leads here again. */
export const finishStartUp = () => {
  if (isFinished) return;
  isFinished = true;
  showStartUp({ isReady: true });
  hideSplashScreen();
  // With the credentials of an earlier run, until there are fresh ones.
  initZenDesk().catch(logError);
};

/** Behind the connection dialog the screens would have nothing to show yet. */
const finishInTime = () => {
  setTimeout(() => {
    if (!getStartUpView().isDialogVisible) finishStartUp();
  }, SERVICE_PATIENCE);
};

export const askToTryAgain = () => {
  showStartUp({ isDialogVisible: true });
  hideSplashScreen();
};

const endWithFailure = (failure: unknown) => {
  logError(failure);
  if (isAnythingUnread()) askToTryAgain();
  else finishStartUp();
};

/** The start-up ends when the catalogue and then the offers have answered, or with an error of either. */
const askForCatalogue = () => {
  dispatchAction(planSelectionClearRequest());
  return planSelectionRequestV2();
};

/** Who may have a journey to resume, or was still being signed in when the app ended. */
const findUser = async () => {
  const userId = (await AppStorage.getUserId())?.trim();
  if (userId) return !(await AppStorage.getLanguageChanged()) && userId;
  return !isAtHome() && findAccountHolder();
};

/** Shows an interrupted journey again, and asks for the plans. */
export const takeUpJourney = async ([pause, ...later] = PAUSES): Promise<unknown> => {
  // A request that is held back would be dropped, and a customer who has paid be asked to join.
  await whenOnline();
  const userId = await findUser();
  AppStorage.setLanguageChanged(false);
  const isSameUser = rememberUser();
  if (userId) await lookAfterPayments();
  if (!userId || !isSameUser()) return askForCatalogue();

  const session = await readSavedSession({ userId });
  if (session.is === 'answer')
    await resumeJourney(session.answer).catch(bug => reportBug(bug, 'The saved journey'));
  else finishStartUp();
  askForCatalogue();

  // A passing failure must not leave a customer who has paid before "Join us now!".
  const mayPass = session.is === 'error' && !isRefusal(session.error?.response);
  if (!mayPass || !pause) return;
  await new Promise(resolve => setTimeout(resolve, pause));
  if (!hasBegunSomethingElse()) await takeUpJourney(later);
};

/** Once in a run: a sign-out later on asks for no saved journey. */
const resumeAtStart = () => {
  if (!wasJourneyAskedFor) takeUpJourney().catch(endWithFailure);
  wasJourneyAskedFor = true;
};

const goOnWithToken = async (isFromDialog = false) => {
  if (isFromDialog) takeUpJourney().catch(endWithFailure);
  else whenRemoteVariablesAnswered(resumeAtStart);
  // Home asks for the keys of the help centre itself, after what the balance needs. Who has no line yet may have a
  // journey to resume: its answer ends the start-up.
  if (isAtHome()) finishStartUp();
  else await getCredentials();
};

const fetchGuestToken = async (isFromDialog: boolean) => {
  while (!(await getAppAuthToken().catch(() => false))) {
    failedGuestAttempts += 1;
    if (failedGuestAttempts >= GUEST_ATTEMPTS) {
      // A later sign-out has one attempt left; the dialog's button gives all of them back.
      failedGuestAttempts = GUEST_ATTEMPTS - 1;
      return askToTryAgain();
    }
  }
  showStartUp({ isDialogVisible: false });
  // Not awaited: a sign-out is over once there is a guest's token.
  goOnWithToken(isFromDialog).catch(endWithFailure);
};

/** Gets a guest's token, one at a time: a refused refresh and the sign-out that follows it both ask for one. */
export const getApplicationToken = (isFromDialog = false) => {
  guestToken ??= fetchGuestToken(isFromDialog)
    .catch(endWithFailure)
    .finally(() => {
      guestToken = undefined;
    });
  return guestToken;
};

/** Whoever is stored as signed in but has no tokens is signed out: a guest's would not serve him. */
const goOnAsGuest = () =>
  getState().authReducer.loginData ? appEventBus.emit('app-force-logout') : getApplicationToken();

const getLoggedInUserToken = async () => {
  const isSameHolder = rememberHolder();
  try {
    await generateNewToken();
  } catch {
    // The refresh can take so long that somebody else has signed in.
    if (isSameHolder()) return appEventBus.emit('app-force-logout');
  }
  await goOnWithToken();
};

const getSocialToken = async () => {
  const isSameHolder = rememberHolder();
  for (let retries = 0; retries <= SOCIAL_RETRIES; retries += 1) {
    try {
      const { data } = await generateNewToken();
      // The app may have ended before the sign-in was stored.
      if (data?.access_token && !getState().authReducer.loginData) {
        dispatchAction(restoreUserToken(data as TokenResponse));
      }
      return goOnWithToken();
    } catch (failure) {
      if (!isSameHolder()) return goOnWithToken();
      if (failure instanceof SignedOut) break;
    }
  }
  AppStorage.setIsSocialLogin(false);
  return goOnAsGuest();
};

/** The app may have ended in the middle of a sign-in, which is over, or of a sign-out, which needs no network to end. */
const endWhatWasBegun = async () => {
  const { authReducer } = getState();
  const wasSigningOut = isSigningOut(authReducer);
  dispatchAction(actionResetToDefault());
  if (wasSigningOut) logoutCall().catch(() => {});
  if (wasSigningOut || (isAtHome() && !authReducer.loginData)) await forgetUser();
};

const initiateTokenFetch = async () => {
  await endWhatWasBegun();
  const [token] = await Promise.all([getToken(), getRefreshToken()]);
  endReadingAtStart().catch(logError);
  if (token && (await AppStorage.isSocialLogin())) return getSocialToken();
  if (token && getState().authReducer.loginData) return getLoggedInUserToken();
  return goOnAsGuest();
};

/** Gets a token, the remote variables and the saved journey, and asks for the plan catalogue. */
export const getReady = () => {
  finishInTime();
  // A phone that wrongly says "offline" from the start on would hold its user up until he presses "Try again".
  checkConnection();
  initiateTokenFetch().catch(endWithFailure);
};

/** Gets ready once more after the connection dialog, as a guest. */
export const getReadyAgain = () => {
  failedGuestAttempts = 0;
  showStartUp({ isDialogVisible: false });
  finishInTime();
  getApplicationToken(true);
};
