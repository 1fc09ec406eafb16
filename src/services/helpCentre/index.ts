import AsyncStorage from '@react-native-async-storage/async-storage';
import { createAction } from '@reduxjs/toolkit';
import { getLocaleInitials } from '@/i18n/locale';
import {
  USER_TOKEN,
  ZENDESK_APP_ID,
  ZENDESK_CLIENT_ID,
  ZENDESK_GUEST_APP_ID,
  ZENDESK_GUEST_CLIENT_ID,
  ZENDESK_KEY,
  ZENDESK_URL,
} from '../constants/app';
import { isIos } from '../device/platform';
import { APP_UPDATE_INFO_URL, ZENDESK_CARE_CREDENTIALS } from '../endpoints';
import { at, gateway, list, record } from '../gateway/gateway';
import { logError, logInfo } from '../logger';
import { dispatchAction, getState } from '../state/handle';
import { lastingSlice } from '../state/slice';
import { lasting, withBody } from '../state/tasks';
import { AppStorage } from '../storage/AppStorage';
import { initialize, setUserIdentity, showHelpCentre } from './kit';

/** What the master-data service hands out, by name: for the help centre and the session recording. */
export type Credentials = Record<string, string>;

/** What the master-data service says of the newest version. The flags are texts. */
export type AppUpdateInfo = {
  showAppUpdate?: string;
  appVersion?: string;
  forceUpdate?: string;
  updateUrlIos?: string;
  updateUrlAndroid?: string;
};

export const getZendeskCredentialRequest = createAction('GET_ZENDESK_CREDENTIALS_REQUEST');
export const getZendeskCredentialResponse = createAction<Credentials>('GET_ZENDESK_CREDENTIALS_RESPONSE');
export const getZendeskCredentialError = createAction<unknown>('GET_ZENDESK_CREDENTIALS_ERROR');
export const getAppUpdateInfoAction = createAction('GET_APP_UPDATE_INFO_ACTION');
export const getAppUpdateInfoResponseAction = createAction<AppUpdateInfo>(
  'GET_APP_UPDATE_INFO_RESPONSE_ACTION',
);

type HelpCentre = {
  isLoadingZendesk: boolean | null;
  isResponse: Credentials | null;
  isError: boolean | null;
  appUpdateInfo: AppUpdateInfo | null;
};

const initial: HelpCentre = { isLoadingZendesk: null, isResponse: null, isError: null, appUpdateInfo: null };

export const zendeskReducer = lastingSlice(initial, on => {
  on(getZendeskCredentialRequest, { isLoadingZendesk: true });
  on(getZendeskCredentialResponse, isResponse => ({ isLoadingZendesk: false, isResponse, isError: false }));
  on(getZendeskCredentialError, { isLoadingZendesk: false, isError: true });
  on(getAppUpdateInfoResponseAction, appUpdateInfo => ({ appUpdateInfo }));
});

const fetchCredentials = async (_: void): Promise<Credentials> => {
  const entries = await list<{ keyName: string; keyValue: string }>(
    gateway.get(at('masterCached', ZENDESK_CARE_CREDENTIALS)),
    'keyName',
  );
  return Object.fromEntries(entries.map(({ keyName, keyValue }) => [keyName, keyValue]));
};

export const getCredentials = lasting.serverCall(
  fetchCredentials,
  getZendeskCredentialRequest,
  getZendeskCredentialResponse,
  withBody(getZendeskCredentialError),
);

/** Asks for the newest version. Without an answer no update is offered. */
export const getAppUpdateInfo = async () => {
  dispatchAction(getAppUpdateInfoAction());
  try {
    const info = await record<AppUpdateInfo>(gateway.get(at('masterCached', APP_UPDATE_INFO_URL)));
    dispatchAction(getAppUpdateInfoResponseAction(info));
  } catch (failure) {
    logInfo(failure);
  }
};

export const useZendeskApi = () => ({ getCredentials, getAppUpdateInfo });

// The help centre itself

const STORED = [
  ZENDESK_CLIENT_ID,
  ZENDESK_KEY,
  ZENDESK_APP_ID,
  ZENDESK_URL,
  ZENDESK_GUEST_CLIENT_ID,
  ZENDESK_GUEST_APP_ID,
] as const;

const readStored = async () => {
  const entries = await AsyncStorage.multiGet([...STORED]).catch(() => []);
  const stored = Object.fromEntries(entries.map(([name, value]) => [name, value ?? '']));
  return stored as Partial<Record<(typeof STORED)[number], string>>;
};

const isSignedIn = () => !!getState().authReducer.loginData;

const getHelpLocale = () => {
  const language = getLocaleInitials();
  if (language !== 'en') return language;
  return isIos ? '' : 'en-US';
};

/** Prepares the help centre with the stored credentials, for the signed-in user or for a guest. */
export const initZenDesk = async () => {
  const stored = await readStored();
  initialize({
    locale: getHelpLocale(),
    key: stored[ZENDESK_KEY] ?? '',
    url: stored[ZENDESK_URL] ?? '',
    appId: stored[isSignedIn() ? ZENDESK_APP_ID : ZENDESK_GUEST_APP_ID] ?? '',
    clientId: stored[isSignedIn() ? ZENDESK_CLIENT_ID : ZENDESK_GUEST_CLIENT_ID] ?? '',
  });
};

/** Stores fresh credentials and prepares the help centre with them. Incomplete ones change nothing. */
export const zendeskInit = async (credentials: Credentials | null | undefined) => {
  const needed = [ZENDESK_GUEST_CLIENT_ID, ZENDESK_KEY, ZENDESK_GUEST_APP_ID, ZENDESK_URL];
  if (!credentials || !needed.every(name => credentials[name])) return;
  try {
    await AsyncStorage.multiSet(STORED.map(name => [name, credentials[name] ?? '']));
    await initZenDesk();
  } catch (failure) {
    logError(failure);
  }
};

/** Opens the help centre. Nothing opens while its credentials are missing. */
export const zendeskOpenHelpCenter = async (_loginData?: unknown) => {
  const stored = await readStored();
  const needed = [ZENDESK_CLIENT_ID, ZENDESK_APP_ID, ZENDESK_KEY, ZENDESK_URL] as const;
  if (!needed.every(name => stored[name])) return;

  const token = (await AsyncStorage.getItem(USER_TOKEN).catch(() => '')) ?? '';
  const userId = (await AppStorage.getUserId().catch(() => ''))?.trim();
  // The pages do not wait for it.
  setUserIdentity(
    isSignedIn()
      ? { token, notificationToken: userId || token }
      : { name: '', email: '', notificationToken: userId },
  );
  await showHelpCentre(isSignedIn() ? 'main' : 'onboarding');
};

export { stopNotifications as stopHelpCentreNotifications } from './kit';
