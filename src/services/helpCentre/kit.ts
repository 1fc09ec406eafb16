import { openBrowserAsync } from 'expo-web-browser';
import { logError } from '../logger';
import { tell } from '../outside';

export type HelpCentreSettings = {
  locale: string;
  key: string;
  appId: string;
  url: string;
  clientId: string;
};

export type Identity = { notificationToken?: string } & (
  { token: string; name?: undefined } | { name: string; email: string }
);

let settings: HelpCentreSettings | undefined;
let notificationToken: string | undefined;

const headers = () => ({
  'Client-Identifier': settings?.clientId ?? '',
  'Accept-Language': settings?.locale || 'en',
});

export const initialize = (given: HelpCentreSettings) => {
  settings = given;
};

/** Tells who asks for help, so that care finds the conversation again. */
export const setUserIdentity = async (identity: Identity) => {
  if (!settings) return;
  const { notificationToken: device, ...user } = identity;
  notificationToken = device;
  const path = 'token' in identity ? '/access/sdk/jwt' : '/access/sdk/anonymous';
  await tell(settings.url, path, { user, notificationToken, appId: settings.appId }, headers());
};

/** Opens the help pages that carry the label. */
export const showHelpCentre = async (label: string) => {
  if (!settings) return;
  const locale = settings.locale && `/${settings.locale.toLowerCase()}`;
  await openBrowserAsync(`${settings.url}/hc${locale}?label_names=${label}`).catch(logError);
};

/** Answers of care are no longer announced on this device. */
export const stopNotifications = async () => {
  if (!settings || !notificationToken) return;
  const path = `/api/mobile/push_notification_devices/${encodeURIComponent(notificationToken)}.json`;
  notificationToken = undefined;
  await tell(settings.url, path, {}, headers(), 'DELETE');
};
