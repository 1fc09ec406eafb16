import { additionalCreditClearRequest } from '@/features/checkout/state/additionalCredit';
import { cancelDeliveryClear, cancelOrderClearDataSimSwap } from '@/features/delivery/state/cancellation';
import { clearDeliveryTrigger } from '@/features/delivery/state/delivery';
import { actionGetItemCatalogClear } from '@/features/home/state/productCatalog';
import { accountActivationClearRequest } from '@/features/newLine/state/account';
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
import { reviveClearData } from '../state/revivedNumber';

type Navigate = Navigation['navigate'];
/** The text of an analytics event that opens a journey. */
type JourneyEvent = 'event_join_qelo' | 'event_I_have_an_qelo_sim';

const announceJourney = async (journeyType: JourneyType, event: JourneyEvent, journeyName: string) => {
  await resetRudderStackClient();
  await trackEvent(strings(event));
  AppStorage.setJourney(journeyName);
  await registerAttributes(await getDeviceId(), { signUpMethod: journeyName });
  await AppStorage.clearAccountCreationFlag();
  dispatchAction(additionalCreditClearRequest());
  dispatchAction(setJourneyType(journeyType));
  dispatchAction(reviveClearData());
};

const forgetUserOnDevice = async () => {
  await AppStorage.clearUserAddressData();
  AppStorage.setIsSocialLogin(false);
  AppStorage.clearPrevDeliveryType();
};

const join = async () => {
  await announceJourney(JOURNEY_TYPE.JOIN_QELO, 'event_join_qelo', 'Started Join tazu');
  await clearUserSessionDetails(dispatchAction, false, true);
  dispatchAction(cancelDeliveryClear());
  dispatchAction(clearDeliveryTrigger());
  dispatchAction(cancelOrderClearDataSimSwap());
  dispatchAction(accountActivationClearRequest());
  await forgetUserOnDevice();
};

/** Whoever has not been asked for the location yet passes by the screen that does. */
export const checkLocationPermissionAndJoin = async (navigate: Navigate) => {
  const wasAsked = await AppStorage.isLocationPermissionScreenShown();
  const shouldAsk = !wasAsked && !(await isLocationPermissionGranted());
  if (!wasAsked && !shouldAsk) AppStorage.setLocationPermissionScreenShown(true);
  await join();
  if (shouldAsk) navigate(LOCATION_PERMISSION_SCREEN, { isJoinQelo: true });
  else navigate(MSISDN_PLAN_SELECTION, { isJoinQelo: true });
};

/** The welcome screen opens at once and the former user is forgotten behind it. */
export const onQeloSIMPressed = async (navigate: Navigate) => {
  await announceJourney(JOURNEY_TYPE.QELO_SIM, 'event_I_have_an_qelo_sim', 'I have an tazu SIM');
  dispatchAction(accountActivationClearRequest());
  navigate(QELO_SIM_WELCOME_SCREEN);
  await clearUserSessionDetails(dispatchAction, false, true);
  await forgetUserOnDevice();
};

const leaveJourney = async () => {
  await resetRudderStackClient();
  dispatchAction(reviveClearData());
  dispatchAction(setJourneyType(JOURNEY_TYPE.QELO_SIM));
};

const forgetJourney = async () => {
  await clearUserSessionDetails(dispatchAction);
  await forgetUserOnDevice();
  dispatchAction(accountActivationClearRequest());
  dispatchAction(actionGetItemCatalogClear());
};

export const login = async (navigate: Navigate) => {
  await leaveJourney();
  dispatchAction(actionResetToDefault());
  navigate(LOGIN_ROUTE);
  await forgetJourney();
};

export const logout = async () => {
  await leaveJourney();
  logEventInUXCam(UxCamEvents.LogoutHoldScreen);
  dispatchAction(actionSignOutRequest());
};
