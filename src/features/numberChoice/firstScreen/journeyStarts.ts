import { JOURNEY_TYPE, type JourneyType, setJourneyType } from '@/features/newLine/state/journey';
import { clearUserSessionDetails } from '@/features/session/state/clearUserSessionDetails';
import { actionResetToDefault, actionSignOutRequest } from '@/features/signIn/state/auth';
import { strings } from '@/i18n/locale';
import { registerAttributes, resetRudderStackClient, trackEvent } from '@/services/analytics';
import { getDeviceId } from '@/services/device/info';
import { isLocationPermissionGranted } from '@/services/device/locationAccess';
import type { Navigation } from '@/services/navigation';
import {
  LOCATION_PERMISSION_SCREEN,
  LOGIN_ROUTE,
  MSISDN_PLAN_SELECTION,
  QELO_SIM_WELCOME_SCREEN,
} from '@/services/routes';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';

type Navigate = Navigation['navigate'];
/** The text of an analytics event that opens a journey. */
type JourneyEvent = 'event_join_qelo' | 'event_I_have_an_qelo_sim';

const forgetUserOfBefore = async (keepsUserId = false) => {
  await clearUserSessionDetails(dispatchAction, false, keepsUserId);
  AppStorage.setIsSocialLogin(false);
  AppStorage.clearPrevDeliveryType();
};

const beginJourney = async (journeyType: JourneyType, event: JourneyEvent, journeyName: string) => {
  await resetRudderStackClient();
  await trackEvent(strings(event));
  AppStorage.setJourney(journeyName);
  await registerAttributes(await getDeviceId(), { signUpMethod: journeyName });
  // An account that is signed in no more keeps its number: a new one must not come under its user id.
  const hadAccount = Boolean(await AppStorage.getAccountCreationFlag());
  await AppStorage.clearAccountCreationFlag();
  dispatchAction(setJourneyType(journeyType));
  await forgetUserOfBefore(!hadAccount);
};

/** Whoever has not been asked for the location yet passes by the screen that does. */
export const checkLocationPermissionAndJoin = async (navigate: Navigate) => {
  const wasAsked = await AppStorage.isLocationPermissionScreenShown();
  const shouldAsk = !wasAsked && !(await isLocationPermissionGranted());
  if (!wasAsked && !shouldAsk) AppStorage.setLocationPermissionScreenShown(true);
  await beginJourney(JOURNEY_TYPE.JOIN_QELO, 'event_join_qelo', 'Started Join tazu');
  if (shouldAsk) navigate(LOCATION_PERMISSION_SCREEN, { isJoinQelo: true });
  else navigate(MSISDN_PLAN_SELECTION, { isJoinQelo: true });
};

export const onQeloSIMPressed = async (navigate: Navigate) => {
  await beginJourney(JOURNEY_TYPE.QELO_SIM, 'event_I_have_an_qelo_sim', 'I have an tazu SIM');
  navigate(QELO_SIM_WELCOME_SCREEN);
};

const resetJourney = async () => {
  await resetRudderStackClient();
  dispatchAction(setJourneyType(JOURNEY_TYPE.QELO_SIM));
};

export const login = async (navigate: Navigate) => {
  await resetJourney();
  dispatchAction(actionResetToDefault());
  navigate(LOGIN_ROUTE);
  await forgetUserOfBefore();
};

export const logout = async () => {
  await resetJourney();
  logEventInUXCam(UxCamEvents.LogoutHoldScreen);
  dispatchAction(actionSignOutRequest());
};
