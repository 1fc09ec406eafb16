import { createAction } from '@reduxjs/toolkit';
import { NOTIFICATION_SETTIONGS_API } from '@/services/endpoints';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';
import type { UserProfile } from './profile';

/** Which kinds of alert the operator may send. "referals" is the service's spelling. */
export type Alerts = Record<
  'referals' | 'user_alert' | 'renewal_alert' | 'plan_expiry_alerts' | 'top_up_and_payment',
  boolean
>;

export const notificationSettingsBody = (profile: UserProfile, notification: Alerts) => ({
  appRegistrationId: profile.appRegistrationId,
  displayName: profile.displayName,
  emailId: profile.emailId,
  externalID: profile.externalID,
  firstName: profile.firstName,
  iamUserId: profile.iamUserId,
  isActive: true,
  lastName: profile.lastName,
  name2: profile.name2,
  name3: profile.name3,
  notification,
  phoneNo: profile.phoneNo,
  userid: profile.userId,
});

type Body = ReturnType<typeof notificationSettingsBody>;
type Answer = { notification?: Alerts | null } | null;

export const notificationSettingsRequest = createAction<Body>('NOTIGICATION_SETTINGS_REQUEST');
const settingsResponse = createAction<Answer>('NOTIGICATION_SETTINGS_RESPONSE');
const settingsError = createAction<unknown>('NOTIGICATION_SETTINGS_ERROR');

const idle = { isLoading: false, isError: false, notificationAPIStatus: null as Answer };

export const notificationSettingsReducer = slice(idle, on => {
  on(notificationSettingsRequest, { ...idle, isLoading: true });
  on(settingsResponse, notificationAPIStatus => ({ ...idle, notificationAPIStatus }));
  on(settingsError, { ...idle, isError: true });
});

// The whole set may be sent twice. After a lost answer the switches would show what the operator no longer has.
const options = { status: 200, shouldReplayUnanswered: true };

const notificationSettingsCall = async (body: Body) =>
  (await gateway.put(at('user', NOTIFICATION_SETTIONGS_API), body, options)).data as Answer;

export const notificationSettingsWatcherSaga = watcher(
  latest(
    notificationSettingsRequest,
    send(notificationSettingsCall, settingsResponse, withFailure(settingsError)),
  ),
);

export const saveNotificationSettings = asking(notificationSettingsRequest, settingsResponse, settingsError);

/** No action changes it: the messages themselves are with `services/inbox`. */
export const notificationReducer = slice(
  { isFetching: false, isError: false, messages: null, error: null },
  () => {},
);
