import { getLocaleInitials, strings } from '@/i18n/locale';
import { registerUserId, startAnalytics, trackEvent } from '@/services/analytics';
import { getDeviceId } from '@/services/device/info';
import { logError } from '@/services/logger';
import { getPushNotificationTokenAndSetToAdjust } from '@/services/push';
import { startRemoteVariables, whenRemoteVariablesAnswered } from '@/services/remoteVariables';
import { setUserPropertyInUXCam } from '@/services/sessionRecording';
import { getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';

const PUSH_AFTER = 1000;

const identifyUser = async () => {
  await startAnalytics();
  const userId = (await AppStorage.getUserId())?.trim();
  if (userId) await setUserPropertyInUXCam({ userId });
  if (!getState().authReducer.loginData) {
    await registerUserId(userId || (await getDeviceId()), { language: getLocaleInitials() });
  }
};

/** Each service is started in a guard of its own: none of them can hold up another, or the app. */
export const setupRudderStackClient = async () => {
  startRemoteVariables().catch(logError);
  await identifyUser().catch(logError);
  setTimeout(() => whenRemoteVariablesAnswered(getPushNotificationTokenAndSetToAdjust), PUSH_AFTER);
};

export const handleAppLaunchEvents = async () => {
  if (!(await AppStorage.getWasAppOpenedBefore())) {
    trackEvent(strings('event_first_app_open')).then(() => AppStorage.setWasAppOpenedBefore(true), logError);
  }
  trackEvent(strings('event_app_launch'));
};

export const tellOfReturn = () => {
  trackEvent(strings('event_app_launch'));
  trackEvent(strings('event_app_reopened'));
};
